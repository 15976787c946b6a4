/*
 * Draws up to two blocks, one for an offline sensor and one for an anomaly, from flags and texts
 * that the commentary already carries. It decides nothing about the position itself, and the
 * caller supplies the wording of the offline message.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import { ModelStatusList } from '../../widgets/asset-state/ModelStatusList.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import styles from './commentary.module.css';
import type { PositionCommentary } from './position-commentary.ts';

interface CommentaryProps {
  commentary: PositionCommentary;
  /**
   * Read only for its NewState, which gives the anomaly its bold label.
   */
  transition?: AssetStateTransition;
  /** Says that the sensor is offline. */
  offlineText: ReactNode;
}

/** Tells what is wrong with a position: its sensor, the machine, or both. */
export function Commentary({ commentary, transition, offlineText }: CommentaryProps) {
  const { t } = useTranslation();
  // The help links are translation keys: the address comes out of t() below, so it can differ by
  // language as well as by brand.
  const { helpLinks } = useAppContext().brandConfig;
  const { anomalyLabel } = getAssetStateInfo(transition?.NewState);
  // Both times are inserted as they are; a missing one drops only its own text, not the block
  // around it.
  const { lastMeasurementTime, stateTransitionTime, modelStatus } = commentary;
  return (
    <div className={styles.comments}>
      {commentary.isSensorOffline && (
        <div data-cy="sensor-offline">
          {offlineText}{' '}
          {lastMeasurementTime &&
            `${t('commentary_box.last_measurement', { dateTime: lastMeasurementTime })} `}
          <ExternalLink href={t(helpLinks.deviceTroubleshootingTrl)} />
        </div>
      )}
      {commentary.isAnomalyDetected && (
        <div data-cy="anomaly">
          {anomalyLabel && <b>{t(anomalyLabel)}</b>}
          <ModelStatusList modelStatus={modelStatus} />
          {stateTransitionTime && <div className={styles.time}>{stateTransitionTime}</div>}
        </div>
      )}
    </div>
  );
}
