/*
 * Shows the property filter at work on a table of 5,000 made-up sensors and, below it, in fixed
 * states. FilteredTable hands the sensors to useCollectionState and passes the props it returns on
 * to the table, the filter and the pagination. Each OwnedFilter only keeps its query and filters
 * nothing. Both kinds share the same properties, texts and group names.
 */
import { useState } from 'react';
import type {
  FilteringProperty,
  PropertyFilterQuery,
  ValueFormProps,
} from '../../src/kit/collections/collection-state/property-filter.ts';
import { useCollectionState } from '../../src/kit/collections/collection-state/use-collection-state.ts';
import { Pagination } from '../../src/kit/collections/pagination/Pagination.tsx';
import {
  PropertyFilter,
  type PropertyFilterProps,
} from '../../src/kit/collections/property-filter/PropertyFilter.tsx';
import { Table } from '../../src/kit/collections/table/Table.tsx';
import { DateInput } from '../../src/kit/inputs/date-input/DateInput.tsx';
import styles from './states.module.css';

/**
 * The field names are used as strings further down, as keys of the filtering properties and as
 * sortingField of the columns, so rename them together.
 */
interface Sensor {
  name: string;
  hall: string;
  state: string;
  battery: number;
  installed: Date;
}

const kinds = ['Pump', 'Motor', 'Gearbox', 'Fan', 'Conveyor'];
const states = ['Healthy', 'Warning', 'Alarm', 'Needs maintenance'];

/**
 * The values follow from the index alone, so each load gives the same rows: index 1 is "Motor 2"
 * in Hall 2, state 7 % 4 = 3, "Needs maintenance", battery 37, installed on 2 February 2025.
 * Battery runs from 0 to 100, and the day stops at 28, so no date rolls over into the next month.
 */
const sensors = Array.from(
  { length: 5000 },
  (_, index): Sensor => ({
    name: `${kinds[index % kinds.length]} ${index + 1}`,
    hall: `Hall ${1 + (index % 12)}`,
    state: states[(index * 7) % states.length] ?? '',
    battery: (index * 37) % 101,
    installed: new Date(2025, index % 12, 1 + (index % 28)),
  }),
);

/**
 * A value not yet set arrives as null or undefined and becomes empty text, which keeps the input
 * controlled.
 */
const DayForm = ({ value, onChange }: ValueFormProps) => (
  <DateInput
    value={value ?? ''}
    placeholder="YYYY/MM/DD"
    onChange={({ detail }) => onChange(detail.value)}
  />
);

/**
 * Each key is a field of Sensor. None of the operator lists names '=', though the query below uses
 * it for state. For the installation day both operators share the date match and the form, so the
 * user picks a day instead of typing a value.
 */
const filteringProperties: FilteringProperty[] = [
  {
    key: 'name',
    propertyLabel: 'Name',
    groupValuesLabel: 'Names',
    operators: ['!=', ':', '!:', '^'],
  },
  { key: 'hall', propertyLabel: 'Hall', groupValuesLabel: 'Halls', operators: ['!=', ':'] },
  { key: 'state', propertyLabel: 'State', groupValuesLabel: 'States' },
  {
    key: 'battery',
    propertyLabel: 'Battery',
    groupValuesLabel: 'Battery in %',
    group: 'device',
    operators: ['!=', '<', '<=', '>', '>='],
  },
  {
    key: 'installed',
    propertyLabel: 'Installed',
    groupValuesLabel: 'Day of installation',
    group: 'device',
    defaultOperator: '<',
    operators: (['<', '>'] as const).map((operator) => ({
      operator,
      match: 'date',
      form: DayForm,
    })),
  },
];

const texts: PropertyFilterProps['i18nStrings'] = {
  filteringAriaLabel: 'Find sensors',
  filteringPlaceholder: 'Find by name, or choose a property',
  enteredTextLabel: (text) => `Use: "${text}"`,
  clearAriaLabel: 'Clear',
  dismissAriaLabel: 'Close',
  clearFiltersText: 'Clear filters',
  groupPropertiesText: 'Properties',
  groupValuesText: 'Values',
  operatorsText: 'Operators',
  operationAndText: 'and',
  operationOrText: 'or',
  operatorEqualsText: 'is',
  operatorDoesNotEqualText: 'is not',
  operatorContainsText: 'contains',
  operatorDoesNotContainText: 'does not contain',
  operatorStartsWithText: 'starts with',
  operatorGreaterOrEqualText: 'is at least',
  operatorLessOrEqualText: 'is at most',
  operatorLessText: 'is less than',
  operatorGreaterText: 'is greater than',
  editTokenHeader: 'Edit filter',
  propertyText: 'Property',
  operatorText: 'Operator',
  valueText: 'Value',
  allPropertiesLabel: 'All properties',
  applyActionText: 'Apply',
  cancelActionText: 'Cancel',
  tokenLimitShowMore: 'Show more',
  tokenLimitShowFewer: 'Show fewer',
  tokenOperatorAriaLabel: 'Joined by',
  // Free text has no propertyKey, and filter(Boolean) drops the gap: "Remove : pump" against
  // "Remove state = Alarm".
  removeTokenButtonAriaLabel: ({ propertyKey, operator, value }) =>
    `Remove ${[propertyKey, operator, value].filter(Boolean).join(' ')}`,
};
/**
 * The group has to match the `group` of the battery and installed properties.
 */
