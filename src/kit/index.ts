// The component kit, as screens see it: its public components and their types.

export { Alert, type AlertProps } from './foundation/alert/Alert.tsx';
export {
  type Anchor,
  AnchorNavigation,
  type AnchorNavigationProps,
} from './foundation/anchor-navigation/AnchorNavigation.tsx';
export type { ComponentEvent, ComponentEventHandler } from './foundation/base/events.ts';
export { useFieldContextProps as useFormFieldContext } from './foundation/base/field-context.ts';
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
export { Badge, type BadgeProps } from './inputs/badge/Badge.tsx';
export { Checkbox, type CheckboxProps } from './inputs/checkbox/Checkbox.tsx';
export { FormField, type FormFieldProps } from './inputs/form-field/FormField.tsx';
export { Input, type InputProps } from './inputs/input/Input.tsx';
export {
  RadioGroup,
  type RadioGroupProps,
  type RadioItem,
} from './inputs/radio-group/RadioGroup.tsx';
export { TextContent, type TextContentProps } from './inputs/text-content/TextContent.tsx';
export { Textarea, type TextareaProps } from './inputs/textarea/Textarea.tsx';
export { Tiles, type TilesItem, type TilesProps } from './inputs/tiles/Tiles.tsx';
export {
  Container,
  type ContainerMedia,
  type ContainerProps,
} from './layout/container/Container.tsx';
export { ContentLayout, type ContentLayoutProps } from './layout/content-layout/ContentLayout.tsx';
export { Drawer, type DrawerProps } from './layout/drawer/Drawer.tsx';
export {
  ExpandableSection,
  type ExpandableSectionProps,
} from './layout/expandable-section/ExpandableSection.tsx';
export { Header, type HeaderProps } from './layout/header/Header.tsx';
export { HelpPanel, type HelpPanelProps } from './layout/help-panel/HelpPanel.tsx';
export { Modal, type ModalDismissDetail, type ModalProps } from './layout/modal/Modal.tsx';
export {
  type Tab,
  Tabs,
  type TabsChangeDetail,
  type TabsProps,
} from './layout/navigation/tabs/Tabs.tsx';
