import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { AssetStateBadge } from '../../widgets/asset-state/AssetStateBadge.tsx';
import { useStoredSensor } from '../position/use-position-sensor.ts';

interface PositionStateBadgeProps {
  position: Pick<PositionItem, 'Id' | 'State' | 'ConnectivityState'>;
  showSensorPairingHint?: boolean;
}

/** The state of a position. One whose sensor was paired a minute ago has none yet, but it has a sensor. */
export function PositionStateBadge({ position, showSensorPairingHint }: PositionStateBadgeProps) {
  const { t } = useTranslation();
  const { Id, State = 'UNKNOWN', ConnectivityState } = position;
  const isPending = useStoredSensor(Id) !== undefined && State === 'UNKNOWN';
  return (
    <AssetStateBadge
      assetState={State}
      connectivityState={ConnectivityState}
      textOverride={isPending ? t('common.pending') : undefined}
      showSensorPairingHint={showSensorPairingHint}
    />
  );
}
