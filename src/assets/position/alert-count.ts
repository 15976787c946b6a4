/*
 * Counts the findings shown as a number beside each tab title, by matching the models of a
 * transition with the tab they belong to.
 */
import type {
  AssetStateTransition,
  HealthModelName,
} from '../../core/domain/asset-state-transitions.ts';
import { isHealthyOrUnknown } from '../../core/domain/asset-states.ts';
import type { AssetState } from '../../core/domain/assets.ts';

export type PositionTabId = 'vibration' | 'temperature' | 'details';

const ModelsOfTabs: Record<PositionTabId, readonly HealthModelName[]> = {
  vibration: ['VIBRATION_ISO', 'VIBRATION_ML'],
  temperature: ['TEMPERATURE_ML'],
  details: [],
};

/** How often the health models behind a tab have found something; temperature is one finding. */
export function countModelAlerts(
  tabId: PositionTabId,
  state: AssetState | undefined,
  transition: AssetStateTransition | undefined,
): number {
  // The state decides first: a HEALTHY position gives 0 even if its last transition was an ALARM.
  if (isHealthyOrUnknown(state)) return 0;
  // A transition without a model list, such as an acknowledgement, counts as no findings.
  const models = transition?.InferenceStateReason?.ModelStateList ?? [];
  const alerts = models.filter(
    ({ ModelName, State }) => ModelsOfTabs[tabId].includes(ModelName) && State !== 'HEALTHY',
  );
  return tabId === 'temperature' ? Math.min(alerts.length, 1) : alerts.length;
}
