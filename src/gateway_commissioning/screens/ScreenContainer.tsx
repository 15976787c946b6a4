/*
 * Gives the steps of the set-up a common frame: a translated heading above the content. In the
 * mobile view the heading is wrapped in ModalContainerTitle, otherwise it is plain text.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useMobileView } from '../../core/store/hooks.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { ModalContainerTitle } from '../../widgets/dialogs/ModalContainerTitle.tsx';
import styles from './add-gateway.module.css';

interface ScreenContainerProps {
  /**
   * A translation key and not a text: it is translated here, so callers must not translate it
   * first.
   */
  title: TranslationKey;
  children: ReactNode;
}

/** One step of the dialog, under its heading. */
export function ScreenContainer({ title, children }: ScreenContainerProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  return (
    <AppContainer
      className={styles.screen}
      title={isMobile ? <ModalContainerTitle>{t(title)}</ModalContainerTitle> : t(title)}
    >
      <div className={styles.content}>{children}</div>
    </AppContainer>
  );
}
