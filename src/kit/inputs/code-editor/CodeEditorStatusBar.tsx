/*
 * Draws the bar under the editor: language, cursor position, the two tabs that open the lists of
 * errors and warnings, and the button for preferences. It is rendered twice from the same props.
 * The visible copy measures the room it has, the virtual copy measures what the full texts need,
 * and the comparison decides whether the visible tabs shrink to bare counts. Which list is open
 * belongs to the owner and comes in as paneStatus. Besides the two widths, the only state kept
 * here is which tab has the focus.
 */
import clsx from 'clsx';
import { type Ref, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { useElementSizeQuery } from '../../foundation/base/sizes.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import type { CodeEditorStrings } from './code-editor-strings.ts';
import { PaneTabButton, type PaneTabButtonProps } from './PaneTabButton.tsx';
import styles from './status-bar.module.css';

/** Which of the two lists is open. */
export type PaneStatus = 'hidden' | 'error' | 'warning';

interface StatusBarProps {
  languageLabel: string | undefined;
  cursorPosition: string | undefined;
  errorCount: number;
  warningCount: number;
  paneStatus: PaneStatus;
  paneId: string | undefined;
  texts: CodeEditorStrings;
  onErrorPaneToggle: () => void;
  onWarningPaneToggle: () => void;
  onPreferencesOpen: () => void;
}

/** The bar below the editor. A second one, never seen, tells how much room its texts would take. */
export function DualStatusBar(props: StatusBarProps) {
  const [room, roomRef] = useElementSizeQuery((size) => size.contentBoxWidth);
  const [neededRoom, neededRoomRef] = useElementSizeQuery((size) => size.contentBoxWidth);
  // While either width is still null the full texts are shown. With 300 px of room and 340 needed
  // only the counts appear; with exactly 300 needed the texts stay. The needed width must come
  // from the copy that never shortens its texts: measured on the visible one, shortening would
  // make the texts seem to fit again.
  const showsCountsOnly = room !== null && neededRoom !== null && neededRoom > room;
  return (
    <>
      <CodeEditorStatusBar {...props} leftRef={roomRef} showsCountsOnly={showsCountsOnly} />
      <CodeEditorStatusBar {...props} leftRef={neededRoomRef} isVirtual />
    </>
  );
}

interface CodeEditorStatusBarProps extends StatusBarProps {
  leftRef: Ref<HTMLDivElement>;
  showsCountsOnly?: boolean;
  isVirtual?: boolean;
}

function CodeEditorStatusBar({
  languageLabel,
  cursorPosition,
  errorCount,
  warningCount,
  paneStatus,
  paneId,
  texts,
  leftRef,
  showsCountsOnly = false,
  isVirtual = false,
  ...handlers
}: CodeEditorStatusBarProps) {
  // Undefined while neither tab has the focus. It matters only while a list is open: then it takes
  // the preferences button, and from the errors tab also the warnings tab, out of the tab order.
  const [focusedTab, setFocusedTab] = useState<PaneTabButtonProps['kind']>();
  const isPaneOpen = paneStatus !== 'hidden';
  const errorsText = `${texts.errorsTab}: ${errorCount}`;
  const warningsText = `${texts.warningsTab}: ${warningCount}`;
  const tabProps = {
    paneId,
    showsCountOnly: showsCountsOnly,
    onFocus: setFocusedTab,
    onBlur: () => setFocusedTab(undefined),
  };
  // The virtual copy must not be noticed: it is hidden from screen readers, its buttons are
  // disabled so that none takes the focus, and it has no announcer, which would speak each change
  // of the counts twice.
  return (
    <div
      className={clsx(
        styles['status-bar'],
        !isPaneOpen && styles['status-bar-with-hidden-pane'],
        isVirtual && styles['status-bar-virtual'],
      )}
      aria-hidden={isVirtual || undefined}
    >
      <div
        ref={leftRef}
        className={clsx(
          styles['status-bar__left'],
          isVirtual && styles['status-bar__left-virtual'],
        )}
      >
        <span className={styles['status-bar__language-mode']}>{languageLabel}</span>
        <span className={styles['status-bar__cursor-position']}>{cursorPosition}</span>
        <div role="tablist" className={styles['status-bar__tabs']}>
          <PaneTabButton
            {...tabProps}
            kind="errors"
            count={errorCount}
            text={errorsText}
            active={paneStatus === 'error'}
            disabled={isVirtual || errorCount === 0}
            onClick={handlers.onErrorPaneToggle}
          />
          <span className={styles['tab-button--divider']} />
          <PaneTabButton
            {...tabProps}
            kind="warnings"
            count={warningCount}
            text={warningsText}
            active={paneStatus === 'warning'}
            disabled={isVirtual || warningCount === 0}
            // From the tab of an open list the Tab key leads into the list.
            isHidden={paneStatus === 'error' && focusedTab === 'errors'}
            onClick={handlers.onWarningPaneToggle}
          />
        </div>
        {!isVirtual && (
          <AriaLiveAnnouncer assertive>
            {errorsText} {warningsText}
          </AriaLiveAnnouncer>
        )}
      </div>
      <div className={styles['status-bar__right']}>
        <div className={styles['status-bar__cog-button']}>
          <ButtonCore
            variant="icon"
            formAction="none"
            iconName="settings"
            iconAlt="Settings"
            ariaLabel={texts.preferencesButtonAriaLabel}
            disabled={isVirtual}
            onClick={handlers.onPreferencesOpen}
            __nativeAttributes={
              isPaneOpen && focusedTab ? { tabIndex: -1, 'aria-hidden': true } : undefined
            }
          />
        </div>
      </div>
    </div>
  );
}
