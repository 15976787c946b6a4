/*
 * Checks that the gateway lists, one for each location and one under the empty key for a request
 * without location, stay in step when a single gateway changes. Each case starts with gateways 1
 * and 2 in '//a' and 1 alone under the empty key, then applies one action.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import { addGateways, deleteGateway, gateways, setGateways, updateGateway } from './gateways.ts';

const gateway = (PhysicalId: string, DisplayName = PhysicalId) => ({
  PhysicalId,
  DisplayName,
  LocationId: '//a',
});

// Gateway 2 comes again with the further page: it takes its new name but keeps its second place,
// and only 3 is appended. An update never adds, so 9 appears nowhere.
test.each<[string, UnknownAction, Record<string, string>]>([
  [
    'a further page follows the first, and repeats nothing',
    addGateways({ LocationId: '//a', gateways: [gateway('3'), gateway('2', 'Hall')] }),
    { '//a': '1 Hall 3', '': '1' },
  ],
  [
    'a renamed gateway keeps its place, also in the list of a location above',
    updateGateway(gateway('1', 'Hall')),
    { '//a': 'Hall 2', '': 'Hall' },
  ],
  ['a deleted gateway leaves every list', deleteGateway('1'), { '//a': '2', '': '' }],
  ['an unknown gateway changes nothing', updateGateway(gateway('9')), { '//a': '1 2', '': '1' }],
])('%s', (_, action, expected) => {
  const state = [
    setGateways({ LocationId: '//a', gateways: [gateway('1'), gateway('2')] }),
    setGateways({ gateways: [gateway('1')] }),
    action,
  ].reduce(gateways, {});
  const names = Object.entries(state).map(([key, list]) => [
    key,
    list.map(({ DisplayName }) => DisplayName).join(' '),
  ]);
  expect(Object.fromEntries(names)).toEqual(expected);
});
