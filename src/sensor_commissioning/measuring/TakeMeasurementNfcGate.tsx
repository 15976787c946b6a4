/*
 * Asks for the NFC state and lets the measuring dialog mount only when NFC is enabled, so no
 * sensor is waited for before that.
 */
import { useMemo } from 'react';
import type { HashDialogFrameProps } from '../../widgets/hash-dialogs/dialog-props.ts';
import { ignoreOverlay } from '../gate/ignore-overlay.ts';
import { NfcGate } from '../gate/NfcGate.tsx';
import { useNfcStatus } from '../gate/use-nfc-status.ts';
import { TakeMeasurementModal } from './TakeMeasurementModal.tsx';

/** Makes the sensor measure that the phone is held to. */
export function TakeMeasurementNfcGate({ onDismiss }: HashDialogFrameProps) {
  const { nfcStatus } = useNfcStatus();
  // Without the memo, each render would hand a new function to the dialog and its hook.
  const dismiss = useMemo(() => ignoreOverlay(onDismiss), [onDismiss]);
  return (
    <NfcGate nfcStatus={nfcStatus} onDismiss={dismiss}>
      <TakeMeasurementModal onDismiss={dismiss} />
    </NfcGate>
  );
}
