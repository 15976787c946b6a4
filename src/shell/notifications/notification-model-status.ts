/*
 * Turns the text arguments of a notification into one optional reading per health model.
 */
import type { Notification } from '../../core/domain/notifications.ts';
import type { ModelStatus } from '../../widgets/asset-state/ModelStatusList.tsx';

const IsoAlgorithmId = 'ISO-v1.0';
const GmmAlgorithmId = 'GMM-v1.0';
const TemperatureAlgorithmId = 'Temperature-v1.0';

/** What the health models found and measured. */
export function notificationModelStatus({ Arguments = {} }: Notification): ModelStatus {
  const ids = Arguments.triggeringAlgorithms?.split(',').map((id) => id.trim()) ?? [];
  // The id decides, not the reading: a value without its id is dropped, while an id without a
  // readable value still gives an entry, with value undefined.
  const read = (id: string, text?: string) =>
    ids.includes(id) ? { value: parse(text) } : undefined;
  return {
    VIBRATION_ISO: read(IsoAlgorithmId, Arguments.isoRmsVelocity),
    VIBRATION_ML: read(GmmAlgorithmId, Arguments.rmsVelocity),
    TEMPERATURE_ML: read(TemperatureAlgorithmId, Arguments.temperature),
  };
}

/**
 * A reading of '0' stays 0; only NaN becomes undefined.
 */
function parse(text = ''): number | undefined {
  const value = Number.parseFloat(text);
  return Number.isNaN(value) ? undefined : value;
}
