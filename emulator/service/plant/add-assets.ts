/*
 * Turns the plans for one site into assets, positions, state transitions, sensors and recordings
 * of the plant. The asset classes and gateways must be in the plant beforehand, since positions
 * look up their class by name and sensors their gateway by site. All times are counted back from
 * the one "now" that is passed down.
 */
import { toAssetId, toLocationId } from '../../../src/core/domain/ids.ts';
import type { AssetKey } from '../paths.ts';
import { findAssetClassId, getThresholds } from './asset-classes.ts';
import { getUsualHistory, toEpisodes, toTransition } from './history.ts';
import { noise, toHex, toSeed } from './noise.ts';
import type { AssetPlan, MeasuredPlan, PositionPlan } from './plans.ts';
import type { Plant } from './plant.ts';
import { createRecording, day, minute, type Span } from './recording.ts';
import { createSensor } from './sensors.ts';

export function addAssets(plant: Plant, SitePath: string, plans: AssetPlan[], now: number): void {
  const ParentId = toLocationId(SitePath);
  for (const { id, name, positions = [] } of plans) {
    const AssetPath = `/${id}`;
    // UNKNOWN is only a start: the register derives the state of an asset from its positions when
    // it is read.
    plant.assets.save({ SitePath, AssetPath, DisplayName: name, State: 'UNKNOWN', ParentId });
    for (const plan of positions) {
      addPosition(plant, { SitePath, AssetPath: `${AssetPath}/${plan.id}` }, plan, now);
    }
  }
}

function addPosition(plant: Plant, key: AssetKey, plan: PositionPlan, now: number): void {
  const { measured = { days: 30 } } = plan;
  const id = toAssetId(key);
  // Without a sensor the state is UNKNOWN, whatever the plan says.
  const state = plan.sensor === 'none' ? 'UNKNOWN' : (plan.state ?? 'HEALTHY');
  const history = plan.history ?? getUsualHistory(state);
  const assetClassId = findAssetClassId(plant.assetClasses, plan.class);

  // The parent of a position is the location of the site, not the asset. Only its path, such as
  // "/pump/motor", ties it to "/pump".
  plant.assets.save({
    ...key,
    ParentId: toLocationId(key.SitePath),
    DisplayName: plan.name,
    Type: plan.type,
    AssetClassId: assetClassId,
    State: state,
    ConnectivityState: plan.isOffline ? 'OFFLINE' : 'ONLINE',
    ModelProperties: plan.mutedThreshold && {
      VibrationISOProperties: { IsMuted: true, MutedThreshold: plan.mutedThreshold },
    },
  });
  const transitions = history.map((transition) => toTransition(transition, now));
  // Comes before the return below, so a position without a sensor can still have a history.
  if (transitions.length > 0) plant.transitions.set(id, transitions);
  if (plan.sensor === 'none') return;

  const span = measured === 'never' ? undefined : toSpan(measured, id, now);
  // The sensor is paired a minute before its first measurement, or right now if it has never
  // measured.
  addSensor(plant, key, plan, span ? span.from - minute : now);
  if (!span) return;

  const thresholds = getThresholds(plant.assetClasses, assetClassId);
  const recording = createRecording(id, thresholds, span);
  // Episodes build on the usual values of the recording, which must therefore be created first.
  const context = { usual: recording.usual, thresholds, isHealthy: state === 'HEALTHY', now };
  plant.recordings.set(id, {
    ...recording,
    episodes: toEpisodes(history, context),
    alter: plan.alter,
  });
}

function addSensor(plant: Plant, key: AssetKey, { sensor }: PositionPlan, paired: number): void {
  const { pairedSecondsAgo = 0, properties, settings } = sensor === 'none' ? {} : (sensor ?? {});
  const PhysicalId = toHex(toAssetId(key), 12).toUpperCase();
  const gateways = [...plant.gateways.values()];
  // The first gateway of the same site, or undefined if it has none. Properties from the plan are
  // spread later and win.
  const lastGateway = gateways.find(({ SitePath }) => SitePath === key.SitePath)?.PhysicalId;
  const Created = paired - pairedSecondsAgo * 1000;
  plant.sensors.set(
    PhysicalId,
    createSensor({ ...key, PhysicalId, Created }, { lastGateway, ...properties }, settings),
  );
}

/** Sensors don't measure in step: each has its own minute. */
function toSpan(measured: MeasuredPlan, id: string, now: number): Span {
  // By default 48 measurements a day: 30 days give 1440, one every 30 minutes.
  const { days, count = days * 48, endedDaysAgo = 0 } = measured;
  const every = Math.round((days * day) / count);
  const end = now - endedDaysAgo * day;
  // With an interval of 30 minutes, a noise of 0 delays the start by 15 minutes and a noise of 1
  // by 27.
  const delay = every * (0.5 + 0.4 * noise(toSeed(id), 0));
  // A recording that hasn't ended has no upper limit, so it goes on as time passes "now".
  return {
    from: Math.round(end - days * day + delay),
    to: endedDaysAgo ? end : Number.POSITIVE_INFINITY,
    every,
  };
}
