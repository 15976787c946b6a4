/*
 * Follows one site through creation, listing and deletion, and shows that an asset on it prevents
 * the deletion.
 */
import { expect, test } from 'vitest';
import type { Site } from '../../src/core/domain/sites.ts';
import { enterPlant } from './enter-plant.ts';

test('a new site is there from the next list on, until it is deleted', () => {
  const { call } = enterPlant();
  const listPaths = () =>
    call<{ SiteList: Site[] }>('ListSites').body.SiteList.map(({ Path }) => Path);
  const before = listPaths();
  const Path = '/plant/hall-c';
  call('CreateSite', { Site: { Path, DisplayName: 'Hall C' } });
  expect(listPaths()).toEqual([...before, Path]);

  const Asset = { SitePath: Path, AssetPath: '/pump', DisplayName: 'Pump' };
  call('CreateAsset', { Asset });
  expect(call('DeleteSite', { SitePath: Path }).type).toBe('InvalidRequestException');
  // The same object serves as the key, since it holds both paths. Without this step the site would
  // still count as used.
  call('DeleteAsset', Asset);
  call('DeleteSite', { SitePath: Path });
  expect(listPaths()).toEqual(before);
});
