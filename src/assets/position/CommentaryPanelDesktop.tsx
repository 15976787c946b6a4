import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { AssetStateBadge } from '../../widgets/asset-state/AssetStateBadge.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { StateTransitionButtons } from '../states/StateTransitionButtons.tsx';
import { Commentary } from './Commentary.tsx';
import styles from './commentary.module.css';
import { getPositionCommentary } from './position-commentary.ts';

export interface CommentaryPanelProps {
  position: PositionItem;
  sensor?: Sensor;
  /** The anomaly. */
  transition?: AssetStateTransition;
}

/** The state of a position, what is behind it, and what can be done about it. */
export function CommentaryPanelDesktop({ position, sensor, transition }: CommentaryPanelProps) {
  return (
    <AppContainer data-cy="commentary">
      <div className={styles.panel}>
        <AssetStateBadge
          assetState={position.State}
          connectivityState={position.ConnectivityState}
          showSensorPairingHint
        />
        <Commentary
          commentary={getPositionCommentary(position, sensor, transition)}
          transition={transition}
          offlineText={
            <RichTranslation
              i18nKey="commentary_box.sensor_offline_desktop"
              components={{ b: <b /> }}
            />
          }
        />
        <StateTransitionButtons asset={position} />
      </div>
    </AppContainer>
  );
}
