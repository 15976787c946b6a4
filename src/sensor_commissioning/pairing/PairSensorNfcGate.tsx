import { useLayoutEffect } from 'react';
import type { PositionItem } from '../../core/domain/assets.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import type { Dismiss } from '../gate/ignore-overlay.ts';
import { NfcGate } from '../gate/NfcGate.tsx';
import { useNfcStatus } from '../gate/use-nfc-status.ts';
import { SensorCommissioningScreen } from './SensorCommissioningScreen.tsx';

interface PairSensorNfcGateProps {
  /** The page that names it may know none. */
  pairingPosition: PositionItem | undefined;
  onDismiss: Dismiss;
}

/** Begins anew each time that the app comes back to the foreground. */
export function PairSensorNfcGate({ pairingPosition, onDismiss }: PairSensorNfcGateProps) {
  const { nfcStatus, isNfcStatusLoading } = useNfcStatus();
  if (!pairingPosition) {
    console.warn('Missing position: ', pairingPosition);
    return <CloseImmediately onDismiss={onDismiss} />;
  }
  if (isNfcStatusLoading) return null;
  if (!isNativeApp()) return <CloseImmediately onDismiss={onDismiss} />;
  return (
    <NfcGate nfcStatus={nfcStatus} onDismiss={onDismiss}>
      <SensorCommissioningScreen position={pairingPosition} onDismiss={onDismiss} />
    </NfcGate>
  );
}

/** In the place of a dialog that has nothing to do here. */
function CloseImmediately({ onDismiss }: { onDismiss: Dismiss }) {
  useLayoutEffect(() => onDismiss(), [onDismiss]);
  return null;
}
