/*
 * Covers the path from positions to the state of their asset, and the sort orders built on it.
 * Positions are counted by state, the counts are reduced to the worst state plus one connectivity,
 * and the comparators order assets by that result.
 */
import { expect, test } from 'vitest';
import { aggregateAssetState, countAssetStates } from './asset-health.ts';
import { byAggregatedAssetState, byAssetState, sortByDisplayName } from './asset-order.ts';
import type { AssetState, ConnectivityState, PositionItem } from './assets.ts';
import { toAssetId } from './ids.ts';

const item = (
  DisplayName: string,
  State?: AssetState,
  ConnectivityState?: ConnectivityState,
  Id = toAssetId({ SitePath: '/a', AssetPath: `/${DisplayName}` }),
) => ({ Id, DisplayName, State, ConnectivityState, ParentId: '', AssetId: '', HierarchyLevel: 1 });

test('an offline alarm counts as both, an offline position without a sensor as neither', () => {
  const counts = countAssetStates([
    item('a', 'ALARM', 'OFFLINE'),
    item('b', 'UNKNOWN', 'OFFLINE'),
    item('c', undefined, 'OFFLINE'),
  ]);
  // "b" is UNKNOWN and so left out of OFFLINE, whereas "c" has no state at all: it adds to OFFLINE
  // but to no state, which makes 2 with "a".
  expect(counts).toMatchObject({ ALARM: 1, OFFLINE: 2, UNKNOWN: 1, HEALTHY: 0 });
});

test.each<[string, PositionItem[], AssetState, ConnectivityState]>([
  [
    'the worst',
    [item('a', 'HEALTHY'), item('b', 'ALARM'), item('c', 'WARNING')],
    'ALARM',
    'ONLINE',
  ],
  [
    'one that is offline',
    [item('a', 'NEEDS_MAINTENANCE'), item('b', 'HEALTHY', 'OFFLINE')],
    'NEEDS_MAINTENANCE',
    'OFFLINE',
  ],
  ['none', [], 'UNKNOWN', 'ONLINE'],
])(
  'an asset shows the state of its positions: %s',
  (_, positions, assetState, connectivityState) => {
    const pump = item('pump');
    expect(aggregateAssetState({ '/a/@assets/pump': positions }, pump)).toEqual({
      assetState,
      connectivityState,
      DisplayName: 'pump',
      Id: pump.Id,
    });
  },
);

test('assets stand by state, then offline first, then by name, then by id', () => {
  const sorted = [
    item('a', 'ALARM', 'OFFLINE'),
    item('b', 'ALARM'),
    item('c', 'HEALTHY', 'ONLINE', '1'),
    item('c', 'HEALTHY', 'ONLINE', '2'),
    item('Ç', 'HEALTHY'),
    item('0'),
  ];
  // Starting from the reverse order, the two records named "c" can only be put right by their ids,
  // and "0" stays last because a missing state ranks as UNKNOWN, before names are compared.
  expect(sorted.toReversed().toSorted(byAssetState())).toEqual(sorted);
});

test('assets without a state of their own stand by that of their positions', () => {
  const lists = {
    '/a/@assets/fan': [item('x', 'ALARM')],
    '/a/@assets/mill': [item('y', 'HEALTHY')],
  };
  // "bare" has no list of positions, so it counts as UNKNOWN and comes last.
  const assets = [item('mill'), item('fan'), item('bare')];
  expect(assets.sort(byAggregatedAssetState(lists)).map(({ DisplayName }) => DisplayName)).toEqual([
    'fan',
    'mill',
    'bare',
  ]);
});

test('names sort the same however their accents are written', () => {
  // The first É is an E followed by a combining accent, the second a single character.
  const named = ['Zug', 'E\u0301tage', '\u00c9tage 2', 'eins'].map((DisplayName) => ({
    DisplayName,
  }));
  expect(sortByDisplayName(named).map(({ DisplayName }) => DisplayName.normalize())).toEqual([
    'eins',
    'Étage',
    'Étage 2',
    'Zug',
  ]);
});
