/*
 * Shows a badge for every asset state, once without a connectivity state and once as offline, then
 * two special badges and two lists of model results.
 */
import { AssetStates } from '../../src/core/domain/asset-states.ts';
import { AssetStateBadge } from '../../src/widgets/asset-state/AssetStateBadge.tsx';
import { ModelStatusList } from '../../src/widgets/asset-state/ModelStatusList.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

/**
 * Both rows run over `AssetStates`, so a state added there appears here without a change; each
 * state is also the React key and must occur once. The two lists name the same three models, and
 * the second gives them empty objects, to show entries without a measured value.
 */
export function Page() {
  return (
    <WidgetPage>
      <div className={styles.row}>
        <h2>Online</h2>
        {AssetStates.map((state) => (
          <AssetStateBadge key={state} assetState={state} />
        ))}
        <h2>Offline</h2>
        {AssetStates.map((state) => (
          <AssetStateBadge key={state} assetState={state} connectivityState="OFFLINE" />
        ))}
        <h2>With a text of its own, and with a way to pair a sensor</h2>
        <AssetStateBadge assetState="ALARM" connectivityState="OFFLINE" textOverride="Offline" />
        <AssetStateBadge assetState="UNKNOWN" showSensorPairingHint />
        <h2>Models that found something, with and without what they measured</h2>
        <ModelStatusList
          modelStatus={{
            VIBRATION_ISO: { value: 0.0045 },
            VIBRATION_ML: { value: 0.0131 },
            TEMPERATURE_ML: { value: 20 },
          }}
        />
        <ModelStatusList
          modelStatus={{ VIBRATION_ISO: {}, VIBRATION_ML: {}, TEMPERATURE_ML: {} }}
        />
      </div>
    </WidgetPage>
  );
}
