/*
 * Checks that a write right includes reading, that a resource type missing from the rights is
 * denied, and how the answer for unknown rights turns on strictness.
 */
import { expect, test } from 'vitest';
import { hasAccess } from './access.ts';

/**
 * GATEWAY has no entry, so its lookup gives undefined, which grants neither level.
 */
const rights = { ASSET: 'READ', SITE: 'WRITE' } as const;

test.each([
  ['READ', 'ASSET', true],
  ['WRITE', 'ASSET', false],
  ['READ', 'SITE', true],
  ['WRITE', 'SITE', true],
  ['READ', 'GATEWAY', false],
] as const)('may %s %s: %s', (accessLevel, resourceType, isAllowed) => {
  expect(hasAccess({ accessRights: rights, accessLevel, resourceType })).toBe(isAllowed);
});

test('until the rights are known, only a strict question is denied', () => {
  const question = { accessRights: undefined, accessLevel: 'WRITE', resourceType: 'SITE' } as const;
  expect(hasAccess(question)).toBe(true);
  expect(hasAccess({ ...question, isStrict: true })).toBe(false);
});
