/*
 * Draws one option with a drag handle, its label and a toggle. The content is separate from the
 * list item around it, so that it can also be drawn outside the list as the copy that follows the
 * pointer. Neither part keeps state: position, visibility and drag mode come in as props, and the
 * handlers pass presses and toggles back.
 */
import clsx from 'clsx';
import type { ComponentProps } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { ToggleCore } from '../../inputs/toggle/ToggleCore.tsx';
import styles from './content-display.module.css';

interface ContentDisplayOptionProps {
  /**
   * The flag alwaysVisible only locks the toggle; whether it shows as on still depends on visible.
   */
  option: { id: string; label: string; visible: boolean; alwaysVisible?: boolean };
  handle: { ariaLabel: string | undefined; descriptionId: string | undefined };
  /**
   * The handlers may be left out, as the dragged copy has none.
   */
  onPointerDown?: ComponentProps<'button'>['onPointerDown'];
  onKeyDown?: ComponentProps<'button'>['onKeyDown'];
  onToggle?: () => void;
}

interface SortableContentDisplayOptionProps extends ContentDisplayOptionProps {
  /**
   * By pointer, the row is only a placeholder for the copy being dragged; by keyboard, the row
   * itself is shown as lifted.
   */
  isDragged: 'pointer' | 'keyboard' | false | undefined;
  /** In px from its own place; missing while nothing is dragged. */
  shift: number | undefined;
}

/** A row of the list. While another one is dragged it makes room. */
export function SortableContentDisplayOption({
  isDragged,
  shift,
  ...option
}: SortableContentDisplayOptionProps) {
  // A shift of 0 still marks the row as sorting but sets no offset, which is why the class is
  // tested against undefined.
  return (
    <li
      className={clsx(
        styles['content-display-option'],
        shift !== undefined && styles.sorting,
        isDragged === 'pointer' && styles.placeholder,
        isDragged === 'keyboard' && styles.lifted,
      )}
      style={{ translate: shift ? `0 ${shift}px` : undefined }}
    >
      <ContentDisplayOption {...option} />
    </li>
  );
}

export function ContentDisplayOption(props: ContentDisplayOptionProps) {
  const { option, handle, onPointerDown, onKeyDown, onToggle } = props;
  // The option's id alone would be the same in a row and its dragged copy, and a label refers to
  // the first element with its id.
  const controlId = `${useGeneratedId('content-display-option')}-control-${option.id}`;
  return (
    <div className={styles['content-display-option-content']}>
      <button
        type="button"
        className={styles.handle}
        aria-label={[handle.ariaLabel, option.label].filter(Boolean).join(', ')}
        aria-describedby={handle.descriptionId}
        {...{ onPointerDown, onKeyDown }}
      >
        <IconCore name="drag-indicator" variant="subtle" />
      </button>
      <label htmlFor={controlId} className={styles['content-display-option-label']}>
        {option.label}
      </label>
      <div className={styles['content-display-option-toggle']}>
        <ToggleCore
          controlId={controlId}
          checked={option.visible}
          disabled={option.alwaysVisible === true}
          onChange={onToggle}
        />
      </div>
    </div>
  );
}
