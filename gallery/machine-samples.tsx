/*
 * Makes sample machines and describes how a table shows, edits and names them. The rows are
 * computed from their index, so each call with the same count gives equal machines. The column
 * definitions also feed the gallery's collection settings.
 */
import { StatusIndicatorCore } from '../src/kit/foundation/status-indicator/StatusIndicatorCore.tsx';
import type { ColumnDefinition, TableProps } from '../src/kit/index.ts';
import { Input } from '../src/kit/inputs/input/Input.tsx';

export interface Machine {
  id: string;
  name: string;
  site: string;
  maker: string;
  power: number;
  speed: number;
  note: string;
  healthy: boolean;
}

const kinds = ['Pump', 'Motor', 'Lüfter', 'Gearbox', 'Förderband', 'コンプレッサー'];
const sites = ['Augsburg, Halle 2', 'São Paulo', 'Osaka 大阪', 'Kraków', 'Lyon'];
const makers = ['Siemer & Söhne', 'Hydrokraft', 'Nippon Rotor', 'Baltmotor'];

/**
 * Each field steps through its list or range by its own factor, so that neighbouring rows differ.
 * Index 3 gives KM-10003, "Gearbox 4" in São Paulo by Hydrokraft, with 21 + 1.5 = 22.5 kW and 700
 * + 393 = 1093 turns; it has a note, as 3 is divisible by 3, and is not healthy, as 3 % 5 is 3.
 */
export const makeMachines = (count: number): Machine[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `KM-${10_000 + index}`,
    name: `${kinds[index % kinds.length]} ${index + 1}`,
    site: sites[(index * 7) % sites.length] ?? '',
    maker: makers[(index * 3) % makers.length] ?? '',
    power: ((index * 37) % 90) + 1.5,
    speed: 700 + ((index * 131) % 2300),
    note: index % 3 ? '' : 'Bearing replaced in spring, looked at again after the summer',
    healthy: index % 5 !== 3,
  }));

/**
 * Columns without a sortingField, such as the serial number and the state, name no field to sort
 * by.
 */
export const machineColumns: ColumnDefinition<Machine>[] = [
  { id: 'name', header: 'Name', sortingField: 'name', isRowHeader: true, cell: (it) => it.name },
  { id: 'id', header: 'Serial number', cell: (it) => it.id },
  { id: 'site', header: 'Site', sortingField: 'site', cell: (it) => it.site },
  { id: 'maker', header: 'Maker', sortingField: 'maker', cell: (it) => it.maker },
  { id: 'power', header: 'Power (kW)', sortingField: 'power', cell: (it) => it.power },
  { id: 'speed', header: 'Speed (1/min)', sortingField: 'speed', cell: (it) => it.speed },
  {
    id: 'state',
    header: 'State',
    cell: (it) => (
      <StatusIndicatorCore type={it.healthy ? 'success' : 'warning'}>
        {it.healthy ? 'Healthy' : 'Warning'}
      </StatusIndicatorCore>
    ),
  },
  { id: 'note', header: 'Note', cell: (it) => it.note || '-' },
];

/** Lets a text of the machine be edited in its cell; it must not be empty. */
export const editableText = (
  column: ColumnDefinition<Machine>,
  field: 'name' | 'note',
): ColumnDefinition<Machine> => ({
  ...column,
  editConfig: {
    ariaLabel: `${column.header}`,
    editIconAriaLabel: 'editable',
    errorIconAriaLabel: 'Error',
    // A value of blanks alone is refused as well. An undefined value passes, since it is not equal
    // to the empty text.
    validation: (_, value) => (value?.trim() === '' ? 'Enter a text.' : undefined),
    // Shows the machine's own text until there is a current value. An emptied field stays empty,
    // because ?? replaces only null and undefined.
    editingCell: (item, { currentValue, setValue }) => (
      <Input
        value={currentValue ?? item[field]}
        onChange={({ detail }) => setValue(detail.value)}
      />
    ),
  },
});

export const machineLabels: TableProps<Machine>['ariaLabels'] = {
  tableLabel: 'Machines',
  selectionGroupLabel: 'Machine selection',
  allItemsSelectionLabel: () => 'all',
  itemSelectionLabel: (_, item) => item.name,
  resizerRoleDescription: 'column edge',
  // Names both column and row, as in "Edit Name of Pump 1", so that the buttons can be told apart
  // by ear.
  activateEditLabel: (column, item) => `Edit ${column.header} of ${item.name}`,
  cancelEditLabel: (column) => `Cancel editing ${column.header}`,
  submitEditLabel: (column) => `Save ${column.header}`,
  submittingEditText: () => 'Saving',
  successfulEditLabel: () => 'Saved',
};
