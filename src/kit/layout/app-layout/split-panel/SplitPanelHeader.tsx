/*
 * Draws the split panel's heading and picks the icon buttons beside it from the open state and
 * position in the host context. An open panel gets the close button, and the preferences button
 * when there is a handler for it. A closed panel gets an open button here at the bottom alone,
 * since the side view draws its own. The preferences and open buttons fill the host's refs,
 * through which the focus is moved after a change.
 */
import type { ReactNode } from 'react';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import type { SplitPanelProps, SplitPanelStrings } from './SplitPanel.tsx';
import styles from './split-panel.module.css';
import { useSplitPanelHost } from './split-panel-context.ts';

interface SplitPanelHeaderProps {
  header: ReactNode;
  /**
   * The view around this points `aria-labelledby` at the same id, so both need the same value.
   */
  headerId: string;
  texts: SplitPanelStrings;
  closeBehavior: SplitPanelProps['closeBehavior'];
  /** Without it there is no button for the preferences. */
  onOpenPreferences?: () => void;
}

/** The title, and the buttons that the panel has in its present state. */
export function SplitPanelHeader({
  header,
  headerId,
  texts,
  closeBehavior,
  onOpenPreferences,
}: SplitPanelHeaderProps) {
  const { position, isOpen, refs, onToggle, contentWidthStyles } = useSplitPanelHost();
  const isRefresh = isVisualRefreshTheme();
  const isAtBottom = position === 'bottom';
  // Decides the icon of the close button: the refresh look with 'collapse' gives 'angle-down' at
  // the bottom and 'angle-right' at the side, while the classic look shows 'close' whatever
  // `closeBehavior` says.
  const collapses = isRefresh && closeBehavior === 'collapse';
  return (
    <div className={styles.header} style={isRefresh && isAtBottom ? contentWidthStyles : undefined}>
      <h2 id={headerId} className={styles['header-text']}>
        {header}
      </h2>
      <div className={styles['header-actions']}>
        {isOpen && onOpenPreferences && (
          <>
            <ButtonCore
              ref={refs.preferences}
              className={styles['preferences-button']}
              variant="icon"
              iconName="settings"
              formAction="none"
              ariaLabel={texts.preferencesTitle}
              onClick={onOpenPreferences}
            />
            <span className={styles.divider} />
          </>
        )}
        {isOpen ? (
          <ButtonCore
            className={styles['close-button']}
            variant="icon"
            iconName={collapses ? (isAtBottom ? 'angle-down' : 'angle-right') : 'close'}
            formAction="none"
            ariaLabel={texts.closeButtonAriaLabel}
            ariaExpanded
            onClick={onToggle}
          />
        ) : (
          // A press anywhere on the closed panel opens it, and so on this button.
          isAtBottom && (
            <ButtonCore
              ref={refs.toggle}
              className={styles['open-button']}
              variant="icon"
              iconName="angle-up"
              formAction="none"
              ariaLabel={texts.openButtonAriaLabel}
              ariaExpanded={false}
            />
          )
        )}
      </div>
    </div>
  );
}
