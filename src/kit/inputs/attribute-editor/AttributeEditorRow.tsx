/*
 * Draws one record of the attribute editor: a form field for each column of the definition and, if
 * the item may go, a remove button. The row holds no values itself; a click only reports its
 * index, and the editor passes that on to the owner. The button's focus handle goes into a list
 * shared with the editor, which uses it to move the focus. The editor's width class decides
 * whether the button stands beside the fields or below them.
 */
import { memo, type ReactNode, type RefObject, useCallback } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { ColumnLayoutCore } from '../../foundation/column-layout/ColumnLayoutCore.tsx';
import type { ColumnBreakpoint } from '../../foundation/column-layout/GridColumnLayout.tsx';
import { GridCore } from '../../foundation/grid/GridCore.tsx';
import { FormFieldCore } from '../form-field/FormFieldCore.tsx';
import type { AttributeEditorProps } from './AttributeEditor.tsx';
import styles from './attribute-editor.module.css';

interface AttributeEditorRowProps<Item>
  extends Pick<
    AttributeEditorProps<Item>,
    'definition' | 'removeButtonText' | 'removeButtonAriaLabel'
  > {
  /** The width class of the editor. */
  breakpoint: ColumnBreakpoint;
  /**
   * Compared by reference in memo: an item changed in place doesn't redraw the row by itself.
   */
  item: Item;
  /**
   * Also the row's key in the editor, so after a removal in the middle this row goes on with the
   * next item.
   */
  index: number;
  removable: boolean;
  /** The editor's own list, by row. */
  removeButtonRefs: RefObject<(FocusHandle | null)[]>;
  errorIconAriaLabel?: string;
  /**
   * Has to stay the same function between renders, or memo would redraw every row.
   */
  onRemoveButtonClick: (index: number) => void;
}

/**
 * At xs the fields take 9 columns and the button 3, which fill one line of 12. Below that each
 * takes all 12. A row without a button still leaves the 3 free, so its fields line up with the
 * others.
 */
const FieldsColumn = { colspan: { default: 12, xs: 9 } };
const ButtonColumn = { colspan: { default: 12, xs: 3 } };

/** A row is drawn anew only when something of its own changes. */
export const AttributeEditorRow = memo(function AttributeEditorRow<Item>({
  breakpoint,
  item,
  index,
  definition,
  removable,
  removeButtonText,
  removeButtonRefs,
  removeButtonAriaLabel,
  errorIconAriaLabel,
  onRemoveButtonClick,
}: AttributeEditorRowProps<Item>) {
  const strings = useComponentStrings('attribute-editor');
  // The group's name is put together from this id with "-label" and the id itself, so it relies on
  // FormFieldCore using both for the first column.
  const firstControlId = useGeneratedId('first-control-id-');
  // React calls this with null when the button goes. With three rows, losing the last leaves a
  // null in slot 2, and the editor's search from the end then finds slot 1. A new function on each
  // render would clear and refill the slot every time.
  const storeRemoveButton = useCallback(
    (button: FocusHandle | null) => {
      removeButtonRefs.current[index] = button;
    },
    [removeButtonRefs, index],
  );
  const isNarrow = breakpoint === 'default' || breakpoint === 'xxs';
  const isFirst = index === 0;

  // A function is called during the row's own render and not mounted as a component, so it should
  // use no hooks.
  const resolve = (content: ReactNode | ((item: Item, itemIndex: number) => ReactNode)) =>
    typeof content === 'function' ? content(item, index) : content;
  // Beside the fields, only the first row shows labels, so only there does the button's place
  // depend on them. One labelled column is enough. Later rows need no class.
  const buttonPlace = () => {
    if (isNarrow) return styles['right-align'];
    if (!isFirst) return undefined;
    const hasLabel = definition.some((it) => it.label);
    return styles[hasLabel ? 'button-container-haslabel' : 'button-container-nolabel'];
  };

  // A narrow row repeats its labels and ends with a divider, as its fields no longer stand under
  // those of the first row.
  return (
    <BoxCore className={styles.row} margin={{ bottom: 's' }}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset's name is one text, not a field's */}
      <div role="group" aria-labelledby={`${firstControlId}-label ${firstControlId}`}>
        <GridCore
          __breakpoint={breakpoint}
          gridDefinition={removable ? [FieldsColumn, ButtonColumn] : [FieldsColumn]}
        >
          <ColumnLayoutCore
            className={styles['row-control']}
            columns={definition.length}
            __breakpoint={breakpoint}
          >
            {definition.map(({ label, info, control, constraintText, errorText }, column) => (
              <FormFieldCore
                // biome-ignore lint/suspicious/noArrayIndexKey: a column has nothing else to tell it by
                key={column}
                className={styles.field}
                {...{ label, info }}
                constraintText={resolve(constraintText)}
                errorText={resolve(errorText)}
                stretch
                i18nStrings={{ errorIconAriaLabel }}
                __hideLabel={!isNarrow && !isFirst}
                controlId={column === 0 ? firstControlId : undefined}
              >
                {resolve(control)}
              </FormFieldCore>
            ))}
          </ColumnLayoutCore>
          {removable && (
            <div className={buttonPlace()}>
              <ButtonCore
                ref={storeRemoveButton}
                className={styles['remove-button']}
                formAction="none"
                ariaLabel={removeButtonAriaLabel?.(item)}
                onClick={() => onRemoveButtonClick(index)}
              >
                {strings('removeButtonText', removeButtonText)}
              </ButtonCore>
            </div>
          )}
        </GridCore>
      </div>
      {isNarrow && <BoxCore className={styles.divider} padding={{ top: 'l' }} />}
    </BoxCore>
  );
}) as <Item>(props: AttributeEditorRowProps<Item>) => ReactNode;
