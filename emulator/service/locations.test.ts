/*
 * Walks down the sites of one scenario and notes the name, the level and the state of the first
 * asset listed at each.
 */
import { expect, test } from 'vitest';
import type { Location } from '../../src/core/domain/locations.ts';
import type { ListAssetsAnswer } from '../../src/core/service/assets.ts';
import { enterPlant } from './enter-plant.ts';

test('a plant may have four levels, and a machine in alarm on each of the lower ones', () => {
  const { call } = enterPlant({ scenario: 'levels' });
  const list = (ParentId: string) =>
    call<{ LocationSummaries: Location[] }>('GET /v2/projects/:Project/locations', {
      Project: 'demo',
      ParentId,
    }).body.LocationSummaries;
  const seen: [name: string, level: number, worst?: string][] = [];
  // Follows the first child of each location; an empty list gives undefined and ends the walk.
  for (let [location] = list('//plant'); location; [location] = list(location.Id)) {
    // Turns an id such as `/plant//hall-a` back into the path `/plant/hall-a`.
    const SitePath = location.Id.replace('//', '/');
    const [worst] = call<ListAssetsAnswer>('ListAssets', { SitePath }).body.AssetList;
    seen.push([location.DisplayName, location.HierarchyLevel, worst?.State]);
  }
  expect(seen).toEqual([
    ['Hall A', 1, 'ALARM'],
    ['Line 1', 2, 'ALARM'],
    ['Cell 1', 3, 'ALARM'],
  ]);
});
