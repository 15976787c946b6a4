import { lazy, Suspense } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { PageTable } from '../pages/page-table.ts';

// Few open it: it need not load with the program.
const SupportPage = lazy(async () => ({
  default: (await import('./SupportPage.tsx')).SupportPage,
}));

/** The support page on phones: the menu opens it over the page. */
export function SupportModal() {
  const { t } = useTranslation();
  const { showSupportModal, setShowSupportModal } = useAppContext();
  if (!showSupportModal) return null;
  return (
    <ResponsiveModal
      header={t(PageTable.support.text)}
      cancelText={t('common.back')}
      noBackground
      noContentGutter
      onDismiss={() => setShowSupportModal(false)}
    >
      <Suspense>
        <SupportPage />
      </Suspense>
    </ResponsiveModal>
  );
}
