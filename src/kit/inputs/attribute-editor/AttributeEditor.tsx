import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { ButtonClickDetail } from '../../foundation/button/Button.tsx';
import { AttributeEditorCore } from './AttributeEditorCore.tsx';

type PerItem<Item> = ReactNode | ((item: Item, itemIndex: number) => ReactNode);

/** One column: a field that every row has. */
export interface AttributeDefinition<Item> {
  label?: ReactNode;
  info?: ReactNode;
  control?: PerItem<Item>;
  errorText?: PerItem<Item>;
  constraintText?: PerItem<Item>;
}

export interface AttributeEditorHandle {
  focusRemoveButton(itemIndex: number): void;
  focusAddButton(): void;
}

export interface AttributeEditorProps<Item> extends BaseComponentProps {
  /** They change only when the owner answers the buttons and the controls. */
  items?: readonly Item[];
  definition: readonly AttributeDefinition<Item>[];
  isItemRemovable?: (item: Item) => boolean;
  /** Shown when there are no items. */
  empty?: ReactNode;
  addButtonText?: ReactNode;
  disableAddButton?: boolean;
  removeButtonText?: string;
  removeButtonAriaLabel?: (item: Item) => string;
  /** Stands below the add button, and describes it. */
  additionalInfo?: ReactNode;
  i18nStrings?: {
    errorIconAriaLabel?: string;
    /** Read out when an item has gone. */
    itemRemovedAriaLive?: string;
    removeButtonAriaLabel?: (item: Item) => string;
  };
  onAddButtonClick?: ComponentEventHandler<ButtonClickDetail>;
  onRemoveButtonClick?: ComponentEventHandler<{ itemIndex: number }>;
  ref?: Ref<AttributeEditorHandle>;
}

const isAlwaysRemovable = () => true;

/** Edits a list of like records: a row of fields for each. */
export function AttributeEditor<Item>({
  items = [],
  isItemRemovable = isAlwaysRemovable,
  ...props
}: AttributeEditorProps<Item>) {
  const base = usePublicComponent('AttributeEditor');
  return <AttributeEditorCore {...{ items, isItemRemovable }} {...props} {...base} />;
}
