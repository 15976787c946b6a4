/*
 * Shows a settings button and, while open, a dialog whose panes come from `PreferencesContent`.
 * Edits go into a draft kept here, apart from the `preferences` of the owner. Opening the dialog
 * fills the draft from those preferences, each pane's change is merged into it, and cancelling
 * puts it back. Confirming emits the draft, and the owner has to pass it back as `preferences` for
 * it to last.
 */
import clsx from 'clsx';
import { type ReactNode, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { warnControlledWithoutHandler, warnOnce } from '../../foundation/base/warnings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { PortalledModal } from '../../layout/modal/PortalledModal.tsx';
import type { ContentDisplaySettings } from '../reorder-list/ContentDisplayPreference.tsx';
import styles from './collection-preferences.module.css';
import {
  type CollectionPreferencesValue,
  mergePreferences,
  pickPreferences,
} from './collection-preferences-value.ts';
import { hasLeftColumn, PreferencesContent } from './PreferencesContent.tsx';
import type { PreferenceText, StickyColumnsSettings } from './panes.tsx';
import type { VisibleContentSettings } from './VisibleContentPreference.tsx';

export interface CollectionPreferencesProps<Custom = unknown> extends BaseComponentProps {
  /** Names the button and heads the dialog. */
  title?: string;
  confirmLabel?: string;
  /**
   * Used twice: as the text of the cancel button and as the `closeAriaLabel` of the dialog.
   */
  cancelLabel?: string;
  disabled?: boolean;
  /** They change only when the owner answers `onConfirm`. */
  preferences?: CollectionPreferencesValue<Custom>;
  /**
   * Gets the whole draft rather than only the changes; fields that aren't set are present as
   * undefined.
   */
  onConfirm?: ComponentEventHandler<CollectionPreferencesValue<Custom>>;
  /**
   * Called for the cancel button and for any other dismissal the dialog reports, with an empty
   * detail.
   */
  onCancel?: ComponentEventHandler<Record<string, never>>;
  /** What is left out of these can't be set. */
  pageSizePreference?: {
    title?: string;
    options: readonly { value: number; label?: string }[];
  };
  wrapLinesPreference?: PreferenceText;
  stripedRowsPreference?: PreferenceText;
  contentDensityPreference?: PreferenceText;
  stickyColumnsPreference?: StickyColumnsSettings;
  visibleContentPreference?: VisibleContentSettings;
  /** Columns with their order; it wins over the one before. */
  contentDisplayPreference?: ContentDisplaySettings;
  /** Draws a control of the owner's own. */
  customPreference?: (value: Custom | undefined, setValue: (value: Custom) => void) => ReactNode;
}

/** The button beside a collection that opens its settings. What is set there counts once confirmed. */
export function CollectionPreferences<Custom = unknown>(props: CollectionPreferencesProps<Custom>) {
  const { __internalRootRef } = usePublicComponent('CollectionPreferences');
  const { disabled = false, preferences, onConfirm, onCancel } = props;
  warnOfMisuse(props);

  const strings = useComponentStrings('collection-preferences');
  const title = strings('title', props.title);
  // Stays true if `disabled` is turned on while the dialog is open. The dialog is then taken away,
  // and comes back with the same draft once `disabled` is off.
  const [isOpen, setIsOpen] = useState(false);
  // Not kept in step with `preferences` while the dialog is open, so a new value from the owner
  // doesn't overwrite edits under way. Changes are merged through the updater form of `setDraft`,
  // so several in a row build on each other.
  const [draft, setDraft] = useState(() => pickPreferences(preferences));

  const cancel = () => {
    setIsOpen(false);
    setDraft(pickPreferences(preferences));
    emitEvent(onCancel, {});
  };
  // The dialog is large only when both columns have something in them. The left is judged by the
  // same function that `PreferencesContent` uses, so that size and layout agree.
  const hasTwoColumns =
    hasLeftColumn(props) &&
    Boolean(props.contentDisplayPreference || props.visibleContentPreference);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <ButtonCore
        className={styles['trigger-button']}
        variant="icon"
        iconName="settings"
        formAction="none"
        ariaLabel={title}
        disabled={disabled}
        onClick={() => {
          // Read afresh at each opening, because the draft may be stale. If a page size of 50 was
          // confirmed but the owner stayed at 20, the draft still holds 50, and the dialog must
          // show 20.
          setDraft(pickPreferences(preferences));
          setIsOpen(true);
        }}
      />
      {isOpen && !disabled && (
        <PortalledModal
          className={styles['modal-root']}
          visible
          header={title}
          closeAriaLabel={props.cancelLabel}
          size={hasTwoColumns ? 'large' : 'medium'}
          onDismiss={cancel}
          footer={
            <BoxCore float="right">
              <SpaceBetweenCore direction="horizontal" size="xs">
                <ButtonCore
                  className={styles['cancel-button']}
                  variant="link"
                  formAction="none"
                  onClick={cancel}
                >
                  {strings('cancelLabel', props.cancelLabel)}
                </ButtonCore>
                <ButtonCore
                  className={styles['confirm-button']}
                  variant="primary"
                  formAction="none"
                  onClick={() => {
                    // The dialog closes without waiting for the owner's answer. The draft is left
                    // as it is, as the next opening replaces it.
                    setIsOpen(false);
                    emitEvent(onConfirm, draft);
                  }}
                >
                  {strings('confirmLabel', props.confirmLabel)}
                </ButtonCore>
              </SpaceBetweenCore>
            </BoxCore>
          }
        >
          <PreferencesContent
            settings={props}
            value={draft}
            onChange={(changes) => setDraft((current) => mergePreferences(changes, current))}
          />
        </PortalledModal>
      )}
    </div>
  );
}

function warnOfMisuse<Custom>(props: CollectionPreferencesProps<Custom>) {
  const { preferences, onConfirm } = props;
  const name = 'CollectionPreferences';
  // Without `onConfirm` the owner would never hear of a confirmed draft, and the given
  // `preferences` could not change.
  warnControlledWithoutHandler(name, 'preferences', preferences, 'onConfirm', onConfirm);
  // Matches `PreferencesContent`, which tests `contentDisplayPreference` first and draws the other
  // only in its absence.
  if (props.visibleContentPreference && props.contentDisplayPreference) {
    warnOnce(
      name,
      'You provided both `visibleContentPreference` and `contentDisplayPreference` props. `visibleContentPreference` will be ignored and only `contentDisplayPreference` will be rendered.',
    );
  }
}
