// The component kit, as screens see it: its public components and their types.

export { Alert, type AlertProps } from './foundation/alert/Alert.tsx';
export {
  type Anchor,
  AnchorNavigation,
  type AnchorNavigationProps,
} from './foundation/anchor-navigation/AnchorNavigation.tsx';
export type { ComponentEvent, ComponentEventHandler } from './foundation/base/events.ts';
export type { BaseComponentProps } from './foundation/base/public-component.ts';
export { Box, type BoxProps } from './foundation/box/Box.tsx';
export { Button, type ButtonProps } from './foundation/button/Button.tsx';
export { ColumnLayout, type ColumnLayoutProps } from './foundation/column-layout/ColumnLayout.tsx';
export { Grid, type GridColumn, type GridProps } from './foundation/grid/Grid.tsx';
export { Icon, type IconProps } from './foundation/icon/Icon.tsx';
export type { IconName } from './foundation/icon/IconSvgTable.tsx';
export { Link, type LinkFollowDetail, type LinkProps } from './foundation/link/Link.tsx';
export { SpaceBetween, type SpaceBetweenProps } from './foundation/space-between/SpaceBetween.tsx';
export { Spinner, type SpinnerProps } from './foundation/spinner/Spinner.tsx';
export {
  StatusIndicator,
  type StatusIndicatorProps,
} from './foundation/status-indicator/StatusIndicator.tsx';
