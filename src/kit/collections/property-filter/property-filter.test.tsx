/*
 * Drives the filter in a browser by keyboard and mouse, and checks both what the page shows and
 * what the owner is told. The tests share one set of properties, values and texts. OwnedFilter
 * feeds every change back as the new query, whereas the test about loading renders the filter with
 * a fixed query, so that a change is reported but not taken. Suggestions and focus are polled,
 * since they may settle after the event that causes them.
 */
import { type FormEvent, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, expectAccessible } from '../../testing.ts';
import type {
  FilteringProperty,
  PropertyFilterQuery,
  QueryToken,
} from '../collection-state/property-filter.ts';
import { PropertyFilter, type PropertyFilterProps } from './PropertyFilter.tsx';

/**
 * Four kinds of property: State allows just the default "=", Battery adds two operators, Hall adds
 * one, and Day has an operator with its own format and form.
 */
const filteringProperties: FilteringProperty[] = [
  { key: 'state', propertyLabel: 'State', groupValuesLabel: 'States' },
  { key: 'battery', propertyLabel: 'Battery', operators: ['<', '>'] },
  { key: 'hall', propertyLabel: 'Hall', operators: ['!='] },
  {
    key: 'day',
    propertyLabel: 'Day',
    groupValuesLabel: 'Installed on',
    operators: [
      {
        operator: '>',
        format: (day: number) => `day ${day}`,
        // Counts up from 0 while the value is still null, so two presses give 2. The button's name
        // shows the text typed so far, or "none" where no filter is passed.
        form: ({ value, onChange, filter }) => (
          <>
            <button type="button" onClick={() => onChange((value ?? 0) + 1)}>
              Next day after {filter || 'none'}
            </button>
            <input aria-label="Note" />
          </>
        ),
      },
    ],
  },
];
const filteringOptions = [
  { propertyKey: 'state', value: 'ACTIVE', label: 'Active' },
  { propertyKey: 'state', value: 'OFF', label: 'Off' },
];

const texts: PropertyFilterProps['i18nStrings'] = {
  filteringAriaLabel: 'Find',
  enteredTextLabel: (text) => `Use "${text}"`,
  clearAriaLabel: 'Clear',
  clearFiltersText: 'Clear filters',
  groupPropertiesText: 'Properties',
  groupValuesText: 'Values',
  operatorsText: 'Operators',
  operationAndText: 'and',
  operationOrText: 'or',
  editTokenHeader: 'Edit filter',
  dismissAriaLabel: 'Close',
  propertyText: 'Property',
  operatorText: 'Operator',
  valueText: 'Value',
  allPropertiesLabel: 'All properties',
  applyActionText: 'Apply',
  cancelActionText: 'Cancel',
  tokenOperatorAriaLabel: 'Joined by',
  removeTokenButtonAriaLabel: ({ value }) => `Remove ${value}`,
};

/** An owner who takes every query. */
function OwnedFilter({
  tokens = [],
  onChange,
  ...props
}: Partial<PropertyFilterProps> & { tokens?: QueryToken[] }) {
  // The given tokens are just the start; from then on the query is what the filter last reported.
  const [query, setQuery] = useState<PropertyFilterQuery>({ tokens });
  return (
    <PropertyFilter
      {...{ filteringProperties, filteringOptions }}
      i18nStrings={texts}
      {...props}
      query={query}
      onChange={(event) => {
        setQuery(event.detail);
        onChange?.(event);
      }}
    />
  );
}

const field = () => page.getByRole('combobox', { name: 'Find' });
/**
 * The texts as shown, which may differ from the values: a Day token with the value 2 reads "Day >
 * day 2".
 */
const tokens = () => allByKey(document.body, 'token-content').map((it) => it.textContent);
const lines = () => allByKey(document.body, 'option-content').map((it) => it.textContent);
const text = (value: string): QueryToken => ({ operator: ':', value });

