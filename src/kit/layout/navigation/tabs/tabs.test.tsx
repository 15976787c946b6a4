/*
 * Runs `Tabs` in a browser with real keys, clicks and layout: selection, the way of the focus,
 * links, paging of a long row and the fallback animation. The helpers `selected` and `shown` look
 * through roles, so hidden panels do not count. Tests of long rows set a fixed width, since
 * overflow depends on it, and where a position is read after scrolling, motion is either switched
 * off or waited for.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { doubleTextSize, expectAccessible } from '../../../testing.ts';
import { type Tab, Tabs, type TabsProps } from './Tabs.tsx';
import { smoothScrollLeft } from './tabs-scroll.ts';

// One test switches motion off on the shared `body`, and the class must not reach the next.
afterEach(() => document.body.classList.remove('qorui-motion-disabled'));

/**
 * The order matters to the key tests: a disabled tab stands between two enabled ones, and the link
 * comes last. The first id has blanks, which shows that header and panel still find each other.
 */
const tabs: Tab[] = [
  { id: 'Levels of the plant', label: 'Levels', content: 'Hall 2' },
  { id: 'history', label: 'History', content: 'Since May', disabled: true },
  { id: 'events', label: 'Events', content: 'No alarm' },
  { id: 'manual', label: 'Manual', content: 'Page 12', href: '#/manual' },
];

const renderTabs = (props: Partial<TabsProps> = {}) =>
  render(<Tabs tabs={tabs} ariaLabel="Pump 4" {...props} />);
type Screen = Awaited<ReturnType<typeof renderTabs>>;

const selected = (screen: Screen) => screen.getByRole('tab', { selected: true });
const shown = (screen: Screen) => {
  const panels = screen.getByRole('tabpanel').elements();
  // Two visible panels would show up as texts joined by a comma; none gives an empty text.
  return panels.map((it) => it.textContent).join();
};

test.each(['default', 'container', 'stacked'] as const)(
  'in the variant "%s" a click shows a tab, and only its content',
  async (variant) => {
    const onChange = vi.fn();
    const screen = await renderTabs({ variant, onChange });
    await expect.element(screen.getByRole('tabpanel', { name: 'Levels' })).toBeVisible();
    expect(shown(screen)).toBe('Hall 2');
    await expectAccessible(screen.container);

    await selected(screen).click();
    expect(onChange).not.toHaveBeenCalled();
    await screen.getByRole('tab', { name: 'Manual' }).click();
    expect(onChange.mock.lastCall?.[0].detail).toEqual({
      activeTabId: 'manual',
      activeTabHref: '#/manual',
    });
    // `Manual` is a link, but a plain click selects it without following the address.
    expect(location.hash).toBe('');
    expect(shown(screen)).toBe('Page 12');
    expect(screen.container).not.toHaveTextContent('Hall 2');
  },
);

// From Levels the first step right skips the disabled History and lands on Events; two more pass
// Manual and wrap round to Levels. With Ctrl the key is not taken.
test.each([
  ['{ArrowRight}', 'Events'],
  ['{ArrowRight}{ArrowRight}{ArrowRight}', 'Levels'],
  ['{ArrowLeft}', 'Manual'],
  ['{End}', 'Manual'],
  ['{End}{Home}', 'Levels'],
  ['{Control>}{ArrowRight}{/Control}', 'Levels'],
])('the keys %s lead to %s, and the row is one stop of the Tab key', async (keys, name) => {
  const screen = await renderTabs();
  await userEvent.keyboard(`{Tab}${keys}`);
  await expect.element(selected(screen)).toHaveTextContent(name);
  await expect.element(selected(screen)).toHaveFocus();
  // The other tabs have `tabIndex` -1, so the next stop is the panel.
  await userEvent.keyboard('{Tab}');
  await expect.element(screen.getByRole('tabpanel')).toHaveFocus();
});

