/*
 * Checks which pasted texts are read as a project link for one address, and that the others give
 * undefined.
 */
import { expect, test } from 'vitest';
import { readProjectLink } from './saved-projects.ts';

const domain = 'https://app.example/';
const query = 'qorAccountId=1&projectId=p&projectName=North&region=eu&stage=prod';
const north = {
  qorAccountId: '1',
  projectId: 'p',
  projectName: 'North',
  region: 'eu',
  stage: 'prod',
};

// Outer white space and the route after "#" are ignored. The address must match to the slash, and
// a second "?" rules a link out.
test.each([
  [`${domain}?${query}`, north],
  [` ${domain}?${query}#/north/@assets\n`, north],
  [`https://app.example?${query}`, undefined],
  [`https://other.example/?${query}`, undefined],
  [`${domain}?${query}?`, undefined],
  [`${domain}?projectId=p`, undefined],
  [domain, undefined],
])('the link %j leads to %j', (link, project) => {
  expect(readProjectLink(link, domain)).toEqual(project);
});