test('by keyboard alone: property, value, and exactly one token', async () => {
  const onChange = vi.fn();
  const onLoadItems = vi.fn();
  await render(<OwnedFilter {...{ onChange, onLoadItems }} />);
  await userEvent.keyboard('{Tab}sta');
  await expect.poll(lines).toEqual(['Use "sta"', 'Properties', 'State']);
  await expectAccessible();
  // Headings are passed over: the first arrow goes to the typed text, the second to State.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  // "=" is the only operator that it allows.
  await expect.element(field()).toHaveValue('State = ');
  await expect.poll(lines).toEqual(['Use "State = "', 'States', 'State = Active', 'State = Off']);
  // Nothing follows the operator yet, so the request is for all values of State and has no text to
  // filter by.
  expect(onLoadItems.mock.lastCall?.[0].detail).toEqual({
    filteringProperty: filteringProperties[0],
    filteringOperator: '=',
    filteringText: '',
    firstPage: true,
    samePage: false,
  });
  // The label Active was chosen, but the token holds and shows the value behind it.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  expect(tokens()).toEqual(['State = ACTIVE']);
  expect(onChange).toHaveBeenCalledOnce();
  await expect.element(field()).toHaveValue('');
  await expect.element(field()).toHaveFocus();
  // Enter in the empty field adds nothing. A bare text becomes a ":" token, shown without its
  // operator, and a leading "!" makes it "!:".
  await userEvent.keyboard('{Enter}pump{Enter}!disk{Enter}');
  expect(tokens()).toEqual(['State = ACTIVE', 'pump', '!: disk']);
});

test('an arrow leads into the suggestions for the text as it is, however quickly it follows', async () => {
  // Of these 5000 values just one contains "mp 4321", and it does so in the middle.
  const values = Array.from({ length: 5000 }, (_, index) => `pump ${index}`);
  await render(
    <OwnedFilter
      filteringOptions={values.map((value) => ({ propertyKey: 'state', value }))}
      virtualScroll
    />,
  );
  await userEvent.keyboard('{Tab}');
  const input = field().element() as HTMLInputElement;
  // One right after the other, before the browser has time for anything else.
  const tell = async (event: Event) => {
    input.dispatchEvent(event);
    // Waiting for a settled promise lets microtasks run, but no timer and no frame, so the next
    // event comes before any delayed work.
    await Promise.resolve();
  };
  const press = (key: string, keyCode: number) =>
    tell(new KeyboardEvent('keydown', { key, keyCode, bubbles: true }));
  // React puts its own setter on the input to keep track of the value. The setter of the prototype
  // goes past it, so that React takes the following input event for a real change.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, 'mp 4321');
  await tell(new InputEvent('input', { bubbles: true }));
  // The first arrow reaches the typed text and the second the single match. With suggestions still
  // made for the empty field, the same keys would end on another line.
  await press('ArrowDown', 40);
  await press('ArrowDown', 40);
  await press('Enter', 13);
  await expect.poll(tokens).toEqual(['State = pump 4321']);
});

test('where every token has to name a property, a mere text stays in the field', async () => {
  await render(<OwnedFilter disableFreeTextFiltering />);
  await userEvent.keyboard('{Tab}foo{Enter}');
  await expect.element(field()).toHaveValue('foo');
  expect(tokens()).toEqual([]);
  // Nothing to suggest: no value matches "foo", and the line that offers the text as typed is
  // missing where free text is off.
  await userEvent.keyboard('{ArrowDown}');
  await expect.poll(lines).toEqual([]);
});

test('the focus stays near a removed token, and in the field when none is left', async () => {
  await render(<OwnedFilter tokens={['a', 'b', 'c'].map(text)} countText="3 matches" />);
  await expect.element(field()).toHaveAccessibleDescription('3 matches');
  await page.getByRole('button', { name: 'Remove b' }).click();
  expect(tokens()).toEqual(['a', 'c']);
  // The token that moves up to the place of the removed one gets the focus: c now stands at index
  // 1, where b was.
  await expect.element(page.getByRole('button', { name: 'Remove c' })).toHaveFocus();
  await page.getByRole('button', { name: 'Remove a' }).click();
  await page.getByRole('button', { name: 'Remove c' }).click();
  await expect.element(field()).toHaveFocus();
  // The count goes away with the last token.
  await expect.element(field()).toHaveAccessibleDescription('');
  // A new token leaves the focus where the user types on.
  await userEvent.keyboard('d{Enter}e{Enter}');
  expect(tokens()).toEqual(['d', 'e']);
  await page.getByRole('button', { name: 'Clear filters' }).click();
  await expect.element(field()).toHaveFocus();
  // The field gets the focus back without opening its suggestions.
  await expect.poll(lines).toEqual([]);
});

