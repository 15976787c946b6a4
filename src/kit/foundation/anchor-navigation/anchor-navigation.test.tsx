/*
 * Runs the navigation in a real browser window, beside sections whose heights are given in percent
 * of that window, so that expected marks can be worked out from the scroll position. The page
 * helper builds both the anchors and their sections from one record; a test may replace the
 * anchors to make the two differ. Marks are read through aria-current and mostly polled, because
 * they follow scroll events and effects.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { AnchorNavigation, type AnchorNavigationProps } from './AnchorNavigation.tsx';

// The tests share one window, and a scroll position left behind would change the next test's mark.
afterEach(() => scrollTo(0, 0));

/** The sections by their heights, in percent of the window's. */
function page(sections: Record<string, number>, props: Partial<AnchorNavigationProps> = {}) {
  const anchors = Object.keys(sections).map((id) => ({ text: id, href: `#${id}`, level: 1 }));
  return (
    <>
      <div style={{ position: 'fixed' }}>
        <h2 id="contents">Contents</h2>
        <AnchorNavigation anchors={anchors} ariaLabelledby="contents" {...props} />
      </div>
      {Object.entries(sections).map(([id, height]) => (
        <div key={id} id={id} style={{ height: `${height}vh` }} />
      ))}
    </>
  );
}

const activeText = () => document.querySelector('[aria-current]')?.textContent ?? 'none';

// The sections start at 0, 120, 150, 350 and 410 and end at 430, so the page scrolls to 330 at
// most. At 110 Alarms fills 10 to 40 of the window and is whole. At 200 the window lies inside
// Gateways, and Alarms is the last section that ended above its lower edge. At 330 the end of the
// page wins, although Users is whole too.
test.each([
  ['none at the top, where no section is whole', 0, 'none'],
  ['the one that is whole', 110, 'Alarms'],
  ['the last one read, inside a long one', 200, 'Alarms'],
  ['the first of two whole ones', 320, 'Users'],
  ['the last one at the end of the page', 330, 'Legal'],
])('marked is %s', async (_, scrolled, expected) => {
  await render(page({ Assets: 120, Alarms: 30, Gateways: 200, Users: 60, Legal: 20 }));
  scrollTo(0, (scrolled * innerHeight) / 100);
  await expect.poll(activeText).toBe(expected);
});

test('a section below a sticky header is out of view, and a missing one never marked', async () => {
  const sections = { Assets: 10, Alarms: 10, Gateways: 100 };
  const anchors = ['Assets', 'Alarms', 'Nowhere'].map((id) => ({
    text: id,
    href: `#${id}`,
    level: 1,
  }));
  const screen = await render(page(sections, { anchors }));
  await expect.poll(activeText).toBe('Assets');
  await screen.rerender(page(sections, { anchors, scrollSpyOffset: 20 }));
  await expect.poll(activeText).toBe('Alarms');
  // The page ends here, but the last anchor has no section, so the rule for the end of the page
  // doesn't apply. Alarms is the last section whose bottom has been passed.
  scrollTo(0, innerHeight);
  await expect.poll(() => scrollY).toBeGreaterThan(0);
  expect(activeText()).toBe('Alarms');
});

test('the owner may say which link is active, and hears of each change once', async () => {
  const heard: unknown[] = [];
  const view = (activeHref: string) =>
    page(
      { Assets: 50, Alarms: 100 },
      { activeHref, onActiveHrefChange: ({ detail }) => heard.push(detail?.text) },
    );
  const screen = await render(view('#Alarms'));
  await screen.rerender(view('#Alarms'));
  scrollTo(0, 10);
  expect(activeText()).toBe('Alarms');
  await screen.rerender(view('#Nowhere'));
  await screen.rerender(view(''));
  // The second "#Alarms" render brings a new handler but no new address, so it adds nothing.
  // "#Nowhere" matches no anchor and is heard as null, hence the undefined text.
  await expect.poll(() => heard).toEqual(['Alarms', undefined, 'Assets']);
  await expectAccessible(screen.container);
});

test('a plain click follows, and the owner may keep the page where it is', async () => {
  const onFollow = vi.fn<NonNullable<AnchorNavigationProps['onFollow']>>((event) =>
    event.preventDefault(),
  );
  const screen = await render(page({ Assets: 100, Alarms: 100 }, { onFollow }));
  const link = screen.getByRole('link', { name: 'Alarms' });
  await link.click();
  expect(onFollow.mock.lastCall?.[0].detail).toEqual({ text: 'Alarms', href: '#Alarms', level: 1 });
  expect(scrollY).toBe(0);
  // Keeps the browser from acting on the Ctrl click, which should merely show that onFollow isn't
  // called again.
  link.element().addEventListener('click', (event) => event.preventDefault());
  await link.click({ modifiers: ['Control'] });
  expect(onFollow).toHaveBeenCalledOnce();
});
