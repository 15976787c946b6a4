/*
 * Answers the calls that list, read, create, change, move and delete assets and their positions,
 * which share one register and one record type. An asset is found by site path and asset path, and
 * that key stays the same for good; its ParentId says where it belongs now, and lists by site go
 * by that. Changes are checked first and then saved to the register, and answers pass through a
 * last step that adds the name of the class. The lookup that refuses unknown assets also serves
 * the state transitions.
 */
import type { Asset } from '../../src/core/domain/assets.ts';
import { ComponentTypes } from '../../src/core/domain/component-types.ts';
import {
  isPathOrBelow,
  parseAssetId,
  toAssetId,
  toLocationId,
  toSitePath,
} from '../../src/core/domain/ids.ts';
import { conflict, invalidRequest, notFound, type ServiceError } from './errors.ts';
import { displayName, flag, key, oneOf, optional, record, text } from './input.ts';
import { type Caller, operation } from './operation.ts';
import { pageInput, takePage } from './paging.ts';
import { type AssetKey, getParentPath, isPositionPath } from './paths.ts';
import { findIsoClass } from './plant/asset-classes.ts';
import type { AssetRecord } from './plant/asset-register.ts';
import type { Plant } from './plant/plant.ts';
import { getOpenSites } from './rights.ts';

const assetKey = { SitePath: key, AssetPath: key };

/** What people say of an asset or a position; the rest is the service's to say. */
const sentAsset = {
  ...assetKey,
  DisplayName: displayName,
  Type: optional(oneOf(...ComponentTypes)),
  Criticality: optional(text),
  AssetClassId: optional(key),
};

export const listAssets = operation(
  {
    SitePath: optional(key),
    AssetPath: optional(key),
    Recursive: optional(flag),
    DisplayNamePrefix: optional(text),
    ...pageInput,
  },
  {
    right: ['READ', 'ASSET'],
    // The prefix is taken out of the question and defaults to an empty text, which every name
    // starts with. Filtering comes before paging, so pages are cut from matches only, and class
    // names are looked up just for the page returned.
    run: ({ DisplayNamePrefix = '', ...asked }, caller) => {
      const isListed = createListFilter(asked, caller);
      const records = [...caller.plant.assets.all.values()].filter(
        (asset) => isListed(asset) && asset.DisplayName.startsWith(DisplayNamePrefix),
      );
      const { page, NextToken } = takePage(records, asked);
      return { AssetList: page.map((asset) => toAsset(caller.plant, asset)), NextToken };
    },
  },
);

interface ListQuestion {
  SitePath?: string;
  AssetPath?: string;
  Recursive?: boolean;
  /**
   * Part of the question because a value of 1 changes the scope of a list at the root, not only
   * its length.
   */
  MaxResults?: number;
}

/**
 * Works out the sites once and returns a test for single assets, so a large register does not
 * repeat that work for each entry.
 */
function createListFilter(
  { SitePath, AssetPath, Recursive = false, MaxResults }: ListQuestion,
  caller: Caller,
): (asset: AssetRecord) => boolean {
  const rootPath = caller.plant.project.RootSitePath;
  const asked = SitePath ?? rootPath;
  if (AssetPath) {
    // Compares the whole parent path: /pump1/bearing belongs to /pump1, while a position of
    // /pump10 does not. Since the site path is part of the lasting key, the positions of a moved
    // asset are still found under its first site.
    return (asset) => asset.SitePath === asked && getParentPath(asset.AssetPath) === AssetPath;
  }
  // At the root a list spans the whole project, but who asks for one asset alone wants to know
  // whether the root has any of its own.
  const isSpanning = Recursive || (asked === rootPath && MaxResults !== 1);
  // Starts from the sites open to the caller, so a closed one contributes nothing even when the
  // list spans the project. Without spanning, only the site asked for can remain.
  const sitePaths = [...getOpenSites(caller)].filter((path) =>
    isSpanning ? isPathOrBelow(path, asked) : path === asked,
  );
  const parentIds = new Set(sitePaths.map(toLocationId));
  // Going by ParentId lists a moved asset at its new site. Positions carry the same ParentId as
  // their asset, so they have to be left out explicitly unless the list is recursive.
  return (asset) =>
    parentIds.has(asset.ParentId) && (Recursive || !isPositionPath(asset.AssetPath));
}

export const getAsset = operation(assetKey, {
  right: ['READ', 'ASSET'],
  run: (asked, { plant }) => ({ Asset: toAsset(plant, findAsset(plant, asked)) }),
});

export const createAsset = operation(
  { Asset: record(sentAsset) },
  {
    right: ['WRITE', 'ASSET'],
    site: ({ Asset }) => Asset.SitePath,
    run: ({ Asset }, { plant }) => {
      const { SitePath, AssetPath } = Asset;
      const parentPath = getParentPath(AssetPath);
      // A path with one part has no parent and skips the lookup. For a position the asset must
      // exist already, or findAsset refuses the call.
      const parent = parentPath ? findAsset(plant, { SitePath, AssetPath: parentPath }) : undefined;
      // One or two parts are allowed: /pump1 and /pump1/motor-de fit, /pump1/ and /a/b/c do not.
      const isMisplaced = !/^(\/[^/]+){1,2}$/.test(AssetPath) || !plant.sites.has(SitePath);
      if (isMisplaced) throw invalidRequest(`There is no place for ${SitePath}${AssetPath}.`);
      if (plant.assets.find(Asset)) throw conflict(`${SitePath}${AssetPath} already exists.`);
      assertClass(plant, Asset.AssetClassId);

      // A position takes over the ParentId of its asset, which may have moved, so that both are
      // listed at the same site. Only a new asset derives it from its own site path.
      const ParentId = parent?.ParentId ?? toLocationId(SitePath);
      const asset: AssetRecord = { ...Asset, ParentId, State: 'UNKNOWN' };
      plant.assets.save({ ...asset, ConnectivityState: 'ONLINE' });
      // Reads the asset back, so the answer shows what the register holds after saving and not
      // just what was sent.
      return { Asset: toAsset(plant, findAsset(plant, asset)) };
    },
  },
);