test('"and" becomes "or" for the whole query', async () => {
  const onChange = vi.fn();
  await render(<OwnedFilter tokens={['a', 'b', 'c'].map(text)} onChange={onChange} />);
  await expectAccessible();
  const choices = page.getByRole('button', { name: 'Joined by' });
  // Three tokens have two joints, and each offers the choice.
  expect(choices.elements().map((it) => it.textContent)).toEqual(['and', 'and']);
  await choices.first().click();
  await page.getByRole('option', { name: 'or' }).click();
  // The operation belongs to the query, so a change at the first joint shows at the second, too.
  expect(choices.elements().map((it) => it.textContent)).toEqual(['or', 'or']);
  expect(onChange.mock.lastCall?.[0].detail.operation).toBe('or');
});

test('a token is edited on a copy, and Apply takes the value behind a label', async () => {
  const onChange = vi.fn();
  const token: QueryToken = { propertyKey: 'battery', operator: '>', value: '20' };
  await render(<OwnedFilter tokens={[text('a'), token]} onChange={onChange} />);
  await page.getByRole('button', { name: 'Battery > 20' }).click();
  await expectAccessible();
  const property = page.getByRole('button', { name: /^Property/ });
  const operator = page.getByRole('button', { name: /^Operator/ });
  await property.click();
  await page.getByRole('option', { name: 'All properties' }).click();
  // A text can't be greater than another.
  await expect.element(operator).toHaveTextContent(':');
  await property.click();
  await page.getByRole('option', { name: 'State' }).click();
  await expect.element(operator).toHaveTextContent('=');
  await page.getByRole('combobox', { name: 'Value' }).fill('off');
  // Closes the suggestions.
  await userEvent.keyboard('{Enter}');
  // So far the property, the operator and the value have all changed, but just on the copy.
  expect(onChange).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Apply' }).click();
  // The typed "off" finds the label Off whatever its case, and the token gets the value OFF. The
  // other token stays as it was.
  expect(onChange.mock.lastCall?.[0].detail.tokens).toEqual([
    text('a'),
    { propertyKey: 'state', operator: '=', value: 'OFF' },
  ]);
  await expect.element(page.getByRole('button', { name: 'State = OFF' })).toHaveFocus();
});

// Each row has a title, the text to type, if any, and the value expected after Apply.
test.each([
  ['as it was', '', '1'],
  ['typed over its own label', '10', '10'],
  ['typed as a label', 'Ten', '10'],
  ['typed as a label that is a value, too', '2', '1'],
])('a value %s goes back into its token', async (_, typed, value) => {
  const onChange = vi.fn();
  // Labels and values overlap: "2" is the label of 1 and also a value, labelled Two. Typed, it
  // gives 1, as a label goes before a value. "10" is no label, so it is taken as a value.
  const labels = { 1: '2', 2: 'Two', 10: 'Ten' };
  await render(
    <OwnedFilter
      tokens={[{ propertyKey: 'state', operator: '=', value: '1' }]}
      filteringOptions={Object.entries(labels).map(([it, label]) => ({
        ...{ propertyKey: 'state', value: it, label },
      }))}
      onChange={onChange}
    />,
  );
  // The token is named by its value, while the field in its editor shows the label.
  await page.getByRole('button', { name: 'State = 1' }).click();
  const edited = page.getByRole('combobox', { name: 'Value' });
  await expect.element(edited).toHaveValue('2');
  if (typed) {
    await edited.click();
    // Selects the old text first, so that typing replaces it. The field then keeps the text as
    // typed, as labels are matched on Apply.
    await userEvent.keyboard(`{Control>}a{/Control}${typed}{Enter}`);
    await expect.element(edited).toHaveValue(typed);
  }
  await page.getByRole('button', { name: 'Apply' }).click();
  expect(onChange.mock.lastCall?.[0].detail.tokens[0].value).toBe(value);
});

