// What the tests of asset lists and asset pages share: a service that lists assets, and the pages that
// show them.
import { useLayoutEffect } from 'react';
import type { Asset } from '../core/domain/assets.ts';
import { saveFeatureFlags } from '../core/domain/flags.ts';
import { getParentAssetPath, isPathOrBelow, toAssetId, toLocationId } from '../core/domain/ids.ts';
import type { AccessLevel } from '../core/domain/people.ts';
import { PagePathTests } from '../core/router/page-paths.ts';
import { useLocation } from '../core/router/router.tsx';
import type { ListAssetsBody } from '../core/service/assets.ts';
import type { TestAnswer, TestRequest, TestService } from '../core/service/testing.ts';
import { useStoreDispatch, useStoreSelector } from '../core/store/hooks.ts';
import { setAccessRights } from '../core/store/slices/access-rights.ts';
import { setCurrentLocationId, setLegacySites } from '../core/store/slices/locations.ts';
import { setPathContext } from '../core/store/slices/path-context.ts';
import { enterPlant, hallA, plant } from '../widgets/testing.tsx';
import { AssetDetailsPage } from './details/AssetDetailsPage.tsx';
import { AssetsPage } from './list/AssetsPage.tsx';
import { AssetHeaderArea } from './navigation/AssetHeaderArea.tsx';

const SitePath = hallA.Path;

/** An asset of hall A, or a position: "/pump/motor". */
export const makeAsset = (AssetPath: string, record: Partial<Asset> = {}): Asset => ({
  SitePath,
  AssetPath,
  DisplayName: AssetPath.split('/').at(-1) ?? '',
  ParentId: toLocationId(SitePath),
  ...record,
});

interface AssetPlant {
  assets: Asset[];
  right?: AccessLevel;
  /** The user works here, in hall A unless given. */
  sitePath?: string;
  /** How many records the service lists at once. */
  pageSize?: number;
  /** By the operation, in place of what the plant would say. */
  answers?: Record<string, (request: TestRequest) => TestAnswer | Promise<TestAnswer> | undefined>;
}

/** Later changes of the record are changes of the plant. */
export function enterAssetPlant(service: TestService, plan: AssetPlant): void {
  const { store } = service;
  saveFeatureFlags({});
  enterPlant(service, (request) => {
    const operation = request.path.split('/').at(-1) ?? '';
    const own = plan.answers?.[operation]?.(request);
    if (own) return own;
    const asked = (request.body ?? {}) as ListAssetsBody;
    if (operation === 'ListAssets') return { body: listAssets(plan, asked) };
    if (operation === 'GetAsset') {
      const Asset = plan.assets.find(({ AssetPath }) => AssetPath === asked.AssetPath);
      return Asset ? { body: { Asset } } : { status: 400 };
    }
    return { body: { Sensors: [], AssetClassList: [] } };
  });
  const sitePath = plan.sitePath ?? SitePath;
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  store.dispatch(setCurrentLocationId({ locationId: toLocationId(sitePath) }));
  const accessRights = { ASSET: plan.right ?? 'WRITE' };
  store.dispatch(setAccessRights({ currentSitePath: sitePath, accessRights }));
}

function listAssets(
  { assets, pageSize = 500 }: AssetPlant,
  { SitePath: asked = '', AssetPath = '', Recursive, NextToken = '0' }: ListAssetsBody,
) {
  const records = assets.filter((asset) => {
    const parentPath = getParentAssetPath(asset.AssetPath);
    if (AssetPath) return parentPath === AssetPath;
    return Recursive
      ? isPathOrBelow(asset.SitePath, asked)
      : asset.SitePath === asked && parentPath === '';
  });
  const end = Number(NextToken) + pageSize;
  return {
    AssetList: records.slice(Number(NextToken), end),
    NextToken: end < records.length ? String(end) : undefined,
  };
}

/** The pages as the program shows them, each at its address. That of a position is another subject. */
export function AssetPages() {
  const { pathname } = useLocation();
  const { AssetId, PositionId } = useStoreSelector(({ pathContext }) => pathContext);
  const dispatch = useStoreDispatch();
  const [, SitePath = '', AssetPath = ''] = /^(.+)\/@assets(.*)\/@details/.exec(pathname) ?? [];
  const id = AssetPath ? toAssetId({ SitePath, AssetPath }) : undefined;
  const isPosition = PagePathTests.isPositionDetails(pathname);
  useLayoutEffect(() => {
    dispatch(setPathContext(isPosition ? { PositionId: id } : { AssetId: id }));
  }, [id, isPosition, dispatch]);
  return (
    <>
      <AssetHeaderArea />
      {!isPosition && id && id === AssetId && <AssetDetailsPage />}
      {!id && !AssetId && !PositionId && <AssetsPage />}
    </>
  );
}
