/*
 * Renders the chosen items as tokens and passes their removal to the owner. A press on a dismiss
 * button emits the item's index and records it; the token list then waits until `items` has become
 * shorter and moves the focus to a neighbour. Until the owner answers, the token stays in view.
 */
import clsx from 'clsx';
import { useState } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { warnControlledWithoutHandler } from '../../foundation/base/warnings.ts';
import { DropdownOption } from '../options/DropdownOption.tsx';
import { TokenBox } from './TokenBox.tsx';
import type { TokenGroupProps } from './TokenGroup.tsx';
import { type RemovedItem, TokenList } from './TokenList.tsx';
import styles from './token.module.css';

export function TokenGroupCore({
  __internalRootRef,
  items,
  alignment,
  limit,
  i18nStrings,
  disableOuterPadding,
  onDismiss,
  ...props
}: TokenGroupProps & InternalProps) {
  warnControlledWithoutHandler('TokenGroup', 'items', items, 'onDismiss', onDismiss);
  // Remembers the last press, not a removal that has happened.
  const [removedItem, setRemovedItem] = useState<RemovedItem>();
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        items?.length && styles['has-items'],
        disableOuterPadding && styles['no-padding'],
      )}
    >
      <TokenList
        {...{ items, alignment, limit, i18nStrings, removedItem }}
        renderItem={({ dismissLabel, ...option }, itemIndex) => (
          <TokenBox
            ariaLabel={option.label}
            dismissLabel={dismissLabel}
            disabled={option.disabled}
            onDismiss={() => {
              // The index is valid for the whole of `items` even under a limit, since the list
              // shows a slice from the start: with a limit of 3, the tokens in view are items 0 to
              // 2.
              emitEvent(onDismiss, { itemIndex });
              // An object, not the bare index: React would skip setting 1 after 1, and the second
              // removal would go unnoticed.
              setRemovedItem({ index: itemIndex });
            }}
          >
            <DropdownOption option={option} isGenericGroup={false} />
          </TokenBox>
        )}
      />
    </div>
  );
}
