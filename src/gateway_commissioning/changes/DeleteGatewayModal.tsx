/*
 * Asks the user to confirm the removal of a gateway and then sends the delete request. The outer
 * component holds the request and its loading state, and hands the same props to one of two forms.
 * The mobile form asks for a plain confirmation, while the desktop form also wants a word typed
 * in. Without a gateway nothing is shown.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { requestDeleteGateway } from '../../core/service/gateways.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { Alert } from '../../kit/index.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal, type ConfirmModalProps } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { getGatewayName } from '../gateway-name.ts';
import styles from './delete-gateway.module.css';

interface DeleteGatewayModalProps {
  gateway?: GatewayItem;
  onDismiss?: () => void;
}

/** Takes a gateway out of the project. */
export function DeleteGatewayModal({ gateway, onDismiss = () => {} }: DeleteGatewayModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('GATEWAY');
  // Built even when there is no gateway, because hooks must run in the same order on each render.
  // The request is then `undefined`.
  const { loading: isDeleting, onConfirm: doDeleteGateways } = useConfirmRequest({
    request: gateway && requestDeleteGateway({ PhysicalId: gateway.PhysicalId }),
    successPhrase: 'gateway.removed',
    successArgs: gateway && { name: getGatewayName(gateway) },
    onDismiss,
  });
  // Can't move further up: returning before the hooks would change their number between renders.
  if (!gateway) return null;
  // The two are different component types, so React mounts a new form when the view changes, and a
  // word typed so far is lost.
  const Modal = isMobile ? DeleteGatewayMobileModal : DeleteGatewayDesktopModal;
  return (
    <Modal
      name={getGatewayName(gateway)}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmLoading={isDeleting}
      confirmDisabled={isWriteDisabled}
      onConfirm={doDeleteGateways}
      onDismiss={() => onDismiss()}
    />
  );
}

interface DeleteFormProps extends ConfirmModalProps {
  /** Of the gateway. */
  name: string;
}

/**
 * `confirmDisabled` arrives within `frame`, so missing write permission blocks this form too.
 */
function DeleteGatewayMobileModal({ name, ...frame }: DeleteFormProps) {
  const { t } = useTranslation();
  return (
    <ConfirmModal {...frame} header={t('gateway.delete_modal.header_mobile')}>
      <RichTranslation
        i18nKey="gateway.delete_modal.body_mobile"
        values={{ name }}
        components={{ b: <b /> }}
      />
    </ConfirmModal>
  );
}

/** Asks for a word as well. */
function DeleteGatewayDesktopModal({ name, confirmDisabled, ...frame }: DeleteFormProps) {
  const { t } = useTranslation();
  const { brandNameTrl } = useAppContext().brandConfig;
  // Kept here and not in the parent: when the gateway goes away this form unmounts, so the next
  // gateway starts with an empty field.
  const [typed, setTyped] = useState('');
  // Serves as both placeholder and expected answer, so it follows the user's language. Letter case
  // counts: if the word is "delete", then "Delete" leaves the button disabled. The right word
  // doesn't lift a `confirmDisabled` from the parent.
  const word = t('gateway.delete_modal.placeholder');
  return (
    <ConfirmModal
      {...frame}
      header={t('gateway.delete_modal.header')}
      confirmDisabled={confirmDisabled || typed.localeCompare(word) !== 0}
    >
      <div className={styles.content}>
        <Alert type="warning" statusIconAriaLabel={t('common.warning')}>
          {t('gateway.delete_modal.warning', { product: t(brandNameTrl) })}
        </Alert>
        <p>
          <RichTranslation
            i18nKey="gateway.delete_modal.body"
            values={{ name }}
            components={{ b: <b /> }}
          />
        </p>
        <AppInput
          autoFocus
          value={typed}
          placeholder={word}
          ariaLabel={t('common.delete_label')}
          autoComplete={false}
          onChange={({ detail }) => setTyped(detail.value)}
        />
      </div>
    </ConfirmModal>
  );
}
