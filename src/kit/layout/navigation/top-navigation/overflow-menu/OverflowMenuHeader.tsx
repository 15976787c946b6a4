/*
 * Draws the top of an overflow menu screen: an optional back button, the title with an optional
 * second line, and the button that closes the menu. It keeps no state and passes clicks straight
 * to its callers.
 */
import { ButtonCore } from '../../../../foundation/button/ButtonCore.tsx';
import styles from './overflow-menu.module.css';

interface OverflowMenuHeaderProps {
  /** For the list that the title names. */
  titleId: string;
  /**
   * The id sits on the span around this text alone, so a list labelled by it isn't named after the
   * secondary text as well.
   */
  title: string | undefined;
  secondaryText?: string;
  dismissLabel: string | undefined;
  onClose: () => void;
  backLabel?: string;
  /**
   * Its presence decides whether there is a back button. Without it the close button is the first
   * control of the header, which matters for where the focus starts.
   */
  onBack?: () => void;
}

export function OverflowMenuHeader(props: OverflowMenuHeaderProps) {
  return (
    <div className={styles['overflow-menu-header']}>
      {props.onBack && (
        <ButtonCore
          className={styles['overflow-menu-back-button']}
          variant="icon"
          iconName="angle-left"
          formAction="none"
          ariaLabel={props.backLabel}
          onClick={props.onBack}
        />
      )}
      <h2 className={styles['overflow-menu-header-text']}>
        <div className={styles['overflow-menu-header-text--title']}>
          <span id={props.titleId}>{props.title}</span>
        </div>
        {props.secondaryText && (
          <div className={styles['overflow-menu-header-text--secondary']}>
            {props.secondaryText}
          </div>
        )}
      </h2>
      <ButtonCore
        className={styles['overflow-menu-dismiss-button']}
        variant="icon"
        iconName="close"
        formAction="none"
        ariaLabel={props.dismissLabel}
        onClick={props.onClose}
      />
    </div>
  );
}
