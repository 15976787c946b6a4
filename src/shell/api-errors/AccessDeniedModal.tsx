import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useHistory } from '../../core/router/router.tsx';
import { AutoRefreshSwitch } from '../../core/service/use-auto-refresh.ts';
import { navigateToSignOut } from '../../core/session/session.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

interface AccessDeniedModalProps {
  messageKey?: TranslationKey;
}

/** For whom the project is closed. All that is left to do is to sign out. */
export function AccessDeniedModal({
  messageKey = 'project.access_denied',
}: AccessDeniedModalProps) {
  const { t } = useTranslation();
  const history = useHistory();

  // Each refresh would be refused once more.
  useEffect(() => {
    AutoRefreshSwitch.isAutoRefreshSuspended = true;
    return () => {
      AutoRefreshSwitch.isAutoRefreshSuspended = false;
    };
  }, []);

  const leave = () => void navigateToSignOut({ history });
  return (
    <ConfirmModal
      data-cy="access-denied-modal"
      header={t('common.access_denied')}
      confirmText={t('common.ok')}
      onConfirm={leave}
      onDismiss={leave}
    >
      {t(messageKey)}
    </ConfirmModal>
  );
}
