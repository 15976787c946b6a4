/*
 * Renders a cancel and an apply button in one row and passes each press straight to the caller,
 * who does the closing and saving.
 */
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import styles from './property-filter.module.css';
import type { PropertyFilterStrings } from './property-filter-strings.ts';

interface ApplyActionsProps {
  /**
   * Begins the class names: "token-editor" gives `token-editor-actions`, `token-editor-cancel` and
   * `token-editor-submit`.
   */
  editor: 'token-editor' | 'property-editor';
  i18nStrings: PropertyFilterStrings;
  /**
   * Blocks only the apply button; an editor can still be left by cancelling.
   */
  disabled?: boolean;
  onCancel: () => void;
  onApply: () => void;
}

/** The end of both editors. Neither button is for the form around the filter. */
export function ApplyActions(props: ApplyActionsProps) {
  const { editor, i18nStrings, disabled, onCancel, onApply } = props;
  return (
    <div className={styles[`${editor}-actions`]}>
      <ButtonCore
        className={styles[`${editor}-cancel`]}
        variant="link"
        formAction="none"
        onClick={onCancel}
      >
        {i18nStrings.cancelActionText}
      </ButtonCore>
      <ButtonCore
        className={styles[`${editor}-submit`]}
        formAction="none"
        disabled={disabled}
        onClick={onApply}
      >
        {i18nStrings.applyActionText}
      </ButtonCore>
    </div>
  );
}
