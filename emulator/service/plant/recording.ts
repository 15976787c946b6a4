import type { Measurement } from '../../../src/core/domain/measurements.ts';
import { noise, toSeed } from './noise.ts';

/** What a position's sensors have measured: worked out from the time, never stored. */
export interface Recording {
  seed: number;
  /** On a quiet day. */
  usual: Level;
  /** One for each time that a sensor was paired or changed its rhythm, the oldest first. */
  spans: Span[];
  episodes: Episode[];
  /** Makes an odd measurement of a good one, or none. */
  alter?: (measurement: Measurement, index: number) => Measurement | undefined;
}

/** Velocity in m/s, temperature in degrees Celsius. */
export interface Level {
  velocity: number;
  temperature: number;
}

/** Times are in ms. */
export interface Span {
  from: number;
  to: number;
  every: number;
}

/** A time in which something is wrong with the machine. */
export interface Episode {
  from: number;
  to: number;
  level: Level;
}

/** That of a healthy machine whose position has these thresholds, in m/s. */
export function createRecording(
  name: string,
  thresholds: { warning: number },
  span: Span,
): Recording {
  const seed = toSeed(name);
  const usual = { velocity: thresholds.warning * 0.45, temperature: 38 + 8 * noise(seed, 0) };
  return { seed, usual, spans: [span], episodes: [] };
}

export const minute = 60_000;
export const hour = 60 * minute;
export const day = 24 * hour;

/** Values rise for this long before the service says that something is wrong. */
const rise = 12 * hour;

export interface Window {
  from: number;
  to: number;
  isDescending?: boolean;
}

export function* readMeasurements(recording: Recording, window: Window): Generator<Measurement> {
  for (const { span, index } of getTimes(recording.spans, window)) {
    const measurement = measure(recording, span, index);
    const altered = recording.alter ? recording.alter(measurement, index) : measurement;
    if (altered) yield altered;
  }
}

function* getTimes(spans: Span[], { from, to, isDescending }: Window) {
  for (const span of isDescending ? spans.toReversed() : spans) {
    const first = Math.max(0, Math.ceil((from - span.from) / span.every));
    const last = Math.floor((Math.min(to, span.to) - span.from) / span.every);
    for (let step = 0; step <= last - first; step++) {
      const index = isDescending ? last - step : first + step;
      yield { span, index };
    }
  }
}

function measure({ seed, usual, episodes }: Recording, span: Span, index: number): Measurement {
  const elapsed = index * span.every;
  const timestamp = span.from + elapsed;
  let { velocity, temperature } = usual;
  for (const { from, to, level } of episodes) {
    if (timestamp < from - rise || timestamp >= to) continue;
    const share = Math.min(1, 1 - (from - timestamp) / rise);
    velocity = Math.max(velocity, mix(usual.velocity, level.velocity, share));
    temperature = Math.max(temperature, mix(usual.temperature, level.temperature, share));
  }

  const rhythm =
    0.09 * Math.sin((2 * Math.PI * elapsed) / day) +
    0.05 * Math.sin((2 * Math.PI * elapsed) / (7 * day));
  const x = velocity * (1 + rhythm + 0.1 * noise(seed + 1, index));
  const y = velocity * (1 + rhythm + 0.1 * noise(seed + 2, index)) * 0.75;
  const z = velocity * (1 + rhythm + 0.1 * noise(seed + 3, index)) * 0.55;
  return {
    Timestamp: timestamp,
    SensorTimestamp: timestamp - 2000,
    FeatureValues: {
      rmsVelocity: Math.hypot(x, y, z).toFixed(7),
      isoRmsVelocity: Math.max(x, y, z).toFixed(7),
      xAxisVelocityRms: x.toFixed(7),
      yAxisVelocityRms: y.toFixed(7),
      zAxisVelocityRms: z.toFixed(7),
      temperature: (temperature + 15 * rhythm + noise(seed + 4, index)).toFixed(1),
    },
  };
}

const mix = (low: number, high: number, share: number) => low + (high - low) * share;

/** From `now` on the sensor measures in another rhythm; without one it has been removed. */
export function changeRhythm(recording: Recording, now: number, every?: number): Recording {
  const spans = recording.spans.map((span) => ({ ...span, to: Math.min(span.to, now - 1) }));
  if (every) spans.push({ from: now, to: Number.POSITIVE_INFINITY, every });
  return { ...recording, spans };
}

/** The machine has been repaired. */
export function endEpisodes(recording: Recording, now: number): Recording {
  const episodes = recording.episodes.map((one) => ({ ...one, to: Math.min(one.to, now) }));
  return { ...recording, episodes };
}
