import { useTranslation } from 'react-i18next';
import { focusPage } from '../focus-page.ts';
import styles from './skip-link.module.css';
import { UnstyledButton } from './UnstyledButton.tsx';

/** Spares who goes by keyboard the way through what lies before the page. */
export function SkipLink({ past }: { past: string }) {
  const { t } = useTranslation();
  return (
    <UnstyledButton role="link" className={styles.skip} onClick={focusPage}>
      {`${t('gettingstarted_desktop.modal_cancel')}: ${past}`}
    </UnstyledButton>
  );
}
