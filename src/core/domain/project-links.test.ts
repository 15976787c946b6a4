/*
 * Sends a project configuration through its link and back, and checks when a configuration is
 * complete, when two of them mean the same project, and which codes open the demo project.
 */
import { expect, test } from 'vitest';
import { isDemoProjectCode } from './demo-project.ts';
import {
  buildProjectLink,
  isSameUserConfig,
  isValidUserConfig,
  parseProjectLinkQuery,
} from './project-links.ts';

/**
 * The name holds characters with a meaning in a query (&, =, #, +, %), so the round trip fails
 * unless each value is percent-encoded.
 */
const project = {
  qorAccountId: '123456789012',
  projectId: 'p-1',
  projectName: 'a&b=c #1+2 50% Süd',
  region: 'eu',
  stage: 'prod',
};

test('a link leads back to its project, whatever the name', () => {
  const link = new URL(buildProjectLink(project));
  expect([...link.searchParams.keys()]).toEqual(Object.keys(project));
  expect(parseProjectLinkQuery(link.search)).toEqual(project);
  // A query without its "?" and with a foreign parameter still gives the five known fields alone.
  expect(parseProjectLinkQuery(`${link.search.slice(1)}&code=1`)).toEqual(project);
});

test.each([
  ['all of it', project, true],
  ['no project', { ...project, projectId: '' }, false],
  ['no account', parseProjectLinkQuery('?projectId=p-1&stage=prod'), false],
  ['nothing', {}, false],
  ['null', null, false],
])('a configuration with %s can start a sign-in: %s', (_, userConfig, expected) => {
  expect(isValidUserConfig(userConfig)).toBe(expected);
});

test('two projects are the same when every part is; nothing is no project', () => {
  expect(isSameUserConfig(project, { ...project })).toBe(true);
  expect(isSameUserConfig(project, { ...project, stage: 'mock' })).toBe(false);
  // Two empty configurations agree in every field, yet neither is valid, so the answer is false.
  expect(isSameUserConfig({}, {})).toBe(false);
});

test.each([
  ['KEHVARQNDJ', true],
  ['KEHVARQNDK', false],
  ['EKHVARQNDJ', false],
  ['KEHVARQND0', false],
  ['KEHVARQND', false],
  ['KEHVARQNDJJ', false],
  ['', false],
])('"%s" opens the demo project: %s', (code, expected) => {
  expect(isDemoProjectCode(code)).toBe(expected);
});
