/*
 * Pins the names of calls: the query is dropped, and an encoded slash doesn't split a record's
 * name.
 */
import { expect, test } from 'vitest';
import { getOperationName } from './calls.ts';

// "projects/plant/locations" has its collections at 0 and 2, so the last one, "locations", gives
// the name.
test.each([
  ['POST', '/v1/ListSites', 'ListSites'],
  ['GET', '/v1/asset-class?max-results=10', 'GET asset-class'],
  ['PUT', '/v1/asset-class/a%2Fb', 'PUT asset-class'],
  ['GET', '/v2/projects/plant/locations', 'GET locations'],
  ['PUT', '/v2/projects/plant/assets/%2Fhall%2F%2Fpump/parentLocation', 'PUT parentLocation'],
])('%s %s is called "%s"', (method, path, name) => {
  expect(getOperationName(method, path)).toBe(name);
});
