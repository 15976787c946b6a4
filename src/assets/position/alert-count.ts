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

/** How many of the health models behind a tab have found something. */
export function countModelAlerts(
  tabId: PositionTabId,
  state: AssetState | undefined,
  transition: AssetStateTransition | undefined,
): number {
  if (isHealthyOrUnknown(state)) return 0;
  const models = transition?.InferenceStateReason?.ModelStateList ?? [];
  const alerting = new Set(
    models.filter(({ State }) => State !== 'HEALTHY').map(({ ModelName }) => ModelName),
  );
  return ModelsOfTabs[tabId].filter((model) => alerting.has(model)).length;
}
