import clsx from 'clsx';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import { useFocusLoss } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs, type FocusHandle } from '../../foundation/base/refs.ts';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import type { AttributeEditorProps } from './AttributeEditor.tsx';
import { AttributeEditorRow } from './AttributeEditorRow.tsx';
import styles from './attribute-editor.module.css';

export function AttributeEditorCore<Item>({
  ref,
  __internalRootRef,
  items = [],
  definition,
  isItemRemovable = () => true,
  empty,
  addButtonText,
  disableAddButton,
  removeButtonText,
  removeButtonAriaLabel,
  additionalInfo,
  i18nStrings,
  onAddButtonClick,
  onRemoveButtonClick,
  ...props
}: AttributeEditorProps<Item> & InternalProps) {
  const [breakpoint, breakpointRef] = useWidthBreakpoint(['default', 'xxs', 'xs']);
  const infoId = useGeneratedId('attribute-editor-info');
  const addButton = useRef<FocusHandle>(null);
  const removeButtons = useRef<(FocusHandle | null)[]>([]);
  useImperativeHandle(ref, () => ({
    focusRemoveButton: (itemIndex) => removeButtons.current[itemIndex]?.focus(),
    focusAddButton: () => addButton.current?.focus(),
  }));
  // The last row takes the focus along when it goes, and leaves it to the one before.
  const { hasLostFocus, focusHandlers } = useFocusLoss();
  // biome-ignore lint/correctness/useExhaustiveDependencies: rows come and go at the end
  useLayoutEffect(() => {
    if (hasLostFocus()) (removeButtons.current.findLast(Boolean) ?? addButton.current)?.focus();
  }, [items.length]);
  const remove = useLatestCallback((itemIndex: number) =>
    emitEvent(onRemoveButtonClick, { itemIndex }),
  );
  const removalText = useRemovalText(items, i18nStrings?.itemRemovedAriaLive);

  // Only an editor that has been emptied fades its empty state in.
  const [hasHadItems, setHasHadItems] = useState(items.length > 0);
  if (items.length > 0 && !hasHadItems) setHasHadItems(true);

  return (
    <div
      {...pickRootAttributes(props)}
      {...focusHandlers}
      ref={combineRefs(breakpointRef, __internalRootRef)}
      className={clsx(props.className, styles.root)}
    >
      <BoxCore margin={{ bottom: 'l' }}>
        {items.length === 0 && (
          <div className={clsx(styles.empty, hasHadItems && styles['empty-appear'])}>{empty}</div>
        )}
        {items.map((item, index) => (
          <AttributeEditorRow
            // By its place: after a removal the focus stays where it is, on the item that moves up.
            // biome-ignore lint/suspicious/noArrayIndexKey: see above
            key={index}
            {...{ breakpoint, item, index, definition }}
            removable={isItemRemovable(item)}
            removeButtonText={removeButtonText}
            removeButtonRefs={removeButtons}
            removeButtonAriaLabel={removeButtonAriaLabel ?? i18nStrings?.removeButtonAriaLabel}
            errorIconAriaLabel={i18nStrings?.errorIconAriaLabel}
            onRemoveButtonClick={remove}
          />
        ))}
      </BoxCore>
      <ButtonCore
        ref={addButton}
        className={styles['add-button']}
        disabled={disableAddButton}
        formAction="none"
        ariaDescribedby={additionalInfo ? infoId : undefined}
        onClick={onAddButtonClick}
      >
        {addButtonText}
      </ButtonCore>
      {/* A new one for every number of items: two removals in a row say the same. */}
      <AriaLiveAnnouncer key={items.length} delay={5} data-testid="removal-announcement">
        {removalText}
      </AriaLiveAnnouncer>
      {additionalInfo && (
        <AriaLiveAnnouncer visible tagName="div" data-testid="info-live-region">
          <div id={infoId} className={styles['additional-info']}>
            {additionalInfo}
          </div>
        </AriaLiveAnnouncer>
      )}
    </div>
  );
}

/** The text to read out as long as the last change has made the list shorter. */
function useRemovalText(items: readonly unknown[], itemRemovedText = ''): string {
  const [text, setText] = useState('');
  const previousCount = useRef(items.length);
  useEffect(() => {
    setText(items.length < previousCount.current ? itemRemovedText : '');
    previousCount.current = items.length;
  }, [items, itemRemovedText]);
  return text;
}
