/*
 * Builds the complete in-memory plant for one scenario. It starts from an empty plant with the
 * project, the root site, the users and the root associations, then adds sites, asset classes and
 * gateways, then assets, and at last notifications. Machines come as plans from the hall modules
 * and the constants below, and addAssets is handed the plant itself together with a site path.
 * Steps that need a time share one `now`, so all times in a plant agree.
 */
import type { DemoUser, Scenario } from '../contract.ts';
import { addAssets } from './add-assets.ts';
import { createAssetClasses } from './asset-classes.ts';
import { AssetRegister } from './asset-register.ts';
import { createGateways } from './gateways.ts';
import { hallA } from './hall-a.ts';
import { createHallB } from './hall-b.ts';
import { levels } from './levels.ts';
import { createManyNotifications, createNotifications } from './notifications.ts';
import { createAssociations, createSiteAssociations, createUsers } from './people.ts';
import type { AssetPlan } from './plans.ts';
import type { Plant } from './plant.ts';

const rootPath = '/plant';
const hallAPath = `${rootPath}/hall-a`;
const hallBPath = `${rootPath}/hall-b`;
const labPath = `${rootPath}/lab`;

/** The same plant at every start; all its times are relative to `now`. */
export function createPlant(
  { scenario, user }: { scenario: Scenario; user: DemoUser },
  now: number,
): Plant {
  const plant = createEmptyPlant(user);
  // Even here the root site, the users and the three root associations exist, so the demo users
  // keep their roles.
  if (scenario === 'empty') return plant;

  const isLarge = scenario === 'large';
  plant.hasRecallEvent = scenario === 'recall';
  plant.sites.set(hallAPath, { Path: hallAPath, DisplayName: 'Hall A' });
  plant.sites.set(hallBPath, { Path: hallBPath, DisplayName: 'Hall B' });
  plant.sites.set(labPath, { Path: labPath, DisplayName: 'Laboratory', Restricted: true });
  // These follow the root associations. Their paths are put together from the root and literal
  // endings in people.ts, which must stay equal to the path constants above.
  plant.associations.push(...createSiteAssociations(rootPath));
  plant.assetClasses = createAssetClasses(scenario === 'classes25' ? 25 : 24, now);
  plant.gateways = createGateways({ hallAPath, hallBPath, isLarge }, now);

  addAssets(plant, hallAPath, hallA, now);
  // Machines past the first 70 get no positions, so the large hall has 3530 bare ones and the
  // usual hall none.
  addAssets(plant, hallBPath, createHallB(isLarge ? 3600 : 70), now);
  addAssets(plant, labPath, lab, now);
  if (scenario === 'rootAssets') addAssets(plant, rootPath, yard, now);
  if (scenario === 'levels') addLevels(plant, hallAPath, now);

  plant.notifications = createNotifications(hallAPath, now);
  if (isLarge) plant.notifications.push(...createManyNotifications(hallBPath, now));
  return plant;
}

function addLevels(plant: Plant, topPath: string, now: number): void {
  let Path = topPath;
  for (const { id, name, assets } of levels) {
    // The path accumulates, so each level nests in the one before: /plant/hall-a/line1, then
    // /plant/hall-a/line1/cell1. Reordering the levels changes their paths.
    Path += `/${id}`;
    plant.sites.set(Path, { Path, DisplayName: name });
    addAssets(plant, Path, assets, now);
  }
}

/**
 * Makes new maps and arrays on every call, so two plants share no collections. The root is in
 * `sites` from the start and stays first, since a Map iterates in insertion order.
 */
function createEmptyPlant(user: DemoUser): Plant {
  const DisplayName = 'Riverside plant';
  return {
    user,
    project: {
      Name: '00000000000',
      DisplayName,
      RootSitePath: rootPath,
      UserPoolSource: 'USERS',
    },
    hasRecallEvent: false,
    sites: new Map([[rootPath, { Path: rootPath, DisplayName }]]),
    assets: new AssetRegister(),
    assetClasses: new Map(),
    transitions: new Map(),
    recordings: new Map(),
    sensors: new Map(),
    commissionings: new Map(),
    gateways: new Map(),
    users: createUsers(),
    associations: createAssociations(rootPath),
    notifications: [],
    signIns: new Map(),
    sessions: new Map(),
    nameCount: 0,
  };
}

const lab: AssetPlan[] = [
  {
    id: 'rig1',
    name: 'Test rig 1',
    positions: [{ id: 'table', name: 'Table', type: 'OTHER', class: 'Laboratory rig' }],
  },
];

/** Machines that belong to no site. */
const yard: AssetPlan[] = [
  {
    id: 'tower1',
    name: 'Cooling tower',
    positions: [{ id: 'fan', name: 'Fan', type: 'FAN', class: 'Cooling towers' }],
  },
  { id: 'generator1', name: 'Emergency generator' },
];
