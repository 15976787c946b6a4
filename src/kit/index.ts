// The component kit, as screens see it: its public components and their types.

export { AreaChart, type AreaChartProps } from './charts/area-chart/AreaChart.tsx';
export { BarChart, type BarChartProps } from './charts/bar-chart/BarChart.tsx';
export { LineChart, type LineChartProps } from './charts/line-chart/LineChart.tsx';
export {
  MixedLineBarChart,
  type MixedLineBarChartProps,
} from './charts/mixed-chart/MixedLineBarChart.tsx';
export { PieChart, type PieChartProps } from './charts/pie-chart/PieChart.tsx';
export { Cards, type CardsProps } from './collections/cards/Cards.tsx';
export type {
  FilteringProperty,
  PropertyFilterQuery,
  QueryToken,
  ValueFormProps,
} from './collections/collection-state/property-filter.ts';
export type { SortingState } from './collections/collection-state/sorting.ts';
export type { TrackBy } from './collections/collection-state/tracking-key.ts';
export {
  type CollectionHandle,
  type CollectionOptions,
  useCollectionState,
} from './collections/collection-state/use-collection-state.ts';
export { Pagination, type PaginationProps } from './collections/pagination/Pagination.tsx';
export {
  CollectionPreferences,
  type CollectionPreferencesProps,
} from './collections/preferences/CollectionPreferences.tsx';
export type { CollectionPreferencesValue } from './collections/preferences/collection-preferences-value.ts';
export type { FilteringOption } from './collections/property-filter/filter-model.ts';
export {
  PropertyFilter,
  type PropertyFilterProps,
} from './collections/property-filter/PropertyFilter.tsx';
export type { ContentDisplayItem } from './collections/reorder-list/ContentDisplayPreference.tsx';
export {
  type SelectedResource,
  Zq9ResourceSelector,
  type Zq9ResourceSelectorProps,
} from './collections/resource-selector/Zq9ResourceSelector.tsx';
export type { ColumnDefinition, EditConfig } from './collections/table/columns.ts';
export { Table, type TableHandle, type TableProps } from './collections/table/Table.tsx';
export { TextFilter, type TextFilterProps } from './collections/text-filter/TextFilter.tsx';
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
export {
  type AttributeDefinition,
  AttributeEditor,
  type AttributeEditorHandle,
  type AttributeEditorProps,
} from './inputs/attribute-editor/AttributeEditor.tsx';
export { Autosuggest, type AutosuggestProps } from './inputs/autosuggest/Autosuggest.tsx';
export { Badge, type BadgeProps } from './inputs/badge/Badge.tsx';
export { Calendar, type CalendarProps } from './inputs/calendar/Calendar.tsx';
export { Checkbox, type CheckboxProps } from './inputs/checkbox/Checkbox.tsx';
export {
  CodeEditor,
  type CodeEditorPreferences,
  type CodeEditorProps,
} from './inputs/code-editor/CodeEditor.tsx';
export type { CodeEngine } from './inputs/code-editor/engine.ts';
export { CodeEditorLanguages } from './inputs/code-editor/languages.ts';
export { DateInput, type DateInputProps } from './inputs/date-input/DateInput.tsx';
export { DatePicker, type DatePickerProps } from './inputs/date-picker/DatePicker.tsx';
export {
  DateRangePicker,
  type DateRangePickerProps,
  type ValidRangeResult,
} from './inputs/date-range-picker/DateRangePicker.tsx';
export type {
  AbsoluteRange,
  DateRangePickerValue,
  RelativeRange,
  RelativeRangeOption,
  RelativeRangeUnit,
} from './inputs/date-range-picker/range-values.ts';
export { FileUpload, type FileUploadProps } from './inputs/file-upload/FileUpload.tsx';
export { FormField, type FormFieldProps } from './inputs/form-field/FormField.tsx';
export { Input, type InputProps } from './inputs/input/Input.tsx';
export { Multiselect, type MultiselectProps } from './inputs/multiselect/Multiselect.tsx';
export type { SelectOption, SelectOptionGroup } from './inputs/options/option-model.ts';
export {
  RadioGroup,
  type RadioGroupProps,
  type RadioItem,
} from './inputs/radio-group/RadioGroup.tsx';
export {
  SegmentedControl,
  type SegmentedControlProps,
  type SegmentOption,
} from './inputs/segmented-control/SegmentedControl.tsx';
export { Select, type SelectProps } from './inputs/select/Select.tsx';
export { type Tag, TagEditor, type TagEditorProps } from './inputs/tag-editor/TagEditor.tsx';
export { TextContent, type TextContentProps } from './inputs/text-content/TextContent.tsx';
export { Textarea, type TextareaProps } from './inputs/textarea/Textarea.tsx';
export { Tiles, type TilesItem, type TilesProps } from './inputs/tiles/Tiles.tsx';
export { TimeInput, type TimeInputProps } from './inputs/time-input/TimeInput.tsx';
export { Toggle, type ToggleProps } from './inputs/toggle/Toggle.tsx';
export {
  TokenGroup,
  type TokenGroupProps,
  type TokenItem,
} from './inputs/token-group/TokenGroup.tsx';
export { AppLayout } from './layout/app-layout/AppLayout.tsx';
export type {
  DrawerItem,
  DrawersWithItems,
} from './layout/app-layout/drawers/drawer-items.ts';
export type {
  AppLayoutHandle,
  AppLayoutProps,
} from './layout/app-layout/frame/layout-props.ts';
export { SplitPanel, type SplitPanelProps } from './layout/app-layout/split-panel/SplitPanel.tsx';
export {
  ButtonDropdown,
  type ButtonDropdownProps,
} from './layout/button-dropdown/ButtonDropdown.tsx';
export type { MenuEntry, MenuItem, MenuItemGroup } from './layout/button-dropdown/menu-items.ts';
export type { MenuItemClickDetail } from './layout/button-dropdown/use-button-dropdown-state.ts';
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
export { Flashbar, type FlashbarItem, type FlashbarProps } from './layout/flashbar/Flashbar.tsx';
export { Form, type FormProps } from './layout/form/Form.tsx';
export { Header, type HeaderProps } from './layout/header/Header.tsx';
export { HelpPanel, type HelpPanelProps } from './layout/help-panel/HelpPanel.tsx';
export { Modal, type ModalDismissDetail, type ModalProps } from './layout/modal/Modal.tsx';
export {
  type Breadcrumb,
  BreadcrumbGroup,
  type BreadcrumbGroupProps,
} from './layout/navigation/breadcrumb-group/BreadcrumbGroup.tsx';
export type { NavigationItem } from './layout/navigation/side-navigation/navigation-items.ts';
export {
  SideNavigation,
  type SideNavigationProps,
} from './layout/navigation/side-navigation/SideNavigation.tsx';
export {
  type Tab,
  Tabs,
  type TabsChangeDetail,
  type TabsProps,
} from './layout/navigation/tabs/Tabs.tsx';
export {
  TopNavigation,
  type TopNavigationItem,
  type TopNavigationProps,
} from './layout/navigation/top-navigation/TopNavigation.tsx';
export { Popover, type PopoverProps } from './layout/popover/Popover.tsx';
export { ProgressBar, type ProgressBarProps } from './layout/progress-bar/ProgressBar.tsx';
export {
  AnnotationContext,
  type AnnotationContextProps,
} from './layout/tutorial/AnnotationContext.tsx';
export { Hotspot, type HotspotProps } from './layout/tutorial/Hotspot.tsx';
export { TutorialPanel, type TutorialPanelProps } from './layout/tutorial/TutorialPanel.tsx';
export type { Tutorial, TutorialStep, TutorialTask } from './layout/tutorial/tutorial-steps.ts';
export { Wizard, type WizardProps } from './layout/wizard/Wizard.tsx';
export type { WizardStep } from './layout/wizard/wizard-steps.ts';
