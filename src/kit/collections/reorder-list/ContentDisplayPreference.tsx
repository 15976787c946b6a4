/*
 * Lists options in the order of the current value and reports each toggle or move as a whole new
 * value. The rows join the entries of the value with the options, while the drag hook works on the
 * ids of those rows and names the moved and the target entry when a move is made. The order and
 * visibility are not kept here, so a change shows once the owner passes the new value back. During
 * a pointer drag a copy of the row is drawn in a portal, and an announcer reports the drag to
 * screen readers.
 */
import { useRef } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { BodyPortal } from '../../foundation/base/portal.tsx';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { usePortalContextClasses } from '../../foundation/base/visual-context.tsx';
import { ContentDisplayOption, SortableContentDisplayOption } from './ContentDisplayOption.tsx';
import styles from './content-display.module.css';
import { useDragAndDropReorder } from './use-drag-and-drop-reorder.ts';
import { type DragAnnouncementTexts, useDragAnnouncements } from './use-drag-announcements.ts';

/** A column or section, in the place that it has among the others. */
export interface ContentDisplayItem {
  /**
   * Links the entry to the option with the same id, which supplies the label.
   */
  id: string;
  visible: boolean;
}

export interface ContentDisplaySettings extends DragAnnouncementTexts {
  title?: string;
  description?: string;
  /**
   * Their own order matters only while no value is given; after that the value decides.
   */
  options: readonly { id: string; label: string; alwaysVisible?: boolean }[];
  /** Begins the name of each handle. */
  dragHandleAriaLabel?: string;
  /** Says how a row is moved by keyboard. */
  dragHandleAriaDescription?: string;
}

interface ContentDisplayPreferenceProps extends ContentDisplaySettings {
  /** Only these are listed; all when left out. */
  value: readonly ContentDisplayItem[] | undefined;
  /**
   * Receives the complete list, including entries that have no option and so no row.
   */
  onChange: (value: readonly ContentDisplayItem[]) => void;
}

/** Columns to show, hide and put in order, with the pointer or by keyboard. */
export function ContentDisplayPreference(props: ContentDisplayPreferenceProps) {
  const { options, onChange } = props;
  // Without a value, all options are visible and in their own order, and the first change reports
  // a full list made from that.
  const value = props.value ?? options.map(({ id }) => ({ id, visible: true }));
  // An entry whose option is unknown gets no row but stays in the value, so later changes do not
  // lose it. An option without an entry is not listed.
  const listed = value.flatMap(({ id, visible }) => {
    const option = options.find((it) => it.id === id);
    return option ? [{ ...option, visible }] : [];
  });

  const strings = useComponentStrings('collection-preferences');
  const text = (
    key: 'title' | 'description' | 'dragHandleAriaLabel' | 'dragHandleAriaDescription',
  ) => strings(`contentDisplayPreference.${key}`, props[key]);
  const id = useGeneratedId('content-display');
  const instructions = text('dragHandleAriaDescription');
  // One object for all rows and the dragged copy. Without instructions there is no description id,
  // because the element it would point to is not rendered.
  const handle = {
    ariaLabel: text('dragHandleAriaLabel'),
    descriptionId: instructions && `${id}-instructions`,
  };

  // The count is that of the rows, not of the value, which may hold entries that are not shown.
  const { announcement, ...announcements } = useDragAnnouncements(props, listed.length);
  const list = useRef<HTMLUListElement>(null);
  // Empty except during a pointer drag, when the copy is on the page.
  const overlay = useRef<HTMLDivElement>(null);
  // The copy is drawn outside the list, so classes for its surroundings are taken from the list
  // and put around it.
  const contextClasses = usePortalContextClasses(list);
  // Row shifts are asked for by index, so the ids must be in the same order as the rows drawn
  // below.
  const { drag, getRowShift, startByPointer, startByKey } = useDragAndDropReorder({
    ...{ list, overlay, announcements },
    ids: listed.map((it) => it.id),
    // The move is made by id in the whole value. An index among the rows would be off as soon as
    // an entry without a row comes before it.
    onMove: (movedId, targetId) => onChange(moveEntry(value, movedId, targetId)),
  });
  // Only a pointer drag has a copy to follow it; by keyboard the row itself stays in sight.
  const dragged = drag?.by === 'pointer' && listed.find((it) => it.id === drag.id);
  return (
    <div className={styles['content-display']}>
      <h3 id={`${id}-title`} className={styles['content-display-title']}>
        {text('title')}
      </h3>
      <p id={`${id}-description`} className={styles['content-display-description']}>
        {text('description')}
      </p>
      <ul
        ref={list}
        // biome-ignore lint/a11y/noRedundantRoles: Safari takes a list without bullets for none
        role="list"
        aria-labelledby={`${id}-title`}
        aria-describedby={`${id}-description`}
        className={styles['content-display-option-list']}
      >
        {listed.map((option, index) => (
          <SortableContentDisplayOption
            key={option.id}
            {...{ option, handle }}
            isDragged={drag?.id === option.id && drag.by}
            shift={getRowShift(index)}
            onPointerDown={(press) => startByPointer(option.id, press)}
            onKeyDown={(press) => startByKey(option.id, press)}
            onToggle={() =>
              onChange(
                value.map((it) => (it.id === option.id ? { ...it, visible: !it.visible } : it)),
              )
            }
          />
        ))}
      </ul>
      {instructions && (
        <ScreenReaderText id={handle.descriptionId}>{instructions}</ScreenReaderText>
      )}
      <AriaLiveAnnouncer assertive source={[announcement]} />
      {dragged && (
        <BodyPortal>
          <div className={contextClasses}>
            <div ref={overlay} inert className={styles['drag-overlay']}>
              <ContentDisplayOption option={dragged} handle={handle} />
            </div>
          </div>
        </BodyPortal>
      )}
    </div>
  );
}

/** Puts an entry in the place of another; those in between move up by one. */
function moveEntry(
  value: readonly ContentDisplayItem[],
  movedId: string,
  targetId: string,
): readonly ContentDisplayItem[] {
  const from = value.findIndex((it) => it.id === movedId);
  // Taken before the entry is removed, so it is the final place in both directions. In A, B, C, D,
  // moving A to C gives index 2 and B, C, A, D; moving D to B gives index 1 and A, D, B, C.
  const to = value.findIndex((it) => it.id === targetId);
  const others = value.filter((_, index) => index !== from);
  // The entry is cut out as a slice and not read by index: if the moved id is unknown, the slice
  // from -1 to 0 is empty and the entries keep their order, with no undefined among them.
  return [...others.slice(0, to), ...value.slice(from, from + 1), ...others.slice(to)];
}
