/*
 * Brings together the state badge, the commentary and the buttons for pairing and for state
 * transitions. The commentary is derived while rendering, and the panel is drawn even when nothing
 * is wrong, since the badge and the actions do not depend on that.
 */
import { useHasAccess } from '../../core/context/access.ts';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { PositionStateBadge } from '../states/PositionStateBadge.tsx';
import { StateTransitionButtons } from '../states/StateTransitionButtons.tsx';
import { Commentary } from './Commentary.tsx';
import styles from './commentary.module.css';
import { PairSensorButton } from './PairSensorButton.tsx';
import { getPositionCommentary } from './position-commentary.ts';

/**
 * CommentaryBoxMobile takes the same props, so both layouts derive their commentary from the same
 * three values.
 */
export interface CommentaryPanelProps {
  position: PositionItem;
  /**
   * Undefined alone does not mean that there is no sensor, as it may just not be known yet; isFree
   * carries that certainty.
   */
  sensor?: Sensor;
  /** The anomaly. */
  transition?: AssetStateTransition;
}

/** The state of a position, what is behind it, and what can be done about it. */
export function CommentaryPanelDesktop({
  position,
  sensor,
  transition,
  isFree,
}: CommentaryPanelProps & { isFree: boolean }) {
  // The hint and the PairSensorButton exclude each other: both need isFree and this right, but the
  // hint is for browsers and the button for the native app.
  const canPair = useHasAccess('WRITE', 'SENSOR');
  return (
    <AppContainer data-cy="commentary">
      <div className={styles.panel}>
        <div className={styles.columns}>
          <PositionStateBadge
            position={position}
            showSensorPairingHint={isFree && canPair && !isNativeApp()}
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
          <div className={styles.actions}>
            <PairSensorButton position={position} isFree={isFree} />
            <StateTransitionButtons asset={position} />
          </div>
        </div>
      </div>
    </AppContainer>
  );
}
