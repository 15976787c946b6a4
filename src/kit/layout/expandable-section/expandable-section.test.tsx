/*
 * Checks the section in a browser, through the roles, names and clicks a user would meet. The
 * tests cover opening and closing, an owner that holds the state, keys, which areas toggle, and
 * how the parts are named. Several are tables whose rows follow the choices made in the header.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { expectAccessible } from '../../testing.ts';
import { Modal } from '../modal/Modal.tsx';
import { ExpandableSection, type ExpandableSectionProps } from './ExpandableSection.tsx';

const variants = ['default', 'footer', 'container', 'stacked', 'navigation'] as const;

// The content never leaves the DOM. Role queries skip hidden elements, so "not in the document"
// means hidden here, and the 2.8 typed before closing must still be there after opening again.
test.each(variants)('the variant "%s" shows its content and keeps it', async (variant) => {
  const onChange = vi.fn();
  const screen = await render(
    <ExpandableSection variant={variant} headerText="Limits" onChange={onChange}>
      <input aria-label="Warning" />
    </ExpandableSection>,
  );
  // A locator searches anew at each use, and this one matches a closed section alone. That is why
  // the click that closes needs another with `expanded: true`, while the last click can use this
  // one again.
  const trigger = screen.getByRole('button', { name: 'Limits', expanded: false });
  const content = screen.getByRole('group', { name: 'Limits' });
  await expectAccessible(screen.container);
  await expect.element(content).not.toBeInTheDocument();

  await trigger.click();
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ expanded: true });
  await screen.getByRole('textbox').fill('2.8');
  await expectAccessible(screen.container);

  await screen.getByRole('button', { name: 'Limits', expanded: true }).click();
  await expect.element(content).not.toBeInTheDocument();
  await trigger.click();
  await expect.element(screen.getByRole('textbox')).toHaveValue('2.8');
});

test('an owner who ignores the change keeps it closed', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <ExpandableSection expanded={false} onChange={onChange} headerText="Limits" />,
  );
  await screen.getByRole('button').click();
  await screen.getByRole('button').click();
  // Each click reports the opposite of the state held by the owner, which is false both times.
  expect(onChange.mock.calls.map(([event]) => event.detail.expanded)).toEqual([true, true]);
  await expect.element(screen.getByRole('button', { expanded: false })).toBeVisible();
});

test('keys toggle when they are released, and the page stays where it is', async () => {
  const screen = await render(
    <>
      <ExpandableSection headerText="Limits" />
      <div style={{ height: 3000 }} />
    </>,
  );
  // Read at once instead of awaited, so that a toggle on keydown would show up between the press
  // and the release.
  const isExpanded = () => screen.getByRole('button').element().getAttribute('aria-expanded');
  // `{ >}` presses Space without letting go; `{/ }` below releases it.
  await userEvent.keyboard('{Tab}{ >}');
  expect(isExpanded()).toBe('false');
  await userEvent.keyboard('{/ }');
  expect(isExpanded()).toBe('true');
  await userEvent.keyboard('{Enter}');
  expect(isExpanded()).toBe('false');
  // Means something only because the tall block makes the page long enough to scroll.
  expect(scrollY).toBe(0);
});

/**
 * Any toggle of the section opens the dialog, so its focus goes away and comes back when the
 * dialog closes.
 */
function SectionWithHelp() {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <ExpandableSection headerText="Limits" onChange={() => setIsOpen(true)} />
      <Modal visible={isOpen} closeAriaLabel="Close" onDismiss={close} />
    </>
  );
}

test('the key that closed a dialog does not toggle what gets the focus back', async () => {
  await render(<SectionWithHelp />);
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  // Goes down on the dialog's button, and its release may land on the section, where no keydown
  // was stored.
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Limits' })).toHaveFocus();
  // The first Enter opened the section. A toggle by the second would have closed it again, so
  // being open shows that the release was ignored.
  await expect.element(page.getByRole('button', { expanded: true })).toBeVisible();
});

const actions = { headerActions: <ButtonCore>Edit</ButtonCore> };
const description = { headerDescription: 'By ISO 20816' };

// Each row holds the variant, further props, the text to click and whether that toggles. The
// description of a box toggles alone, but no longer once actions stand beside it, as the target
// then shrinks to the button. In "navigation" the text lies outside the button.
test.each<[ExpandableSectionProps['variant'], ExpandableSectionProps, string, boolean]>([
  ['container', { headerCounter: '(2)' }, '(2)', true],
  ['container', description, 'By ISO 20816', true],
  ['container', { ...actions, ...description }, 'By ISO 20816', false],
  ['container', actions, 'Edit', false],
  ['container', actions, 'Limits', true],
  ['default', description, 'By ISO 20816', false],
  ['navigation', {}, 'Limits', false],
])(
  'in the variant "%s" with %j a click on "%s" toggles: %s',
  async (variant, props, text, toggles) => {
    const onChange = vi.fn();
    const screen = await render(
      <ExpandableSection variant={variant} headerText="Limits" onChange={onChange} {...props} />,
    );
    await screen.getByText(text).click();
    expect(onChange).toHaveBeenCalledTimes(toggles ? 1 : 0);
  },
);

// Each row holds the props, then the expected name, description and heading text. A label from the
// owner changes the name but not the heading, and `header` gives no heading even with a tag set.
test.each<[ExpandableSectionProps, string, string, string]>([
  [{ headerText: 'Limits', ...description }, 'Limits', 'By ISO 20816', 'Limits'],
  [{ headerText: 'Limits', headerAriaLabel: 'Limits of pump 4' }, 'Limits of pump 4', '', 'Limits'],
  [{ header: 'Limits' }, 'Limits', '', ''],
  [{ header: 'Limits', variant: 'container' }, 'Limits', '', ''],
])('%j is named "%s" and described as "%s"', async (props, name, text, heading) => {
  const screen = await render(
    <ExpandableSection defaultExpanded headingTagOverride="h3" {...props}>
      2.8 mm/s
    </ExpandableSection>,
  );
  // The group can be found by its role only while it is open, hence `defaultExpanded`. It must
  // carry the same name and description as the button.
  for (const part of [screen.getByRole('button'), screen.getByRole('group')]) {
    await expect.element(part).toHaveAccessibleName(name);
    await expect.element(part).toHaveAccessibleDescription(text);
  }
  const headings = screen.getByRole('heading', { level: 3 }).elements();
  // With no headings the join gives an empty string, so the rows without one are checked by the
  // same line.
  expect(headings.map((it) => it.textContent).join()).toBe(heading);
  await expectAccessible(screen.container);
});

test('what belongs to a box shows only there', async () => {
  const screen = await render(
    <ExpandableSection headerText="Limits" headerCounter="(2)" headerInfo="Info" {...actions} />,
  );
  // Compares the whole text, so a counter, info or "Edit" that slipped through would fail it.
  expect(screen.container.textContent).toBe('Limits');
});
