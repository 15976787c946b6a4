/*
 * Exercises the progress bar in a real browser through its public component: rounding and
 * clamping, layout of the percentage, naming, throttled announcements and the result state.
 * Elements without a role of their own are looked up by their style key within the container of
 * the render at hand.
 */
import { StrictMode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey, doubleTextSize, expectAccessible } from '../../testing.ts';
import { ProgressBar, type ProgressBarProps } from './ProgressBar.tsx';

afterEach(() => {
  // The announcement test fakes the date; without this the tests after it would run on a stopped
  // clock.
  vi.useRealTimers();
});

test.each([
  [42.5, '43%', 43],
  [150, '100%', 100],
  [-5, '0%', 0],
])('a value of %f shows as %s', async (value, text, shown) => {
  const screen = await render(<ProgressBar value={value} label="Update" />);
  await expectAccessible(screen.container);
  const bar = screen.getByRole('progressbar', { name: 'Update' });
  await expect.element(bar).toHaveProperty('value', shown);
  await expect.element(byKey(screen.container, 'percentage')).toHaveTextContent(text);
  // The complete style must appear exactly when the shown value is 100, so 150 has it while 43 and
  // 0 do not.
  expect(!!byKey(screen.container, 'complete')).toBe(shown === 100);
});

test('the percentage stands on one line, also in large letters and in a message', async () => {
  const heightOf = async () => {
    const { container } = await render(
      <div style={{ overflowWrap: 'anywhere' }}>
        <ProgressBar value={100} />
      </div>,
    );
    return byKey(container, 'percentage')?.getBoundingClientRect().height ?? 0;
  };
  const height = await heightOf();
  doubleTextSize();
  // The second render happens with doubled text. Exactly twice the height means that the text
  // still takes one line; a wrapped "100%" would be taller.
  expect(await heightOf()).toBe(2 * height);
});

test('a label of its own names the bar alone', async () => {
  const screen = await render(
    <ProgressBar label="Update" ariaLabel="Sensor A" ariaLabelledby="x" />,
  );
  await expect.element(screen.getByRole('progressbar', { name: 'Sensor A' })).toBeVisible();
});

test('progress is read out every five seconds at most, and then as it is', async () => {
  // Only the date is faked. Timers and animation frames stay real, so that polling and the
  // component's own waiting go on.
  vi.useFakeTimers({ toFake: ['Date'] });
  const bar = (value: number) => (
    <StrictMode>
      <ProgressBar label="Update" value={value} />
    </StrictMode>
  );
  const screen = await render(bar(1));
  const announcement = () => screen.container.querySelector('[aria-live]')?.textContent;
  await expect.poll(announcement).toBe('Update: 1%');
  await screen.rerender(bar(2));
  await screen.rerender(bar(3.5));
  // Gives the bar a frame in which a premature announcement could show up, before checking that
  // the first one still stands.
  await new Promise(requestAnimationFrame);
  expect(announcement()).toBe('Update: 1%');
  vi.setSystemTime(Date.now() + 5000);
  // The announcement carries the value as given, 3.5, and not the rounded number that the track
  // shows.
  await expect.poll(announcement).toBe('Update: 3.5%');
});

test.each<[ProgressBarProps['variant'], boolean]>([
  ['standalone', true],
  ['flash', false],
])('the end of the work is told; in "%s" with a button: %s', async (variant, hasButton) => {
  const onResultButtonClick = vi.fn();
  const screen = await render(
    <ProgressBar
      variant={variant}
      status="error"
      resultText="No answer"
      resultButtonText="Retry"
      onResultButtonClick={onResultButtonClick}
    />,
  );
  await expect.element(screen.getByText('No answer')).toBeVisible();
  expect(screen.getByRole('progressbar').query()).toBeNull();
  // In a flash message the status indicator is left out together with the button, so one flag
  // covers both.
  expect(!!byKey(screen.container, 'status-error')).toBe(hasButton);
  const buttons = screen.getByRole('button').all();
  expect(buttons).toHaveLength(hasButton ? 1 : 0);
  // With no button the optional call clicks nothing, and the handler is expected to have run zero
  // times.
  await buttons[0]?.click();
  expect(onResultButtonClick).toHaveBeenCalledTimes(buttons.length);
});
