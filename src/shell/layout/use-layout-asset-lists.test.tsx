import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { AssetPages, enterAssetPlant, makeAsset } from '../../assets/testing.tsx';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import type { ListAssetsBody } from '../../core/service/assets.ts';
import { createTestService, type TestRequest } from '../../core/service/testing.ts';
import { changeAsset, setAssetFilter } from '../../core/store/slices/asset-lists.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { renderPage } from '../../widgets/testing.tsx';
import { useLayoutAssetLists } from './use-layout-asset-lists.ts';

const service = await createTestService();
const { store } = service;

const pump = makeAsset('/pump');
const shed = makeAsset('/shed', { SitePath: '/plant', ParentId: '//plant' });

const row = (name: string) => page.getByRole('group', { name: `Asset ${name}` });

/** The service finds nothing more until it is let go. */
let searching: Promise<void> | undefined;

async function listAssets({ body }: TestRequest) {
  const { DisplayNamePrefix, SitePath } = body as ListAssetsBody;
  if (DisplayNamePrefix) await searching;
  // The prefix is not compared, so a search at `/plant` yields the shed, although that name does
  // not begin with `pu`.
  return { body: { AssetList: [pump, shed].filter((asset) => asset.SitePath === SitePath) } };
}

function Layout() {
  useLayoutAssetLists();
  return <AssetPages />;
}

beforeEach(async () => {
  searching = undefined;
  enterAssetPlant(service, { assets: [pump, shed], answers: { ListAssets: listAssets } });
  // Without the first flag neither loader would ask for anything, and without the second the
  // filter would not reach the request.
  saveFeatureFlags({ listAssetsRework: '1', assetSearch: '1' });
  store.dispatch(setAssetFilter({ assetFilter: 'pu' }));
  await renderPage(<Layout />, { address: '/plant/a/@assets' });
  await expect.element(row('pump')).toBeVisible();
});

test('what a search has found goes with its location, and the page shows a machine of the next', async () => {
  let finish = () => {};
  // Set before the move, so that the search of the next location is the one that waits.
  searching = new Promise((resolve) => {
    finish = resolve;
  });
  window.location.hash = '/plant/@assets';
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
  // The search is still held here, so this heading cannot come from its answer.
  await expect.element(page.getByRole('heading', { name: 'shed' })).toBeVisible();
  await expect.element(row('pump')).not.toBeInTheDocument();
  await expect.element(page.getByText('No matches')).not.toBeInTheDocument();
  finish();
  await expect.element(row('shed')).toBeVisible();
});

test('a machine that was moved away is no longer found', async () => {
  store.dispatch(changeAsset({ asset: pump, change: { ParentId: '//plant' } }));
  await expect.element(row('pump')).not.toBeInTheDocument();
});
