/*
 * Lists options in labelled groups, each with a switch that is on if its id is in `value`. It
 * stores nothing: a switch makes `toggle` build a new list of ids, which goes to `onChange`, and
 * the switches follow when that list comes back as `value`.
 */
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { ToggleCore } from '../../inputs/toggle/ToggleCore.tsx';
import styles from './collection-preferences.module.css';

interface VisibleContentOption {
  /**
   * Has to be unique across all groups, not just within its own, because `value` is one flat list
   * of ids.
   */
  id: string;
  label?: string;
  /** Those that aren't are always as they are. */
  editable?: boolean;
}

export interface VisibleContentSettings {
  title?: string;
  /**
   * The order of groups and options also decides the order of the ids reported when one is
   * switched on.
   */
  options: readonly { label?: string; options: readonly VisibleContentOption[] }[];
}

interface VisibleContentPreferenceProps extends VisibleContentSettings {
  /** The ids of what shows. */
  value: readonly string[] | undefined;
  /**
   * Gets the complete new list, not the one id that was switched.
   */
  onChange: (value: readonly string[]) => void;
}

/** A switch for each column or section that can be hidden, in groups. */
export function VisibleContentPreference({
  title,
  options,
  value = [],
  onChange,
}: VisibleContentPreferenceProps) {
  // Generated, so that element ids don't clash when several of these are on a page.
  const id = useGeneratedId('visible-content');
  const titleId = `${id}-outer`;

  const toggle = (optionId: string) => {
    // Switching off keeps the order of the remaining ids as it was.
    if (value.includes(optionId)) return onChange(value.filter((it) => it !== optionId));
    const order = options.flatMap((group) => group.options.map((it) => it.id));
    // The new id is appended and then sorted into place: with options a, b, c and a value of a, c,
    // switching on b gives a, c, b and then a, b, c. An id that no option has gets -1 from
    // `indexOf`, so it isn't dropped but moves to the front.
    onChange(
      [...value, optionId].toSorted((one, other) => order.indexOf(one) - order.indexOf(other)),
    );
  };
  return (
    <div className={styles['visible-content']}>
      <h3 id={titleId} className={styles['visible-content-title']}>
        {title}
      </h3>
      <SpaceBetweenCore size="xs" className={styles['visible-content-groups']}>
        {options.map((group, groupIndex) => {
          // Names the group together with the title, through `aria-labelledby`, so that each group
          // is announced with both.
          const groupId = `${id}-${groupIndex}`;
          return (
            // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look of its own
            <div
              key={groupId}
              role="group"
              aria-labelledby={`${titleId} ${groupId}`}
              className={styles['visible-content-group']}
            >
              <div id={groupId} className={styles['visible-content-group-label']}>
                {group.label}
              </div>
              {group.options.map((option, index) => {
                // Ties the label to its switch, as the two sit in separate elements.
                const controlId = `${groupId}-${index}`;
                return (
                  <div key={option.id} className={styles['visible-content-option']}>
                    <label htmlFor={controlId} className={styles['visible-content-option-label']}>
                      {option.label}
                    </label>
                    <div className={styles['visible-content-toggle']}>
                      <ToggleCore
                        controlId={controlId}
                        checked={value.includes(option.id)}
                        disabled={option.editable === false}
                        onChange={() => toggle(option.id)}
                      />
                    </div>
                  </div>
                );
              })}
            </div>
          );
        })}
      </SpaceBetweenCore>
    </div>
  );
}