const customGroupsText = [{ group: 'device', properties: 'Device', values: 'Device values' }];

/**
 * Two tokens are bound to a property and two are free text without a key. Values are strings, even
 * the battery level.
 */
const query: PropertyFilterQuery = {
  tokens: [
    { propertyKey: 'state', operator: '=', value: 'Alarm' },
    { propertyKey: 'battery', operator: '<', value: '20' },
    { operator: ':', value: 'pump' },
    { operator: '!:', value: '12' },
  ],
};

/**
 * Query and onChange follow the spread, so no caller can replace them. Each instance starts from
 * the same query and then goes its own way. The count is a fixed text here, unlike in
 * FilteredTable.
 */
function OwnedFilter(props: Partial<PropertyFilterProps>) {
  const [shown, setShown] = useState(query);
  return (
    <PropertyFilter
      filteringProperties={filteringProperties}
      i18nStrings={texts}
      customGroupsText={customGroupsText}
      countText="12 matches"
      {...props}
      query={shown}
      onChange={({ detail }) => setShown(detail)}
    />
  );
}

/**
 * The hook gets the filtering properties once and the filter receives its share through
 * propertyFilterProps. With ten rows a page, the unfiltered list makes 500 pages. The count comes
 * from the filtered items, not from the rows of the current page.
 */
function FilteredTable() {
  const { items, filteredItemsCount, collectionProps, propertyFilterProps, paginationProps } =
    useCollectionState(sensors, {
      propertyFiltering: { filteringProperties, noMatch: 'No sensor matches' },
      pagination: { pageSize: 10 },
      sorting: {},
    });
  return (
    <Table
      {...collectionProps}
      items={items}
      columnDefinitions={columnDefinitions}
      filter={
        <PropertyFilter
          {...propertyFilterProps}
          i18nStrings={texts}
          customGroupsText={customGroupsText}
          countText={`${filteredItemsCount} matches`}
          filteringEmpty="Nothing to suggest"
          virtualScroll
          expandToViewport
        />
      }
      pagination={<Pagination {...paginationProps} ariaLabels={pageLabels} />}
    />
  );
}

const pageLabels = { previousPageLabel: 'Previous page', nextPageLabel: 'Next page' };
/**
 * Battery and installed have no sortingField, unlike the three text columns.
 */
const columnDefinitions = [
  { id: 'name', header: 'Name', sortingField: 'name', cell: (it: Sensor) => it.name },
  { id: 'hall', header: 'Hall', sortingField: 'hall', cell: (it: Sensor) => it.hall },
  { id: 'state', header: 'State', sortingField: 'state', cell: (it: Sensor) => it.state },
  { id: 'battery', header: 'Battery', cell: (it: Sensor) => `${it.battery} %` },
  {
    id: 'installed',
    header: 'Installed',
    // Formats in local time, as the dates were built, so the day does not shift; the first sensor
    // reads 1/1/2025.
    cell: (it: Sensor) => it.installed.toLocaleDateString('en'),
  },
];

/**
 * In the last sample onLoadItems does nothing and the status is fixed, so the error stays even
 * after "Try again".
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <h2>5,000 sensors</h2>
      <FilteredTable />
      <h2>Tokens</h2>
      <OwnedFilter />
      <h2>At most two, joined by "and" alone</h2>
      <OwnedFilter tokenLimit={2} hideOperations />
      <h2>Disabled</h2>
      <OwnedFilter disabled />
      <h2>The values come from a server that does not answer</h2>
      <OwnedFilter
        filteringStatusType="error"
        filteringErrorText="The values could not be loaded."
        filteringRecoveryText="Try again"
        onLoadItems={() => {}}
        asyncProperties
      />
    </main>
  );
}
