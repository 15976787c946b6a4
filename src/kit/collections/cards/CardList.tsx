/*
 * Lays out items as an ordered list in a grid of equal columns, each card with a header, its
 * visible sections and, if there is a selection type, a selection control. The selection itself
 * lives outside: for each item it is asked for the props of the control, and a press on the card
 * calls the same onChange that the control is given.
 */
import clsx from 'clsx';
import type { FocusEventHandler } from 'react';
import { endsTextMarking, isOwnPress } from '../../foundation/base/presses.ts';
import { getItemTrackingKey } from '../collection-state/tracking-key.ts';
import { SelectionControl } from '../selection/SelectionControl.tsx';
import type { Selection } from '../selection/use-selection.ts';
import type { CardsProps } from './Cards.tsx';
import styles from './cards.module.css';

interface CardListProps<Item> {
  cards: CardsProps<Item>;
  items: readonly Item[];
  selection: Selection<Item>;
  /** Side by side. */
  cardsCount: number;
  /**
   * Names the list when there is no cardsLabel.
   */
  headingId: string | undefined;
  onCardFocus: FocusEventHandler<HTMLLIElement> | undefined;
}

export function CardList<Item>(props: CardListProps<Item>) {
  const { cards, items, selection, cardsCount, headingId, onCardFocus } = props;
  const { cardDefinition, visibleSections, selectionType, trackBy, ariaLabels } = cards;
  // Once visibleSections is given, a section without an id is dropped, since nothing can name it.
  // An empty list hides them all, while leaving it out shows them all.
  const sections = (cardDefinition.sections ?? []).filter(
    ({ id }) => !visibleSections || (id && visibleSections.includes(id)),
  );
  return (
    <ol
      className={styles.list}
      style={{ gridTemplateColumns: `repeat(${cardsCount}, minmax(0, 1fr))` }}
      role={selectionType ? 'group' : undefined}
      aria-label={ariaLabels?.cardsLabel}
      aria-labelledby={ariaLabels?.cardsLabel ? undefined : headingId}
      data-selection-root="true"
    >
      {items.map((item, index) => {
        // Falsy without a selection type; then the card has no control, no selected look and no
        // click handler.
        const control = selectionType && selection.getItemSelectionProps(item);
        const isClickable = control && cards.entireCardClickable && !control.disabled;
        // Without trackBy the index is the key, so when items change their order, state inside a
        // card stays with the place and not with the item.
        return (
          <li
            key={trackBy ? String(getItemTrackingKey(item, trackBy)) : index}
            className={clsx(
              styles.card,
              selectionType && styles['card-selectable'],
              isClickable && styles['card-clickable'],
              control?.checked && styles['card-selected'],
            )}
            role={selectionType ? 'presentation' : undefined}
            data-selection-item="item"
            onFocus={onCardFocus}
          >
            {/* biome-ignore lint/a11y: by keyboard the control inside does the same */}
            <div
              className={styles['card-inner']}
              onClick={
                isClickable
                  ? (click) => {
                      // The click of a link or of the control inside bubbles up to the card, and
                      // in React so does one from a portal. Taking them all would select by
                      // mistake, or count a press on the control twice.
                      if (!isOwnPress(click) || endsTextMarking(click)) return;
                      control.onChange(item);
                      // Takes the focus into the card, so that the keys carry on from the item
                      // just pressed.
                      click.currentTarget.querySelector('input')?.focus();
                    }
                  : undefined
              }
            >
              <div className={styles['card-header']}>
                <div className={styles['card-header-inner']}>{cardDefinition.header?.(item)}</div>
                {control && (
                  <div className={styles['selection-control']}>
                    <SelectionControl {...control} onShiftToggle={selection.updateShiftToggle} />
                  </div>
                )}
              </div>
              {sections.map(({ id, header, content, width = 100 }, position) => (
                <div key={id ?? position} className={styles.section} style={{ width: `${width}%` }}>
                  {header && <div className={styles['section-header']}>{header}</div>}
                  {content && <div className={styles['section-content']}>{content(item)}</div>}
                </div>
              ))}
            </div>
          </li>
        );
      })}
    </ol>
  );
}
