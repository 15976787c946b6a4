/*
 * Checks how addresses are put together and which host they go to. The first part compares
 * complete targets, with names and query values escaped; the second resolves targets against the
 * endpoints of a stage and region.
 */
import { describe, expect, test } from 'vitest';
import { ApiRestTargets, ApiTargets, getEndpointForTarget, getEndpoints } from './targets.ts';

/**
 * The space makes missing or doubled escaping show: it must come out as `%20`, not as a blank or
 * `%2520`.
 */
const ProjectId = 'north plant';

test.each([
  [
    'the gateways of a location',
    ApiRestTargets.LIST_GATEWAYS({ ProjectId, LocationId: '/a//b', MaxResults: 10 }),
    'fes:v2/projects/north%20plant/gateways?location-id=%2Fa%2F%2Fb&max-results=10',
  ],
  [
    'all gateways',
    ApiRestTargets.LIST_GATEWAYS({ ProjectId }),
    'fes:v2/projects/north%20plant/gateways',
  ],
  [
    'a further page of gateways',
    ApiRestTargets.LIST_GATEWAYS({ ProjectId, MaxResults: 10, NextToken: 'a+b=' }),
    'fes:v2/projects/north%20plant/gateways?max-results=10&next-token=a%2Bb%3D',
  ],
  [
    'the locations below another',
    ApiRestTargets.LIST_LOCATIONS({ ProjectId, ParentId: '//a' }),
    'fes:v2/projects/north%20plant/locations?parent-id=%2F%2Fa',
  ],
  [
    'the location of an asset',
    ApiRestTargets.UPDATE_ASSET_PARENT({ ProjectId, AssetId: '/a/@asset//b' }),
    'fes:v2/projects/north%20plant/assets/%2Fa%2F%40asset%2F%2Fb/parentLocation',
  ],
  [
    'the positions of an asset class',
    ApiRestTargets.LIST_ASSET_CLASS_POSITION_ASSOCIATIONS({ AssetClassId: 'c1', NextToken: 't' }),
    'fes:v1/asset-class-association/c1/assetClassAssociations?next-token=t',
  ],
])('the address of %s', (_, target, expected) => {
  expect(target).toBe(expected);
});

// Escaping leaves dots as they are, so these names have to be refused while the address is built.
test.each(['.', '..'])('a project named "%s" cannot call another address', (name) => {
  expect(() => ApiRestTargets.DELETE_LOCATION({ ProjectId: name, Id: 'a' })).toThrow(name);
});

describe('where a call goes', () => {
  const endpoints = getEndpoints({ stage: 'prod', region: 'eu' });

  test('each service has its own host', () => {
    const api = getEndpointForTarget(ApiTargets.LIST_SITES, endpoints);
    expect(api).toMatch(/^https/);
    // Called by address or by name, the data API has one host; only the sign-in proxy differs.
    expect(getEndpointForTarget(ApiRestTargets.LIST_ASSET_CLASSES({}), endpoints)).toBe(api);
    expect(getEndpointForTarget(ApiTargets.AUTH_PROXY_REVOKE_SESSION, endpoints)).not.toBe(api);
  });

  // An unknown region, a stage named like a property that plain objects inherit, and no settings
  // must all end without an address.
  test.each([
    [{ stage: 'prod', region: 'evil.example' }],
    [{ stage: 'constructor', region: 'eu' }],
    [{}],
  ])('a project link cannot name a host: %j', (userConfig) => {
    expect(getEndpointForTarget(ApiTargets.LIST_SITES, getEndpoints(userConfig))).toBeNull();
  });
});
