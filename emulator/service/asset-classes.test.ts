/*
 * Exercises the asset class calls from outside, through the call function of an entered plant: the
 * quota, paging, the protection of classes in use and the threshold rules.
 */
import { expect, test } from 'vitest';
import type { AssetClass } from '../../src/core/domain/asset-classes.ts';
import { enterPlant } from './enter-plant.ts';

const newClass = {
  AssetClassName: 'New class',
  AssetClassDescription: 'Not known before',
  AssetClassThresholds: { WarningThreshold: 0.001, AlarmThreshold: 0.002 },
};

interface Page {
  AssetClassList: AssetClass[];
  NextToken?: string;
}

test('a project has room for 25 classes, listed ten by ten', () => {
  const { call } = enterPlant();
  // One creation succeeds and the next is refused, so the plant must start with exactly 24
  // classes.
  expect(call('POST /v1/asset-class', newClass).status).toBe(200);
  expect(call('POST /v1/asset-class', newClass).type).toBe('ServiceQuotaExceededException');

  const lengths = [];
  let page: Page = { AssetClassList: [] };
  // The first round sends no token, and an answer without one ends the loop. The lengths add up to
  // 25, so the refused class was not stored.
  do {
    const { NextToken } = page;
    page = call<Page>('GET /v1/asset-class', NextToken ? { NextToken } : {}).body;
    lengths.push(page.AssetClassList.length);
  } while (page.NextToken);
  expect(lengths).toEqual([10, 10, 5]);
});

test('a class that a position uses stays', () => {
  const { plant, call } = enterPlant();
  const used = [...plant.assetClasses.values()].find(
    ({ AssetClassName }) => AssetClassName === 'Laboratory rig',
  );
  const key = { AssetClassId: used?.AssetClassId };
  expect(call('PUT /v1/asset-class/:AssetClassId', key).type).toBe('ValidationException');
  const route = 'GET /v1/asset-class-association/:AssetClassId/assetClassAssociations';
  expect(call(route, key).body).toEqual({
    AssetClassAssociationList: [
      { PositionId: '/plant/lab/@asset/rig1//table', PositionName: 'Table' },
    ],
  });
});

// Each row breaks one rule: a warning of 0 is not above 0, and equal thresholds leave no gap
// between warning and alarm.
test.each([
  [0, 0.002],
  [0.002, 0.002],
])('refuses a warning from %d m/s on with an alarm from %d', (WarningThreshold, AlarmThreshold) => {
  const AssetClassThresholds = { WarningThreshold, AlarmThreshold };
  const answer = enterPlant().call('POST /v1/asset-class', { ...newClass, AssetClassThresholds });
  expect(answer.type).toBe('InvalidRequestException');
});
