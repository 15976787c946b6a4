/*
 * Lists the health models that have a status, each with its measured value where there is one. A
 * table ties every model to the feature that converts its value and to the key of its text. The
 * value is formatted through the feature table of the app context, and an empty result selects the
 * text without a value.
 */
import { useAppContext } from '../../core/context/app-context.tsx';
import type { HealthModelName } from '../../core/domain/asset-state-transitions.ts';
import type { MeasurementFeature } from '../../core/domain/measurements.ts';
import { type FeatureTable, formatFeatureValue } from '../../core/domain/measurements.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import styles from './model-status-list.module.css';

/** The models that found something, each with what was measured, in m/s or degrees Celsius. */
export type ModelStatus = Partial<Record<HealthModelName, { value?: number }>>;

/**
 * The rows set the order of the list, whatever the order of the keys in `modelStatus`.
 */
const models = [
  ['VIBRATION_ISO', 'isoRmsVelocity', 'iso_vibration_detected'],
  ['VIBRATION_ML', 'rmsVelocity', 'ml_vibration_detected'],
  ['TEMPERATURE_ML', 'temperature', 'ml_temperature_detected'],
] as const satisfies [HealthModelName, MeasurementFeature, string][];

/** Says which health models raised an alarm or a warning. */
export function ModelStatusList({ modelStatus }: { modelStatus: ModelStatus }) {
  const { features } = useAppContext();
  return (
    <ul className={styles.list}>
      {models.map(([model, feature, text]) => {
        const status = modelStatus[model];
        // Only a model without an entry is left out; an empty entry, `{}`, still gets its line,
        // without a value.
        if (!status) return null;
        const value = formatValue(features, feature, status.value);
        return (
          <li key={model}>
            <RichTranslation
              i18nKey={`commentary_box.${text}${value ? '' : '_no_value'}`}
              values={{ value }}
              components={{ b: <b /> }}
            />
          </li>
        );
      })}
    </ul>
  );
}

/** In the user's unit. */
function formatValue(features: FeatureTable, feature: MeasurementFeature, value = Number.NaN) {
  // `getValue` takes a record of texts by feature, so the number is wrapped as one.
  const converted = features[feature].getValue({ [feature]: String(value) }) ?? Number.NaN;
  // The test is for NaN, not for a falsy value, so a measured 0 is still formatted.
  return Number.isNaN(converted) ? '' : formatFeatureValue(converted, features, feature);
}
