// 5,000 sensors below a property filter, which suggests every value that one of them has.
import type { FilteringProperty } from '../../src/kit/collections/collection-state/property-filter.ts';
import { PropertyFilter } from '../../src/kit/collections/property-filter/PropertyFilter.tsx';
import { Pagination, Table, useCollectionState } from '../../src/kit/index.ts';

const fields = ['name', 'hall', 'state', 'serialNumber'] as const;
type Sensor = Record<(typeof fields)[number], string>;

const kinds = ['Pump', 'Motor', 'Fan', 'Gearbox'];

/**
 * 7919 shares no factor with 5000, so no name comes twice: index 1 is "Motor 2919". That gives
 * 5,000 names and as many serial numbers, but just 40 halls and two states, together 10,042
 * different values to suggest.
 */
const sensors = Array.from(
  { length: 5000 },
  (_, index): Sensor => ({
    name: `${kinds[index % kinds.length]} ${(index * 7919) % 5000}`,
    hall: `Hall ${index % 40}`,
    state: index % 9 ? 'OK' : 'Alarm',
    serialNumber: `${100000 + index}`,
  }),
);

/**
 * Made once, outside the component, so that the hook gets the same array at each rendering while
 * someone types.
 */
const filteringProperties = fields.map(
  (field): FilteringProperty => ({ key: field, propertyLabel: field, operators: [':', '!='] }),
);
const columnDefinitions = fields.map((field) => ({
  id: field,
  header: field,
  cell: (sensor: Sensor) => sensor[field],
}));

/**
 * The hook holds the query and hands out the matching sensors, 50 to a page, while
 * `filteredItemsCount` counts the matches on all pages.
 */
export function FilteredSensors() {
  const { items, filteredItemsCount, collectionProps, propertyFilterProps, paginationProps } =
    useCollectionState(sensors, {
      propertyFiltering: { filteringProperties },
      pagination: { pageSize: 50 },
    });
  return (
    <Table
      {...collectionProps}
      {...{ items, columnDefinitions }}
      filter={
        <PropertyFilter
          {...propertyFilterProps}
          filteringAriaLabel="Find sensors"
          i18nStrings={{ enteredTextLabel: (text) => `Use ${text}` }}
          countText={`${filteredItemsCount} matches`}
          virtualScroll
          expandToViewport
        />
      }
      pagination={<Pagination {...paginationProps} />}
    />
  );
}
