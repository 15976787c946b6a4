/*
 * Checks what lands in the live region, the element that screen readers watch, and how often it
 * changes. The first test drives the announcer by its children and the default delay, the second
 * by a list of sources without delay.
 */
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { AriaLiveAnnouncer } from './announcer.tsx';

const live = () => document.querySelector<HTMLElement>('[aria-live]');
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test('only the last of quick changes is read out, and a text is not read twice', async () => {
  const screen = await render(<AriaLiveAnnouncer>Loading</AriaLiveAnnouncer>);
  await screen.rerender(
    <AriaLiveAnnouncer>
      3 {'  '}
      <b>sensors</b>
    </AriaLiveAnnouncer>,
  );
  // Observing starts after the second render, whose effect has already replaced the timer for
  // "Loading".
  const changes = vi.fn();
  const observer = new MutationObserver(changes);
  observer.observe(live() ?? document, { childList: true });
  await vi.waitFor(() => expect(live()).toHaveTextContent(/^3 sensors$/));
  await screen.rerender(<AriaLiveAnnouncer>3 sensors</AriaLiveAnnouncer>);
  await screen.rerender(<AriaLiveAnnouncer />);
  // Longer than the default delay of 10 ms, so a repeated or empty text would have been written by
  // now.
  await pause(30);
  expect(changes).toHaveBeenCalledOnce();
  expect(live()).toHaveTextContent(/^3 sensors$/);
  expect(live()).toHaveAttribute('aria-live', 'polite');
  await expectAccessible();
});

test('the sources are read in their order, without the empty ones', async () => {
  await render(<Progress />);
  await expect.element(live()).toHaveTextContent(/^Firmware update 40 %$/);
  expect(live()).toHaveAttribute('aria-live', 'assertive');
});

function Progress() {
  const label = useRef<HTMLParagraphElement>(null);
  // Attached to no element, so its current stays null and it adds no text.
  const nothing = useRef<HTMLParagraphElement>(null);
  return (
    <>
      <p ref={label}>Firmware update</p>
      <AriaLiveAnnouncer assertive delay={0} source={[label, undefined, nothing, '40 %']} />
    </>
  );
}
