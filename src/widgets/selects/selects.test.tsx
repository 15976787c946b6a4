/*
 * Runs the select widgets in a browser page and meets them as a user does, through roles, names,
 * clicks and focus. Tests start on a phone, and those that need another device call showOn again.
 * RoleField puts the select into a labelled form field, Menu holds the open state that a bare
 * option sheet needs, and UserField holds the text of the suggestion field. RoleField and
 * UserField spread their props last, so a test can override any default, also on a rerender.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { expectAccessible, finishAnimations } from '../../kit/testing.ts';
import { ConfirmModal } from '../dialogs/ConfirmModal.tsx';
import { AppFormField } from '../forms/AppFormField.tsx';
import { devices, showOn } from '../testing.tsx';
import { FullscreenOptionList, type FullscreenOptionListProps } from './FullscreenOptionList.tsx';
import { ResponsiveSelect, type ResponsiveSelectProps } from './ResponsiveSelect.tsx';
import { SelectedOptionField, type SelectedOptionFieldProps } from './SelectedOptionField.tsx';

// The void drops what showOn returns, because Vitest waits for a promise returned here and runs a
// returned function as clean-up.
beforeEach(() => void showOn('phone'));

/**
 * A string matches any part of the name, so 'Viewer' finds the option and also a field named 'Role
 * Viewer'.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name });
/**
 * A locator is looked up anew at each use, so this one can be shared before, while and after the
 * sheet is open.
 */
const sheet = page.getByRole('dialog', { name: 'Options' });

const admin = { value: 'admin', label: 'Administrator' };
const viewer = { value: 'viewer', label: 'Viewer' };
const roles = [admin, viewer];

function RoleField(props: ResponsiveSelectProps) {
  return (
    <AppFormField label="Role">
      <ResponsiveSelect options={roles} placeholder="Choose a role" {...props} />
    </AppFormField>
  );
}

test('on phones a sheet shows the options, and the focus comes back from it', async () => {
  const onChange = vi.fn();
  await renderInApp(<RoleField onChange={onChange} />);
  await button('Role').click();
  await expect.element(button('Administrator')).toHaveFocus();
  await expectAccessible();
  await button('Viewer').click();
  expect(onChange.mock.calls[0]?.[0].detail).toEqual({ selectedOption: viewer });
  // query() doesn't wait: the sheet has to be gone by the time the click is done.
  expect(sheet.query()).toBeNull();
  // No selectedOption is passed in, so the select has kept the choice itself and made it part of
  // its name.
  await expect.element(button('Role Viewer')).toHaveFocus();

  await userEvent.keyboard('{Enter}');
  // The field matches 'Viewer' too by now, and the option comes after it in the document.
  await expect.element(button('Viewer').last()).toHaveAttribute('aria-current', 'true');
  await userEvent.keyboard('{Escape}');
  expect(sheet.query()).toBeNull();
  // Escape closes the sheet without reporting a choice, so the call from the first round remains
  // the only one.
  expect(onChange).toHaveBeenCalledOnce();
});

test('a double tap opens the sheet as well', async () => {
  await renderInApp(<RoleField />);
  // The second tap may land when the sheet is already there, and must not close it again.
  await userEvent.dblClick(button('Role'));
  await expect.element(sheet).toBeVisible();
  await button('Viewer').click();
  expect(sheet.query()).toBeNull();
});

test('a select in a dialog opens its sheet above the dialog', async () => {
  await renderInApp(
    <ConfirmModal header="Add user">
      <RoleField />
    </ConfirmModal>,
  );
  await button('Role').click();
  // The click gets to the option only if nothing lies over it, so a sheet beneath the dialog would
  // fail here.
  await button('Viewer').click();
  await expect.element(button('Role Viewer')).toBeVisible();
});

test.each(devices)(
  'the choice stays while the options have it, and follows its owner (%s)',
  async (device) => {
    showOn(device);
    const screen = await renderInApp(<RoleField />);
    const field = button('Role');
    await field.click();
    await page.getByText('Viewer').click();
    // A rerender keeps the state of the select, so the viewer chosen above is carried through all
    // the steps below.
    const show = async (props: ResponsiveSelectProps, text: string) => {
      await screen.rerender(<RoleField {...props} />);
      await expect.element(field).toHaveTextContent(text);
    };
    // The value is the same but the label is new: the text comes from the current options, not
    // from the option once clicked.
    await show({ options: [{ value: 'viewer', label: 'Betrachter' }] }, 'Betrachter');
    await show({ options: [admin] }, 'Choose a role');
    // The choice comes back with its option, even from within a group, so the step before only hid
    // it.
    await show({ options: [{ label: 'Roles', options: roles }] }, 'Viewer');
    await show({ selectedOption: admin }, 'Administrator');
    // Null means that the owner wants nothing chosen, unlike a missing selectedOption, which
    // leaves the choice to the select.
    await show({ selectedOption: null }, 'Choose a role');
  },
);

