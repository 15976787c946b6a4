import { Suspense } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { lazyComponent } from '../lazy-component.ts';
import { PageTable } from '../pages/page-table.ts';

// Few open it: it need not load with the program.
const SupportPage = lazyComponent('SupportPage', () => import('./SupportPage.tsx'));

/** The support page on phones: the menu opens it over the page. */
export function SupportModal() {
  const { showSupportModal, setShowSupportModal } = useAppContext();
  return showSupportModal && <OpenSupport close={() => setShowSupportModal(false)} />;
}

function OpenSupport({ close }: { close: () => void }) {
  const { t } = useTranslation();
  useLayer(close);
  return (
    <ResponsiveModal
      header={t(PageTable.support.text)}
      cancelText={t('common.back')}
      noBackground
      noContentGutter
      focusCancelButton
      onDismiss={close}
    >
      <ErrorBoundary showErrorPage>
        <Suspense>
          <SupportPage />
        </Suspense>
      </ErrorBoundary>
    </ResponsiveModal>
  );
}
