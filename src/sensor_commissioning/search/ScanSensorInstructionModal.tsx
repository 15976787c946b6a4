/*
 * Shows two illustrated instructions in a dialog and notes in the user's preferences that they
 * have been read. Confirming and dismissing both clear the preference and differ in which callback
 * of the caller runs.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { AdapterIcon } from '../../widgets/adapters/AdapterIcon.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import type {
  HashDialogFrameProps,
  HashDialogProps,
} from '../../widgets/hash-dialogs/dialog-props.ts';
import { ScanIcon } from '../../widgets/sensor-buttons/ScanIcon.tsx';
import styles from './search.module.css';

/** Explains, before the first search, how to scan a sensor. */
export function ScanSensorInstructionModal({
  onDismiss,
  onConfirm,
}: HashDialogProps['scanSensorInstruction'] & HashDialogFrameProps) {
  const { t } = useTranslation();
  const { preferences, savePreference } = useAppContext();

  // Saves only while the preference is still set, so that opening the dialog again later writes
  // nothing.
  function noteAsRead() {
    if (preferences.showSensorScanInstruction) savePreference({ showSensorScanInstruction: false });
  }

  return (
    <ConfirmModal
      header={<b>{t('sensor_nfc_search.instruction.title')}</b>}
      confirmText={t('sensor_nfc_search.instruction.continue')}
      onConfirm={() => {
        // Here the note comes before the callback, on dismissal after it. Both calls are made in
        // the same event, and neither handler waits for the saving to end.
        noteAsRead();
        onConfirm();
      }}
      onDismiss={() => {
        onDismiss();
        noteAsRead();
      }}
    >
      <Instruction
        icon={<ScanIcon />}
        title={t('sensor_nfc_search.instruction.how_to_start.title')}
        text={t('sensor_nfc_search.instruction.how_to_start.text')}
      />
      <Instruction
        icon={<AdapterIcon name="status-pending" size="medium" />}
        title={t('sensor_nfc_search.instruction.how_to_search.title')}
        text={t('sensor_nfc_search.instruction.how_to_search.text')}
      />
    </ConfirmModal>
  );
}

interface InstructionProps {
  icon: ReactNode;
  title: string;
  text: string;
}

/**
 * Lays out one row: the icon, then the title above its text. The caller passes texts that are
 * translated already.
 */
function Instruction({ icon, title, text }: InstructionProps) {
  return (
    <div className={styles.instruction}>
      {icon}
      <div>
        <b>{title}</b>
        <p>{text}</p>
      </div>
    </div>
  );
}
