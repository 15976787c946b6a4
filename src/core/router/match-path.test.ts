/*
 * Runs `matchPath` over a table of pattern, path and expected parameters. Undefined stands for no
 * match, an empty object for a match that yields no parameters.
 */
import { expect, test } from 'vitest';
import { matchPath } from './match-path.ts';

const details = '/:site/:subsite*/@assets/:asset/@details';

test.each([
  ['/assets/:id?', '/assets', {}],
  ['/assets/:id?', '/assets/', {}],
  ['/assets/:id?', '/assets/a%2Fb', { id: 'a%2Fb' }],
  ['/assets/:id?', '/assets/a/b', undefined],
  ['/positions/:id', '/positions', undefined],
  ['/signout', '/signout', {}],
  ['/signout', '/signout/now', undefined],
  ['/', '/', {}],
  ['/', '/a', undefined],
  [details, '/a/@assets/p/@details', { site: 'a', asset: 'p' }],
  [details, '/a/b/c/@assets/p/@details', { site: 'a', subsite: 'b/c', asset: 'p' }],
  [details, '/a/@assets/p/x/@details', undefined],
  [details, '/@assets/p/@details', undefined],
  ['/:site/:subsite*/@assets/:asset?', '/a/b/@assets', { site: 'a', subsite: 'b' }],
])('%s matches %s as %j', (pattern, path, parameters) => {
  expect(matchPath(path, pattern)).toEqual(parameters);
});
