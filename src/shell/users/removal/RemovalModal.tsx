/*
 * Asks for confirmation and then removes the given policies, be it one or several. The callers
 * supply the texts. useConfirmRequest runs the requests and reports success, and its loading state
 * and onConfirm drive the confirm button.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { runRequestsInSequence } from '../../../core/service/execute.ts';
import { requestDeleteUserAccessRoleAssociation } from '../../../core/service/people.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { useWriteDisabled } from '../../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../../widgets/dialogs/use-confirm-request.ts';

interface RemovalModalProps {
  policies: readonly ZophPolicy[];
  header: string;
  successPhrase: TranslationKey;
  /**
   * The values that successPhrase needs, such as { name } for one user or { count } for several.
   */
  successArgs: object;
  children: ReactNode;
  onDismiss: () => void;
}

/** Takes roles away, one after the other. The first failure ends it. */
export function RemovalModal({
  policies,
  header,
  successPhrase,
  successArgs,
  children,
  onDismiss,
}: RemovalModalProps) {
  const { t } = useTranslation();
  // Going offline disables the confirm button too, even when the dialog is open already.
  const isWriteDisabled = useWriteDisabled('ZOPH_POLICY');
  const { loading, onConfirm } = useConfirmRequest({
    request: {
      // Each policy makes one delete request. What was removed before a failure stays removed: if
      // the second of three fails, the first is gone and the third is not tried.
      doRequest: () =>
        runRequestsInSequence(
          requestDeleteUserAccessRoleAssociation,
          policies.map((policy) => ({ ZophPolicy: policy })),
        ),
    },
    successPhrase,
    successArgs,
    onDismiss,
  });
  return (
    <ConfirmModal
      header={header}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmDisabled={isWriteDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {children}
    </ConfirmModal>
  );
}