/** Changes only what is sent. */
export const updateAsset = operation(
  {
    Asset: record({
      ...sentAsset,
      DisplayName: optional(displayName),
      ModelProperties: optional(
        record({
          VibrationISOProperties: optional(
            record({
              IsMuted: optional(flag),
              MutedThreshold: optional(oneOf('ALARM', 'WARNING')),
            }),
          ),
        }),
      ),
    }),
  },
  {
    right: ['WRITE', 'ASSET'],
    site: ({ Asset }) => Asset.SitePath,
    run: ({ Asset }, { plant }) => {
      const asset = findAsset(plant, Asset);
      // When no class is sent the present one stands in, so the comparison below sees no change.
      const { AssetClassId = asset.AssetClassId } = Asset;
      assertClass(plant, AssetClassId);
      const isCalm = asset.State === 'HEALTHY' || asset.State === 'UNKNOWN';
      // Only an actual change of class needs a calm state; renaming a position during an alarm
      // goes through, even if its present class is sent along.
      if (AssetClassId !== asset.AssetClassId && !isCalm) {
        throw invalidRequest(
          'To update the ISO class, the target asset position must be in a healthy or unknown state.',
        );
      }
      // Fields that were not sent keep their values. The merge is one level deep: a
      // ModelProperties that is sent replaces the earlier one entirely.
      plant.assets.save({ ...asset, ...Asset });
      return { Asset: toAsset(plant, findAsset(plant, asset)) };
    },
  },
);

export const deleteAsset = operation(assetKey, {
  right: ['WRITE', 'ASSET'],
  run: (asked, { plant }) => {
    const { SitePath, AssetPath } = findAsset(plant, asked);
    const hasSensor = [...plant.sensors.values()].some(
      (sensor) => sensor.SitePath === SitePath && sensor.AssetPath === AssetPath,
    );
    // Refused before anything is removed, so no position or sensor is left pointing at an asset
    // that is gone.
    if (hasSensor || plant.assets.getPositions(asked).length > 0) {
      throw invalidRequest('Delete its positions and sensors first.');
    }
    plant.assets.delete(asked);
    // History and recordings are kept apart from the register under the asset's id. If they
    // stayed, a new asset at the same path would inherit them.
    plant.transitions.delete(toAssetId(asked));
    plant.recordings.delete(toAssetId(asked));
    return undefined;
  },
});

/** An asset keeps its path for good; where it belongs is told by its parent. */
export const updateAssetParent = operation(
  { AssetId: key, ParentId: key },
  {
    right: ['WRITE', 'ASSET'],
    site: ({ AssetId }) => parseAssetId(AssetId)?.SitePath,
    run: ({ AssetId, ParentId }, { plant }) => {
      // The register is keyed by asset id, so the id can be looked up without taking it apart.
      const asset = plant.assets.all.get(AssetId);
      const isKnown = asset && plant.sites.has(toSitePath(ParentId));
      if (!isKnown) throw notFound(`${AssetId} or ${ParentId} does not exist.`);
      // The positions have to move along, or recursive lists would still show them at the old
      // site. They are gathered into an array before the first save, and only ParentId changes.
      for (const moved of [asset, ...plant.assets.getPositions(asset)]) {
        plant.assets.save({ ...moved, ParentId });
      }
      return undefined;
    },
  },
);

/**
 * The caller chooses the kind of error through refuse, which receives the finished message;
 * without it an unknown asset counts as an invalid request.
 */
export function findAsset(
  plant: Plant,
  asked: AssetKey,
  refuse: (message: string) => ServiceError = invalidRequest,
): AssetRecord {
  const asset = plant.assets.find(asked);
  if (!asset) throw refuse(`${asked.SitePath}${asked.AssetPath} does not exist.`);
  return asset;
}

function assertClass(plant: Plant, id: string | undefined): void {
  // Having no class is allowed. Otherwise the id must belong to an ISO class or to one of the
  // plant's own.
  if (!id || findIsoClass(id) || plant.assetClasses.has(id)) return;
  throw invalidRequest(`Asset class ${id} does not exist.`);
}

/** Adds what the class of a position is called. */
function toAsset(plant: Plant, asset: AssetRecord): Asset {
  const { AssetClassId } = asset;
  if (!AssetClassId) return asset;
  // An ISO class gives its own name to both fields, such as CLASS2 and CLASS2. Any other class
  // shows as CUSTOM with the name looked up now, so a renamed class appears in the next answer
  // without the assets being saved again.
  const isoClass = findIsoClass(AssetClassId);
  return {
    ...asset,
    IsoClass: isoClass ?? 'CUSTOM',
    AssetClassName: isoClass ?? plant.assetClasses.get(AssetClassId)?.AssetClassName,
  };
}
