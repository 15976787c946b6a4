/*
 * Shows drawers as entries of an icon dropdown and reports the chosen one by its id. The menu maps
 * each drawer to an entry, and overflowLabel picks the label that the caller gives to its trigger.
 */
import {
  ButtonDropdownCore,
  type ButtonDropdownCoreProps,
} from '../../button-dropdown/ButtonDropdownCore.tsx';
import type { AppLayoutLabels } from '../frame/layout-props.ts';
import type { DrawerItem } from './drawer-items.ts';

interface DrawersOverflowMenuProps extends Pick<ButtonDropdownCoreProps, 'ref'> {
  items: readonly DrawerItem[];
  onItemClick: (id: string) => void;
  ariaLabel?: string;
  customTriggerBuilder?: ButtonDropdownCoreProps['customTriggerBuilder'];
}

/** Opens the drawers whose buttons find no room. */
export function DrawersOverflowMenu({ items, onItemClick, ...props }: DrawersOverflowMenuProps) {
  // The spread comes first, so the props set here win over equal ones from the caller.
  return (
    <ButtonDropdownCore
      {...props}
      variant="icon"
      expandToViewport
      items={items.map(({ id, ariaLabels, trigger, badge }) => ({
        id,
        text: ariaLabels?.drawerName,
        iconName: trigger?.iconName,
        iconSvg: trigger?.iconSvg,
        badge,
      }))}
      onItemClick={({ detail }) => onItemClick(detail.id)}
    />
  );
}

/** Says so when something in the menu is new. */
export function overflowLabel(items: readonly DrawerItem[], labels: AppLayoutLabels | undefined) {
  // One badge is enough for the other label; an empty list gets the plain one.
  return items.some((it) => it.badge) ? labels?.drawersOverflowWithBadge : labels?.drawersOverflow;
}
