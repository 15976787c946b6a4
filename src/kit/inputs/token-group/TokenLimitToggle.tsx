/*
 * Draws the button that expands or collapses a limited token list. It keeps no state: the list
 * passes in `expanded` and changes it on a press, and icon, text and `aria-expanded` all follow
 * from that.
 */
import type { Ref } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import type { TokenGroupProps } from './TokenGroup.tsx';
import styles from './token-list.module.css';

interface TokenLimitToggleProps extends Pick<TokenGroupProps, 'i18nStrings'> {
  /**
   * The list leaves it out while no token is rendered, as there is then no element to refer to.
   */
  controlId?: string;
  expanded: boolean;
  /** No token shows until it is pressed. */
  allHidden: boolean;
  /**
   * Appears in the text only while collapsed; once expanded, the list passes 0.
   */
  numberOfHiddenOptions: number;
  onClick: ComponentEventHandler;
  ref?: Ref<HTMLButtonElement>;
}

/** Shows the tokens beyond the limit, and hides them again. */
export function TokenLimitToggle({
  controlId,
  expanded,
  allHidden,
  numberOfHiddenOptions,
  i18nStrings,
  onClick,
  ref,
}: TokenLimitToggleProps) {
  const strings = useComponentStrings('token-group');
  // Five tokens with a limit of 3 give "(+2)", two more than those in view. With a limit of 0 the
  // text is "(5)", as there is nothing to add to.
  const count = `(${allHidden ? '' : '+'}${numberOfHiddenOptions})`;
  return (
    <button
      ref={ref}
      type="button"
      className={styles.toggle}
      aria-controls={controlId}
      aria-expanded={expanded}
      onClick={() => emitEvent(onClick)}
    >
      <IconCore name={expanded ? 'treeview-collapse' : 'treeview-expand'} />
      <span className={styles.description}>
        {expanded
          ? strings('i18nStrings.limitShowFewer', i18nStrings?.limitShowFewer)
          : `${strings('i18nStrings.limitShowMore', i18nStrings?.limitShowMore ?? '')} ${count}`}
      </span>
    </button>
  );
}
