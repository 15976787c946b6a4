import { useTranslation } from 'react-i18next';
import { AppButton } from '../buttons/AppButton.tsx';
import { EmptyState } from './EmptyState.tsx';

/** Stands in for a list that could not be loaded. The user has been told why. */
export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <EmptyState title={t('errors.app_crash_title')}>
      <AppButton onClick={onRetry}>{t('common.tryAgain')}</AppButton>
    </EmptyState>
  );
}
