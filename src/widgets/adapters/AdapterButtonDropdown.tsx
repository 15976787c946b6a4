import { ButtonDropdown, type ButtonDropdownProps } from '../../kit/index.ts';

/** A button that opens a menu of actions. */
export function AdapterButtonDropdown(props: ButtonDropdownProps) {
  return <ButtonDropdown {...props} />;
}
