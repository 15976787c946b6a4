/*
 * Runs the asset class requests against a test service and looks at what its store holds
 * afterwards. Each test starts from a list with the single class 'old', so a list that was
 * replaced, extended or left alone can be told apart by its names.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { AssetClass } from '../domain/asset-classes.ts';
import { addAssetClasses, setAssetClasses } from '../store/slices/asset-classes.ts';
import { requestAllAssetClasses } from './asset-classes.ts';
import { createTestService } from './testing.ts';

const service = await createTestService();
const { store } = service;
const names = () => store.getState().assetClasses.map(({ AssetClassName }) => AssetClassName);

/**
 * The name falls back to the id, so tests can compare short names.
 */
const makeClass = (AssetClassId: string, AssetClassName = AssetClassId): AssetClass => ({
  AssetClassId,
  AssetClassName,
  AssetClassThresholds: { WarningThreshold: 1, AlarmThreshold: 2 },
});

beforeEach(() => {
  service.signIn();
  store.dispatch(setAssetClasses([makeClass('old')]));
});

test('a list of several pages takes the place of the old one at its end', async () => {
  service.answerWith(({ path }) => {
    // Checked at each page request: had the first page been stored at once, the second request
    // would find 'a' here.
    expect(names()).toEqual(['old']);
    return path.includes('next-token=2')
      ? { body: { AssetClassList: [makeClass('b')] } }
      : { body: { AssetClassList: [makeClass('a')], NextToken: '2' } };
  });
  await requestAllAssetClasses().doRequest();
  expect(names()).toEqual(['a', 'b']);
});

test('a list that breaks off leaves the old one', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  service.answerWith(({ path }) =>
    path.includes('next-token')
      ? { status: 500 }
      : { body: { AssetClassList: [makeClass('a')], NextToken: '2' } },
  );
  await expect(requestAllAssetClasses().doRequest()).rejects.toThrow();
  expect(names()).toEqual(['old']);
});

test('a list that goes on failing says so once', async () => {
  service.answerWith(() => ({
    status: 429,
    headers: { 'x-hxqn-errortype': 'ThrottlingException' },
  }));
  const fail = (lastFailure?: unknown) =>
    requestAllAssetClasses()
      .doRequest({ lastFailure })
      .catch((error) => error);
  // The first failure is handed to the second try as its last one, and only one error is stored
  // for both.
  await fail(await fail());
  expect(store.getState().apiErrors).toHaveLength(1);
});

test('a page that arrives twice lists nothing twice', () => {
  store.dispatch(addAssetClasses([makeClass('a')]));
  // 'a' is held already: it takes the new name and keeps its place, while 'b' goes to the end.
  store.dispatch(addAssetClasses([makeClass('a', 'renamed'), makeClass('b')]));
  expect(names()).toEqual(['old', 'renamed', 'b']);
});