// The third value lists the selected tabs, the fourth the visible text. A disabled selection still
// marks its tab but leaves the panel empty.
test.each<[string, Partial<TabsProps>, string[], string]>([
  ['without tabs', { tabs: [] }, [], ''],
  ['with disabled ones only', { tabs: tabs.map((it) => ({ ...it, disabled: true })) }, [], ''],
  ['with an unknown selection', { activeTabId: 'alarms' }, [], ''],
  ['with a disabled selection', { activeTabId: 'history' }, ['History'], ''],
])('%s nothing is shown', async (_case, props, names, content) => {
  const screen = await renderTabs({ onChange: vi.fn(), ...props });
  const found = selected(screen).elements();
  expect(found.map((it) => it.textContent)).toEqual(names);
  expect(shown(screen)).toBe(content);
});

// Without an address the tab is a button, with one a link; both must hold the focus while
// disabled.
test.each([undefined, '#/history'])(
  'a selected tab that gets disabled, with the address %s, is a way to the others',
  async (href) => {
    const onChange = vi.fn();
    const screen = await renderTabs({
      tabs: tabs.map((tab) => (tab.disabled ? { ...tab, href } : tab)),
      activeTabId: 'history',
      onChange,
    });
    await userEvent.keyboard('{Tab}{Enter}');
    await expect.element(selected(screen)).toHaveFocus();
    expect(location.hash).toBe('');
    // History counts as reachable because it is selected, so the step goes from position 1 to
    // Events at 2.
    await userEvent.keyboard('{ArrowRight}');
    expect(onChange.mock.lastCall?.[0].detail.activeTabId).toBe('events');
  },
);

test('the browser opens a link in a new window, and the selection stays', async () => {
  const onChange = vi.fn();
  const screen = await renderTabs({ onChange });
  const prevented: boolean[] = [];
  // On the window this runs after the component's handler, so it sees whether the click was
  // prevented, and then keeps the browser from opening a window.
  const note = (click: Event) => {
    prevented.push(click.defaultPrevented);
    click.preventDefault();
  };
  addEventListener('click', note);
  await screen.getByRole('tab', { name: 'Manual' }).click({ modifiers: ['Control'] });
  expect(onChange).not.toHaveBeenCalled();
  // A tab without an address has nothing to open, so Ctrl makes no difference and the click
  // selects.
  await screen.getByRole('tab', { name: 'Events' }).click({ modifiers: ['Control'] });
  expect(onChange).toHaveBeenCalledOnce();
  expect(prevented).toEqual([false, true]);
  removeEventListener('click', note);
});

const months = ['January', 'February', 'March', 'April', 'May', 'June', 'July'];
const inRow = (width: number, labels: string[], props: Partial<TabsProps> = {}) => (
  <div style={{ width }}>
    <Tabs
      tabs={labels.map((label) => ({ id: label, label }))}
      i18nStrings={{ scrollLeftAriaLabel: 'Earlier', scrollRightAriaLabel: 'Later' }}
      {...props}
    />
  </div>
);

test('a row that is too long scrolls by pages, and shows the selected tab', async () => {
  // Without motion the row jumps, and `scrollLeft` can be read right after a click.
  document.body.classList.add('qorui-motion-disabled');
  const screen = await render(inRow(300, months));
  const list = screen.getByRole('tablist').element();
  const earlier = screen.getByRole('button', { name: 'Earlier' });
  const later = screen.getByRole('button', { name: 'Later' });
  await expect.element(earlier).toBeDisabled();
  await later.click();
  // A page is three quarters of the visible width, rounded up: a width of 241 gives 180.75, so
  // 181.
  expect(list.scrollLeft).toBe(Math.ceil(0.75 * list.clientWidth));
  await expect.element(earlier).toBeEnabled();

  // Puts the focus in the row without changing the selection, so that the keys arrive there.
  await selected(screen).click();
  await userEvent.keyboard('{End}');
  await expect.element(later).toBeDisabled();
  const end = () => selected(screen).element().getBoundingClientRect().right;
  expect(end()).toBeLessThanOrEqual(list.getBoundingClientRect().right);
  // Paging leaves the selection alone, so the selected tab runs out of view on the right.
  await userEvent.keyboard('{PageUp}');
  expect(end()).toBeGreaterThan(list.getBoundingClientRect().right);
  await expectAccessible(screen.container);

  await screen.rerender(inRow(900, months));
  await expect.element(later).not.toBeInTheDocument();
});