test('a disabled select says that there is nothing to choose', async () => {
  await renderInApp(<RoleField disabled na="n/a" />);
  // Without force the click would wait for the button to become enabled.
  await button('Role').click({ force: true });
  expect(sheet.query()).toBeNull();
  expect(getComputedStyle(page.getByText('n/a').element()).fontStyle).toBe('italic');
});

const groups = [{ label: 'People', options: [admin, { ...viewer, disabled: true }] }];

function Menu(props: Pick<FullscreenOptionListProps, 'setSelectedOption'>) {
  const [isShown, setIsShown] = useState(true);
  return (
    isShown && <FullscreenOptionList {...props} optionGroups={groups} setShowOptions={setIsShown} />
  );
}

// The targets are functions because the sheet they are looked up in doesn't exist yet when this
// table is built.
test.each<[tap: string, isOpen: boolean, onto: () => Element | null]>([
  ['a group label', true, () => page.getByText('People').element()],
  ['a disabled option', true, () => page.getByText('Viewer').element()],
  ['the grip', false, () => document.querySelector('[class*="_grip_"]')],
  ['the close button', false, () => button('Close').element()],
  ['the page', false, () => document.elementFromPoint(5, 5)],
])('after a tap on %s the sheet is open: %s', async (_, isOpen, onto) => {
  const setSelectedOption = vi.fn();
  await renderInApp(<Menu setSelectedOption={setSelectedOption} />);
  // While the sheet still moves, a tap could miss its target or find something else at the point
  // 5, 5.
  await finishAnimations(document.body);
  await expect.element(button('Administrator')).toHaveFocus();
  await userEvent.click(onto() as Element, { force: true });
  expect(sheet.query() !== null).toBe(isOpen);
  expect(setSelectedOption).not.toHaveBeenCalled();
});

test('what is not visible is left out, and takes no focus', async () => {
  const props: FullscreenOptionListProps = {
    options: [{ ...admin, visible: false }, viewer],
    setSelectedOption() {},
    setShowOptions() {},
  };
  await renderInApp(<FullscreenOptionList {...props} />);
  await expect.element(button('Viewer')).not.toHaveFocus();
  expect(button('Administrator').query()).toBeNull();
});

const users = [{ value: 'jdoe', label: 'Jane Doe', description: 'jane@plant.example' }];

/**
 * SelectedOptionField shows a choice in full only while its value equals the value prop, so the
 * 'jdoe' of a pick has to come back through onChange into this state.
 */
function UserField(props: SelectedOptionFieldProps) {
  const [name, setName] = useState('');
  return (
    <SelectedOptionField
      ariaLabel="User"
      clearAriaLabel="Clear"
      hideEnteredTextLabel
      options={users}
      value={name}
      onChange={({ detail }) => setName(detail.value)}
      {...props}
    />
  );
}

test('on phones a suggestion that was taken stands there in full until it is cleared', async () => {
  await renderInApp(<UserField />);
  const input = page.getByRole('combobox');
  await input.fill('ja');
  await page.getByRole('option').click();
  expect(input.query()).toBeNull();
  await expect.element(page.getByText('jane@plant.example')).toBeVisible();
  // The input that had the focus is gone, which leaves it on the body; the box then moves it to
  // its clear button.
  await expect.element(button('Clear')).toHaveFocus();
  // Clearing sets the choice to null and reports an empty value: the first brings the input back
  // with the focus, the second empties it.
  await userEvent.keyboard('{Enter}');
  await expect.element(input).toHaveValue('');
  await expect.element(input).toHaveFocus();
});

test('a choice that is only shown cannot be changed', async () => {
  const screen = await renderInApp(<UserField shownOption={users[0]} />);
  await expect.element(page.getByText('jane@plant.example')).toBeVisible();
  // With shownOption the box gets no onClear, and so has no button.
  expect(page.getByRole('button').query()).toBeNull();
  showOn('desktop');
  // The value has to be given here: the read-only field prefers a value prop to the label of
  // shownOption, and UserField would pass its empty state.
  await screen.rerender(<UserField value="Jane Doe" shownOption={users[0]} />);
  await page.getByRole('combobox').click();
  await userEvent.keyboard('x');
  await expect.element(page.getByRole('combobox')).toHaveValue('Jane Doe');
});
