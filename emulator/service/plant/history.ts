/*
 * Turns planned state changes into two matching things: the transition records that tell what was
 * found, and the episodes that make the measurements show it. Plans are read oldest first, and
 * `daysAgo` counts back from `now` in both, so a transition and its episode begin at the same
 * moment.
 */
import type { AssetStateTransition } from '../../../src/core/domain/asset-state-transitions.ts';
import type { AssetState } from '../../../src/core/domain/assets.ts';
import type { TransitionPlan } from './plans.ts';
import { day, type Episode, type Level } from './recording.ts';

const models = ['VIBRATION_ISO', 'VIBRATION_ML', 'TEMPERATURE_ML'] as const;

/** How a position came to its state when nothing else is said. */
export function getUsualHistory(state: AssetState): TransitionPlan[] {
  if (state === 'ALARM' || state === 'WARNING') {
    return [{ daysAgo: 1, state, found: ['VIBRATION_ISO'] }];
  }
  if (state !== 'NEEDS_MAINTENANCE') return [];
  // The warning is a day old and the change to maintenance half a day, the latter without `found`,
  // as when a person caused it.
  return [...getUsualHistory('WARNING'), { daysAgo: 0.5, state }];
}

export function toTransition(
  { daysAgo, state, found }: TransitionPlan,
  now: number,
): AssetStateTransition {
  const Timestamp = now - daysAgo * day;
  if (!found) return { NewState: state, Timestamp };
  const ModelStateList = models.map((ModelName) => ({
    ModelName,
    State: found.includes(ModelName) ? state : ('HEALTHY' as const),
    TriggeredTime: Timestamp,
  }));
  return { NewState: state, Timestamp, InferenceStateReason: { ModelStateList } };
}

/** What the measurements must show for the service to have found what it found. */
export function toEpisodes(
  history: TransitionPlan[],
  {
    usual,
    thresholds,
    isHealthy,
    now,
  }: {
    usual: Level;
    thresholds: { warning: number; alarm: number };
    /** A position can be healthy again without a transition; it was so after a day. */
    isHealthy: boolean;
    now: number;
  },
): Episode[] {
  const { warning, alarm } = thresholds;
  return history.flatMap(({ daysAgo, state, found }, index) => {
    if (!found) return [];
    const from = now - daysAgo * day;
    // A later NEEDS_MAINTENANCE without findings does not end the episode, so the values stay
    // raised. With findings 3 and 0.2 days ago, the first episode ends where the second begins.
    const next = history.slice(index + 1).find((later) => later.found || later.state === 'HEALTHY');
    const isLoud = found.includes('VIBRATION_ISO');
    // With thresholds of 2 and 4, an alarm runs at 5.8 and a warning at 3, halfway between them.
    const loudness = state === 'ALARM' ? alarm * 1.45 : (warning + alarm) / 2;
    return {
      from,
      to: next ? now - next.daysAgo * day : isHealthy ? from + day : Number.POSITIVE_INFINITY,
      level: {
        velocity: isLoud ? loudness : usual.velocity * (found.includes('VIBRATION_ML') ? 1.9 : 1),
        temperature: usual.temperature + (found.includes('TEMPERATURE_ML') ? 25 : 0),
      },
    };
  });
}