test('what loads while a token is edited counts, and the token is the one it was opened on', async () => {
  const onChange = vi.fn();
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  const state: QueryToken = { propertyKey: 'state', operator: '=', value: 'OFF' };
  // An owner who makes all records anew.
  const show = (loaded: Partial<PropertyFilterProps>, ...tokens: QueryToken[]) => (
    <form onSubmit={onSubmit}>
      <PropertyFilter
        {...{ filteringProperties: [], onChange, i18nStrings: texts, ...structuredClone(loaded) }}
        query={{ tokens: structuredClone(tokens) }}
      />
    </form>
  );
  // structuredClone makes every record anew on each render, so a token can be found again by its
  // content but not by identity.
  const screen = await render(show({}, text('a'), state, text('c')));
  await page.getByRole('button', { name: '= OFF' }).click();
  const apply = page.getByRole('button', { name: 'Apply' });
  await apply.click();
  // State isn't loaded, yet its key and operator survive an edit that changes nothing.
  expect(onChange.mock.lastCall?.[0].detail.tokens).toEqual([text('a'), state, text('c')]);

  await page.getByRole('button', { name: '= OFF' }).click();
  const value = page.getByRole('combobox', { name: 'Value' });
  await value.fill('Active');
  // The second Enter meets a field whose suggestions are closed. In a form such a key would
  // normally submit it, which the last check rules out.
  await userEvent.keyboard('{Enter}{Enter}');
  // Just the first two, as structuredClone throws on functions, and Day has some.
  const loaded = { filteringProperties: filteringProperties.slice(0, 2), filteringOptions };
  // Token a is gone, so the edited token has moved from index 1 to 0 while its editor is open. The
  // labels arrive now, too, after the text was typed.
  await screen.rerender(show(loaded, state, text('c')));
  await expect.element(page.getByRole('button', { name: /^Property/ })).toHaveTextContent('State');
  await apply.click();
  // The typed "Active" is matched against the values loaded since, and the change lands on the
  // token at index 0, not on c, which took its old place.
  expect(onChange.mock.lastCall?.[0].detail.tokens).toEqual([
    { ...state, value: 'ACTIVE' },
    text('c'),
  ]);
  expect(onSubmit).not.toHaveBeenCalled();
});

test('a form takes the place of the suggestions, and its value is shown in its own way', async () => {
  const onChange = vi.fn();
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <OwnedFilter onChange={onChange} />
    </form>,
  );
  // With a form in place of the suggestions, the arrow moves the focus to the first control in it.
  await userEvent.keyboard('{Tab}Day > 3{ArrowDown}');
  const next = page.getByRole('button', { name: 'Next day after 3' });
  await expect.element(next).toHaveFocus();
  // The typed 3 is a hint for the form and not yet a value, so the value is still null.
  await expect.element(page.getByRole('button', { name: 'Apply' })).toBeDisabled();
  // Enter in a text input would submit the form around it, but here it has to stay without effect.
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(page.getByRole('textbox', { name: 'Note' })).toHaveFocus();
  expect(onSubmit).not.toHaveBeenCalled();
  await next.click();
  await next.click();
  await page.getByRole('button', { name: 'Apply' }).click();
  // Two presses count from null to 1 to 2, and the value remains a number instead of a text.
  expect(onChange.mock.lastCall?.[0].detail.tokens).toEqual([
    { propertyKey: 'day', operator: '>', value: 2 },
  ]);
  // The token shows what the operator's format makes of the value.
  expect(tokens()).toEqual(['Day > day 2']);
  await expect.element(field()).toHaveFocus();
  await expect.element(field()).toHaveValue('');
  await expect.element(next).not.toBeInTheDocument();
});

test('disabled it shows its tokens, and nothing of them can be changed', async () => {
  await render(<OwnedFilter tokens={['a', 'b'].map(text)} countText="3 matches" disabled />);
  expect(tokens()).toEqual(['a', 'b']);
  await expect.element(page.getByText('3 matches')).not.toBeInTheDocument();
  const buttons = page.getByRole('button').elements();
  // Collects the buttons that are still enabled, so a failure names them.
  expect(buttons.filter((it) => !(it as HTMLButtonElement).disabled)).toEqual([]);
});

test('only a text asks for values, and says which property they are of', async () => {
  const onLoadItems = vi.fn();
  await render(<OwnedFilter onLoadItems={onLoadItems} />);
  // Focus alone opens the field but asks the owner for nothing.
  await userEvent.keyboard('{Tab}');
  expect(onLoadItems).not.toHaveBeenCalled();
  await userEvent.keyboard('State = ac');
  // Requests may lag behind the typing, so this waits for the last one to catch up. Its text is
  // what follows the operator, and toMatchObject ignores the other fields of the detail.
  await expect
    .poll(() => onLoadItems.mock.lastCall?.[0].detail)
    .toMatchObject({
      filteringProperty: { key: 'state' },
      filteringOperator: '=',
      filteringText: 'ac',
    });
});
