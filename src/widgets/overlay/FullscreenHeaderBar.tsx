import type { ReactNode } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AppButtonProps } from '../buttons/AppButton.tsx';
import { HeaderButton } from '../buttons/HeaderButton.tsx';
import styles from './fullscreen-header-bar.module.css';

interface FullscreenHeaderBarProps {
  title: ReactNode;
  titleId?: string;
  /** Leads back. */
  cancelButton: AppButtonProps;
  confirmButton?: AppButtonProps;
}

/** The bar above whatever fills the screen of a phone. */
export function FullscreenHeaderBar({
  title,
  titleId,
  cancelButton,
  confirmButton,
}: FullscreenHeaderBarProps) {
  const { backgroundHeaderColor, textHeaderColor } = useAppContext().brandConfig;
  return (
    <div className={styles.bar} style={{ backgroundColor: backgroundHeaderColor }}>
      <HeaderButton {...cancelButton} data-cy="modal-cancel" />
      <h1
        id={titleId}
        className={styles.title}
        style={{ color: textHeaderColor }}
        data-cy="modal-header"
      >
        <bdi>{title}</bdi>
      </h1>
      {confirmButton ? (
        <HeaderButton
          {...confirmButton}
          className={styles.confirm}
          data-cy="modal-confirm"
          iconAlign="right"
        />
      ) : (
        // Keeps the title in the middle.
        <div className={styles.counterweight} aria-hidden>
          <HeaderButton iconName={cancelButton.iconName} disabled>
            {cancelButton.children}
          </HeaderButton>
        </div>
      )}
    </div>
  );
}
