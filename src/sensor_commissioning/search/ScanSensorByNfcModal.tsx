/*
 * Puts the sensor search behind a gate that is given the phone's NFC status. Gate and search share
 * one dismiss callback, wrapped by ignoreOverlay.
 */
import { useMemo } from 'react';
import type {
  HashDialogFrameProps,
  HashDialogProps,
} from '../../widgets/hash-dialogs/dialog-props.ts';
import { ignoreOverlay } from '../gate/ignore-overlay.ts';
import { NfcGate } from '../gate/NfcGate.tsx';
import { useNfcStatus } from '../gate/use-nfc-status.ts';
import { SensorSearchModal } from './SensorSearchModal.tsx';

/** Finds the position of the sensor that the phone is held to. */
export function ScanSensorByNfcModal({
  onDismiss,
  onSuccess,
  onNavigationConfirm,
}: HashDialogProps['scanSensorByNFC'] & HashDialogFrameProps) {
  const { nfcStatus } = useNfcStatus();
  // Memoised so that both children keep getting the same function as long as the caller's
  // onDismiss does not change.
  const dismiss = useMemo(() => ignoreOverlay(onDismiss), [onDismiss]);
  return (
    <NfcGate nfcStatus={nfcStatus} onDismiss={dismiss}>
      <SensorSearchModal {...{ onSuccess, onNavigationConfirm }} onDismiss={dismiss} />
    </NfcGate>
  );
}
