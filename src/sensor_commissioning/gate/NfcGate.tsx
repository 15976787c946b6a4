import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { type NfcAvailability, showNfcSettings } from '../tag/discovery.ts';
import type { Dismiss } from './ignore-overlay.ts';

interface NfcGateProps {
  /** Nothing is shown until it is known. */
  nfcStatus: NfcAvailability | undefined;
  onDismiss: Dismiss;
  children: ReactNode;
}

/** Lets a dialog through that needs NFC, or says what is in its way. */
export function NfcGate({ nfcStatus, onDismiss, children }: NfcGateProps) {
  if (nfcStatus === 'NFC_ENABLED') return children;
  if (nfcStatus === 'NFC_DISABLED') return <EnableNfcDialog onDismiss={onDismiss} />;
  return nfcStatus && <NoNfcDialog onDismiss={onDismiss} />;
}

/** Stays open while the user is in the phone's settings. */
function EnableNfcDialog({ onDismiss }: { onDismiss: Dismiss }) {
  const { t } = useTranslation();
  return (
    <ConfirmModal
      header={t('sensor.nfc_instructions.enable_nfc')}
      cancelText={t('common.back')}
      confirmText={t('common.to_settings')}
      onConfirm={showNfcSettings}
      onDismiss={onDismiss}
    >
      {t('sensor.nfc_instructions.nfc_disabled_message')}
    </ConfirmModal>
  );
}

function NoNfcDialog({ onDismiss }: { onDismiss: Dismiss }) {
  const { t } = useTranslation();
  return (
    <ConfirmModal
      noFooter
      header={t('sensor.nfc_instructions.no_nfc_header')}
      onDismiss={onDismiss}
    >
      {t('sensor.nfc_instructions.nfc_unavailable_message')}
    </ConfirmModal>
  );
}
