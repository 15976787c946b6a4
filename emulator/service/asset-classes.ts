/*
 * Lists, reads, creates, changes and deletes the asset classes that a plant keeps in a map by id,
 * and tells which positions use a class. Creating and updating both end in one save function,
 * which checks the thresholds and stamps the time. Positions refer to a class only by its id, so
 * deletion first looks through the plant's assets for users.
 */
import type { AssetClass } from '../../src/core/domain/asset-classes.ts';
import { toAssetId } from '../../src/core/domain/ids.ts';
import { invalid, invalidRequest, notFound, quotaExceeded } from './errors.ts';
import { key, number, record, text } from './input.ts';
import { operation } from './operation.ts';
import { pageInput, takePage } from './paging.ts';
import { toUuid } from './plant/noise.ts';
import { createName, type Plant } from './plant/plant.ts';

/**
 * Only creation checks this limit; an update replaces an entry and cannot raise the count.
 */
const mostClasses = 25;

const sentClass = {
  AssetClassName: key,
  AssetClassDescription: text,
  AssetClassThresholds: record({ WarningThreshold: number, AlarmThreshold: number }),
};

export const listAssetClasses = operation(pageInput, {
  right: ['READ', 'ASSET_CLASS'],
  run: (paging, { plant }) => {
    // Classes come in the order in which the map received them; 25 of them make pages of 10, 10
    // and 5.
    const { page, NextToken } = takePage([...plant.assetClasses.values()], paging, 10);
    return { AssetClassList: page, NextToken };
  },
});

export const getAssetClass = operation(
  { AssetClassId: key },
  {
    right: ['READ', 'ASSET_CLASS'],
    run: ({ AssetClassId }, { plant }) => ({ AssetClass: findAssetClass(plant, AssetClassId) }),
  },
);

export const createAssetClass = operation(sentClass, {
  right: ['WRITE', 'ASSET_CLASS'],
  run: (sent, { plant, now }) => {
    // With 24 classes one more fits, with 25 none does. A full project is refused before the
    // thresholds are looked at.
    if (plant.assetClasses.size >= mostClasses) {
      throw quotaExceeded(`A project holds at most ${mostClasses} asset classes.`);
    }
    const AssetClassId = toUuid(createName(plant, now));
    return { AssetClass: saveAssetClass(plant, { ...sent, AssetClassId }, now) };
  },
});

export const updateAssetClass = operation(
  { AssetClass: record({ AssetClassId: key, ...sentClass }) },
  {
    right: ['WRITE', 'ASSET_CLASS'],
    run: ({ AssetClass }, { plant, now }) => {
      // Called for its error alone: without it, saving under an unknown id would quietly add a
      // class and bypass the quota.
      findAssetClass(plant, AssetClass.AssetClassId);
      return { AssetClass: saveAssetClass(plant, AssetClass, now) };
    },
  },
);

export const deleteAssetClass = operation(
  { AssetClassId: key },
  {
    right: ['WRITE', 'ASSET_CLASS'],
    run: ({ AssetClassId }, { plant }) => {
      findAssetClass(plant, AssetClassId);
      // A position left with the id of a deleted class would have no class name to show.
      if (getPositionsOf(plant, AssetClassId).length > 0) {
        throw invalid('Positions still use this asset class.');
      }
      plant.assetClasses.delete(AssetClassId);
      return undefined;
    },
  },
);

export const listAssetClassPositionAssociations = operation(
  { AssetClassId: key, ...pageInput },
  {
    right: ['READ', 'ASSET_CLASS'],
    run: ({ AssetClassId, ...paging }, { plant }) => {
      const { page, NextToken } = takePage(getPositionsOf(plant, AssetClassId), paging);
      const AssetClassAssociationList = page.map((position) => ({
        PositionId: toAssetId(position),
        PositionName: position.DisplayName,
      }));
      return { AssetClassAssociationList, NextToken };
    },
  },
);

function findAssetClass(plant: Plant, id: string): AssetClass {
  const assetClass = plant.assetClasses.get(id);
  if (!assetClass) throw notFound(`Asset class ${id} does not exist.`);
  return assetClass;
}

/**
 * Replaces the whole entry under its id, so the caller must pass a complete class. The timestamp
 * is renewed on every save, even when the thresholds stay the same.
 */
function saveAssetClass(plant: Plant, sent: AssetClass, now: number): AssetClass {
  const { WarningThreshold, AlarmThreshold } = sent.AssetClassThresholds;
  // Checked before the map is touched, so a refused update leaves the old class in place. 0.001
  // with 0.002 passes; 0.002 with 0.002 does not.
  if (WarningThreshold <= 0 || AlarmThreshold <= WarningThreshold) {
    throw invalidRequest('The alarm must lie above the warning, and both above 0.');
  }
  const assetClass = { ...sent, ThresholdsLastUpdatedTimestamp: now };
  plant.assetClasses.set(assetClass.AssetClassId, assetClass);
  return assetClass;
}

function getPositionsOf(plant: Plant, assetClassId: string) {
  return [...plant.assets.all.values()].filter(({ AssetClassId }) => AssetClassId === assetClassId);
}
