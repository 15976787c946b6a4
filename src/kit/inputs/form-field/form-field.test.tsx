/*
 * Checks in a real browser what a form field passes on to the controls inside it: name,
 * description, validity and id, also when one field stands within another. Most tests render the
 * public FormField around a real Input and look at the accessible result instead of the context;
 * those that need a hidden label or no gutters go to FormFieldCore. Column widths are measured in
 * pixels, and the last test follows an error into the funnel's count and report.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import {
  FunnelContext,
  type FunnelContextValue,
} from '../../foundation/analytics/funnel-contexts.ts';
import { FunnelReporter } from '../../foundation/analytics/funnel-reporter.ts';
import { Link } from '../../foundation/link/Link.tsx';
import { expectAccessible } from '../../testing.ts';
import { Input } from '../input/Input.tsx';
import { FormField } from './FormField.tsx';
import { FormFieldCore } from './FormFieldCore.tsx';

test('the control is read out with all that the field says, the error first', async () => {
  // A function, so that the second render differs from the first in nothing but the error.
  const field = (errorText?: string) => (
    <FormField
      label="Name"
      description="Shown in lists."
      constraintText="64 characters."
      i18nStrings={{ errorIconAriaLabel: 'Error:' }}
      errorText={errorText}
    >
      <Input value="Pump" />
    </FormField>
  );
  const screen = await render(field('Taken.'));
  const input = screen.getByRole('textbox', { name: 'Name' });
  // "Error:" is the icon's label. It is part of the text because the icon stands inside the
  // element that the error's id names.
  await expect
    .element(input)
    .toHaveAccessibleDescription('Error: Taken. Shown in lists. 64 characters.');
  await expect.element(input).toBeInvalid();
  await expectAccessible(screen.container);

  await screen.rerender(field());
  // Without an error its id is gone from the description, and the control is valid again.
  await expect.element(input).toHaveAccessibleDescription('Shown in lists. 64 characters.');
  await expect.element(input).toBeValid();
});

test('a press on the label goes to the control', async () => {
  const screen = await render(
    <FormField label="Name" controlId="name">
      <Input />
    </FormField>,
  );
  // The label points at controlId, and the input takes that same value as its id; the press works
  // only while the two agree.
  await screen.getByText('Name').click();
  await expect.element(screen.getByRole('textbox')).toHaveFocus();
  await expect.element(screen.getByRole('textbox')).toHaveAttribute('id', 'name');
});

test('a field within a field adds to what the outer one says', async () => {
  const screen = await render(
    <FormField label="Range" errorText="Ends before it begins.">
      <FormField label="Start" description="First day." secondaryControl={<Input type="search" />}>
        <Input />
      </FormField>
    </FormField>,
  );
  // The outer label comes first in the name, and the outer error first in the description. The
  // inner field has no error of its own and is invalid through the outer one.
  const input = screen.getByRole('textbox', { name: 'Range Start' });
  await expect.element(input).toHaveAccessibleDescription('Ends before it begins. First day.');
  await expect.element(input).toBeInvalid();
  // Its search type gives this input another role, which tells it apart from the first. It shares
  // the name but must have no id, or two elements would carry the same one.
  const second = screen.getByRole('searchbox', { name: 'Range Start' });
  await expect.element(second).not.toHaveAttribute('id');
});

test('a hidden label still names the control', async () => {
  const screen = await render(
    <FormFieldCore label="Threshold" info={<Link>Info</Link>} __hideLabel>
      <Input />
    </FormFieldCore>,
  );
  // The label stays in the document, where it can still name the control, and is only moved out of
  // sight. The info link is not rendered at all.
  await expect.element(screen.getByText('Threshold')).not.toBeInViewport();
  expect(screen.getByText('Info').elements()).toEqual([]);
});

test('an info link is read out with the label beside it', async () => {
  const screen = await render(
    <FormField label="Threshold" info={<Link variant="info">Info</Link>}>
      <Input />
    </FormField>,
  );
  // The link's own text is just "Info"; the field's label is added to its name so that it makes
  // sense when read out alone.
  await expect.element(screen.getByRole('button', { name: /Info.*Threshold/ })).toBeVisible();
});

// Of 800 px the control gets 9 of 12 columns, 600 px, and the second one 3, 200 px. Stretched,
// each has the full 800. At 600 px the grid is below its breakpoint and both take whole rows.
test.each([
  [800, false, 600, 200],
  [800, true, 800, 800],
  [600, false, 600, 600],
])(
  'at %i px, stretched: %s, the controls are %i and %i wide',
  async (width, stretch, ...widths) => {
    // The width is set on a box around the field, so the columns answer to the room the field has
    // and not to the window.
    const { container } = await render(
      <div style={{ width }}>
        <FormFieldCore
          stretch={stretch}
          __disableGutters
          secondaryControl={<Input ariaLabel="Unit" />}
        >
          <Input ariaLabel="Amount" />
        </FormFieldCore>
      </div>,
    );
    // In document order, the control comes before the second control, as in the table's last two
    // columns.
    const boxes = [...container.querySelectorAll('input')];
    expect(boxes.map((box) => box.getBoundingClientRect().width)).toEqual(widths);
  },
);

test('an error holds up the form around it and is reported with its place', async () => {
  const report = vi.spyOn(FunnelReporter, 'funnelSubStepError');
  // A plain object that outlives the renders, so the field can raise and lower the count in place.
  const errorCount = { current: 0 };
  const funnel = { funnelInteractionId: 'f1', errorCount, funnelState: { current: 'default' } };
  const form = (errorText?: string) => (
    <FunnelContext value={funnel as FunnelContextValue}>
      <FormField label="Name" errorText={errorText}>
        <Input />
      </FormField>
    </FunnelContext>
  );
  const screen = await render(form('Taken'));
  expect(errorCount.current).toBe(1);
  // The reported selectors are run against the page, which proves that they lead to the elements
  // really shown and not just that they have the right form.
  const { fieldErrorSelector = '', fieldLabelSelector = '' } = report.mock.lastCall?.[0] ?? {};
  expect(document.querySelector(fieldErrorSelector)).toHaveTextContent('Taken');
  expect(document.querySelector(fieldLabelSelector)).toHaveTextContent('Name');
  // The count has to come back to 0, or the form around would go on counting an error that is no
  // longer shown.
  await screen.rerender(form());
  expect(errorCount.current).toBe(0);
});