test('the buttons stay while the owner renders again', async () => {
  // The buttons take room themselves, so near the limit they could come and go from render to
  // render. Whether they are shown does not matter here, just that it stays the same.
  const labels = ['Schwingungsgrenzwertüberschreitungen', 'Info'];
  const hasButtons: boolean[] = [];
  const screen = await render(inRow(342, labels));
  for (let render = 0; render < 4; render++) {
    await screen.rerender(inRow(342, labels));
    hasButtons.push(screen.getByRole('button').elements().length > 0);
  }
  expect(new Set(hasButtons).size).toBe(1);
});

test('large letters make the row longer, and break no name', async () => {
  doubleTextSize();
  const screen = await render(inRow(200, ['Measured vibration', 'Temperature']));
  const heights = screen
    .getByRole('tab')
    .elements()
    .map((it) => it.clientHeight);
  expect(heights[0]).toBeLessThan(80);
  expect(heights[0]).toBe(heights[1]);
  const later = screen.getByRole('button', { name: 'Later' });
  // Motion is on here, so the row needs time to glide before the state of the button is up to
  // date.
  while (!(later.element() as HTMLButtonElement).disabled) {
    await later.click();
    await new Promise((done) => setTimeout(done, 400));
  }
  const end = screen.getByRole('tab').last().element().getBoundingClientRect().right;
  const list = screen.getByRole('tablist').element().getBoundingClientRect();
  // One pixel is left for the rounding of fractional positions.
  expect(end).toBeLessThanOrEqual(list.right + 1);
});

test('when the selected tab goes away, the keyboard goes on at the first one', async () => {
  const screen = await renderTabs();
  await userEvent.keyboard('{Tab}{End}');
  // Leaves the disabled History and Events. The selected Manual is gone, so Events becomes the
  // entry and takes the focus, but it is not selected until the Enter below.
  await screen.rerender(<Tabs tabs={tabs.slice(1, 3)} />);
  const events = screen.getByRole('tab', { name: 'Events' });
  await expect.element(events).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByRole('tabpanel', { name: 'Events' })).toBeVisible();

  // Whoever works elsewhere by then is left in peace.
  await screen.rerender(
    <>
      <Tabs tabs={tabs} />
      <input />
    </>,
  );
  await screen.getByRole('textbox').click();
  await screen.rerender(
    <>
      <Tabs tabs={tabs.slice(0, 1)} />
      <input />
    </>,
  );
  await expect.element(screen.getByRole('textbox')).toHaveFocus();
});

test('where the browser only jumps, the row still glides, and comes to rest', async () => {
  const list = document.createElement('div');
  list.style.cssText = 'width: 100px; overflow: auto';
  list.innerHTML = '<div style="width: 400px; height: 1px"></div>';
  // An own property hides the method of the prototype, so `smoothScrollLeft` falls back to moving
  // the row frame by frame.
  Object.defineProperty(list, 'scrollTo', { value: undefined });
  document.body.append(list);
  const frames = vi.spyOn(window, 'requestAnimationFrame');
  // The row can go to 400 - 100 = 300 at most, so this target is never reached. Progress counts by
  // time and not by position: 1000.4 / (0.0015 * 1000.4 + 0.558) gives 486 ms, which the wait of
  // 600 ms below outlasts.
  smoothScrollLeft(list, 1000.4);
  expect(list.scrollLeft).toBe(0);
  await expect.poll(() => list.scrollLeft).toBe(300);
  await new Promise((done) => setTimeout(done, 600));
  frames.mockClear();
  await new Promise((done) => setTimeout(done, 50));
  expect(frames).not.toHaveBeenCalled();
  list.remove();
});

test('an address that runs a script is refused', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const harmful = 'javascript:alert(1)';
  // The address is checked during the render, so the render itself is what fails.
  await expect(renderTabs({ tabs: [{ id: 'a', href: harmful }] })).rejects.toThrow(/blocked/);
});
