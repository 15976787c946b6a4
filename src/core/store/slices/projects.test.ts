/*
 * Tests the list of saved projects, in which the `UserConfig` decides whether two entries are the
 * same project. Names and accounts differ between the samples without making them different
 * projects.
 */
import { expect, test } from 'vitest';
import {
  addSavedProject,
  projects,
  recordProjectAccess,
  removeSavedProject,
  type SavedProject,
} from './projects.ts';

const project = (projectId: string, more: Partial<SavedProject> = {}): SavedProject => ({
  Name: '',
  UserConfig: { qorAccountId: '1', projectId, projectName: 'p', region: 'eu', stage: 'prod' },
  ...more,
});
const opened = project('n', { Name: 'North', Account: 'ann', LastAccessed: 7 });

// The third entry has the same configuration as the first and takes its place, so the result is
// two projects, not three.
test('a project is saved once, whatever else is known of it', () => {
  const saved = [project('n'), project('s'), opened].map(addSavedProject).reduce(projects, []);
  expect(saved).toEqual([opened, project('s')]);
  expect(projects(saved, removeSavedProject(project('n')))).toEqual([project('s')]);
});

test('an opened project is brought up to date, but not saved by itself', () => {
  expect(projects([project('n')], recordProjectAccess(opened))).toEqual([opened]);
  expect(projects([project('s')], recordProjectAccess(opened))).toEqual([project('s')]);
});
