import { useLayoutEffect, useState } from 'react';
import type { PositionItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, parseAssetId } from '../../core/domain/ids.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import type { Dismiss } from '../gate/ignore-overlay.ts';
import { NfcGate } from '../gate/NfcGate.tsx';
import { useNfcStatus } from '../gate/use-nfc-status.ts';
import { usePairing } from '../session/paired-positions.ts';
import { SensorCommissioningScreen } from './SensorCommissioningScreen.tsx';

interface PairSensorNfcGateProps {
  /** The page that names it may know none. */
  pairingPosition: PositionItem | undefined;
  onDismiss: Dismiss;
}

/** Begins anew each time that the app comes back to the foreground. */
export function PairSensorNfcGate({ pairingPosition, onDismiss }: PairSensorNfcGateProps) {
  const history = useHistory();
  const { nfcStatus, isNfcStatusLoading } = useNfcStatus();
  const [wasPaired] = useState(useHasSensor(pairingPosition));
  usePairing(pairingPosition, history.dropHash);
  if (!pairingPosition) console.warn('Missing position: ', pairingPosition);
  if (!pairingPosition || wasPaired || !isNativeApp()) return <NothingToPair />;
  if (isNfcStatusLoading) return null;
  return (
    <NfcGate nfcStatus={nfcStatus} onDismiss={onDismiss}>
      <SensorCommissioningScreen position={pairingPosition} onDismiss={onDismiss} />
    </NfcGate>
  );
}

/** As far as the position's sensor was loaded. */
function useHasSensor(position: PositionItem | undefined): boolean {
  const paths = parseAssetId(position?.Id ?? '');
  return useStoreSelector(({ sensors }) =>
    Boolean(paths && sensors[getAssetsPagePath(paths)]?.length),
  );
}

/** In the place of a dialog that has nothing to do here, as when Back leads to it. */
function NothingToPair() {
  const history = useHistory();
  useLayoutEffect(() => history.dropHash(), [history]);
  return null;
}
