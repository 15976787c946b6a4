/*
 * Runs the list of saved projects and the automatic saving of a newly loaded project in a real
 * browser page, against a test service. The tests share one store, one address bar and one local
 * storage, which are brought back to the same three projects before each test. User actions go
 * through accessible roles and names, and the results are read from the page, the store, the hash
 * and the recorded requests.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { browserPage } from '../../core/context/page.ts';
import { renderInApp } from '../../core/context/testing.tsx';
import { buildProjectLink } from '../../core/domain/project-links.ts';
import { createTestService } from '../../core/service/testing.ts';
import { setProject } from '../../core/store/slices/project.ts';
import { addSavedProject, removeSavedProject } from '../../core/store/slices/projects.ts';
import { updateUserConfig } from '../../core/store/slices/user-config.ts';
import { setViewport } from '../../core/store/slices/view.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { showOn } from '../../widgets/testing.tsx';
import { AutoAddProject } from './AutoAddProject.tsx';
import { ProjectsPage } from './ProjectsPage.tsx';

initTranslations();
const service = await createTestService();
const { store, requests } = service;

const userConfigOf = (projectName: string) => ({
  qorAccountId: '1',
  projectId: 'p',
  projectName,
  region: 'eu',
  stage: 'prod',
});
/**
 * These names come in the order of the store, which is not the order of the table: the page sorts
 * by last access, the store does not.
 */
const savedNames = () => store.getState().projects.map(({ Name }) => Name);

const button = (name: string) => page.getByRole('button', { name, exact: true });
const link = (name: string) => page.getByRole('link', { name });
/**
 * A locator looks its element up anew whenever it is used, so this one can be shared although no
 * dialog exists yet.
 */
const dialog = page.getByRole('dialog');

beforeEach(() => {
  localStorage.clear();
  window.history.pushState(null, '', '#/projects');
  service.answerWith(() => ({ body: { updates: {} } }));
  service.signIn('North');
  showOn('desktop');
  // The store outlives a test, so whatever the previous one added or renamed has to go before the
  // three projects are put in again.
  for (const saved of store.getState().projects) store.dispatch(removeSavedProject(saved));
  // West has no time and so counts as never opened. The others are milliseconds since 1970: 1e12
  // falls in 2001 and 1.1e12 in 2004, the years that the sorting test looks for. The order here
  // differs from the sorted one, South, North, West, so a table that did not sort would fail.
  for (const [Name, LastAccessed] of [['West'], ['North', 1e12], ['South', 1.1e12]] as const) {
    store.dispatch(addSavedProject({ Name, LastAccessed, UserConfig: userConfigOf(Name) }));
  }
});
// Runs after a failed test too, so the shell of the phone test cannot turn later tests into app
// tests.
afterEach(() => {
  globalThis.nativeShell = undefined;
});

test('the project used last comes first, one never opened last', async () => {
  const { container } = await renderInApp(<ProjectsPage />);
  await expect.element(link('South')).toBeVisible();
  // `elements()` does not wait, which is why the link is awaited first. The slice drops the header
  // row.
  const rows = page.getByRole('row').elements().slice(1);
  expect(rows.map((row) => row.textContent?.trim())).toEqual([
    expect.stringMatching(/^South.*2004/),
    expect.stringMatching(/^North.*2001/),
    'WestN/AN/A',
  ]);
  await expectAccessible(container);
});

test('another project opens by its own link, once the user has agreed', async () => {
  await renderInApp(<ProjectsPage />);
  await userEvent.click(link('South'));
  await userEvent.click(page.getByRole('checkbox'));
  // Cancelling must also drop the ticked box: the next click on South has to bring the dialog up
  // again, or there would be no checkbox to click.
  await userEvent.click(button('Cancel'));
  await userEvent.click(link('South'));
  await userEvent.click(page.getByRole('checkbox'));
  expect(browserPage.open).not.toHaveBeenCalled();
  await userEvent.click(button('Switch project'));
  expect(browserPage.open).toHaveBeenLastCalledWith(buildProjectLink(userConfigOf('South')));

  // This time the box was ticked and the switch confirmed, so West opens straight away, without
  // the dialog.
  await userEvent.click(link('West'));
  expect(browserPage.open).toHaveBeenLastCalledWith(buildProjectLink(userConfigOf('West')));
});

test('the current project opens without a word', async () => {
  await renderInApp(<ProjectsPage />);
  await userEvent.click(link('North'));
  // North is the project signed in to, so its address comes out as "/" and the router goes there
  // without opening a page.
  await vi.waitFor(() => expect(location.hash).toBe('#/'));
  expect(browserPage.open).not.toHaveBeenCalled();
});

test('the phone app ends the session before it opens another project', async () => {
  // With a shell present the switch stays inside the app: it revokes the session, selects the new
  // project and then goes to the start page, so the hash is the last thing to change and the rest
  // can be checked after it.
  globalThis.nativeShell = { platformId: 'android', exec: () => {} };
  showOn('phone');
  await renderInApp(<ProjectsPage />);
  await userEvent.click(link('South'));
  await userEvent.click(button('Switch project'));
  await vi.waitFor(() => expect(location.hash).toBe('#/'));
  expect(requests.map(({ path }) => path)).toContainEqual(
    expect.stringMatching('RevokeSSOSession'),
  );
  expect(store.getState().userConfig).toEqual(userConfigOf('South'));
  expect(store.getState().identity.sessionToken).toBeUndefined();
});

test.each([
  ['desktop', { width: 1400, height: 900 }],
  ['phone', { width: 390, height: 844 }],
])('on a %s a project is removed by the word for it', async (size, viewport) => {
  store.dispatch(setViewport(viewport));
  await renderInApp(<ProjectsPage />);
  // A phone has a menu for each project where the desktop has a radio button. The first menu
  // belongs to South, because the project used last is on top.
  if (size === 'phone') await userEvent.click(button('Options').first());
  else await userEvent.click(page.getByRole('radio', { name: 'South' }));
  await userEvent.click(button('Remove project'));
  const field = dialog.getByRole('textbox');
  // The capital letter alone makes this the wrong word.
  await userEvent.fill(field, 'Remove');
  await expect.element(button('Remove')).toBeDisabled();
  await userEvent.fill(field, 'remove');
  await userEvent.click(button('Remove'));
  await expect.element(page.getByText('Successfully removed South.').first()).toBeVisible();
  expect(savedNames()).toEqual(['West', 'North']);
  await expect.element(dialog).not.toBeInTheDocument();
});

test('a project is added by its link, once', async () => {
  await renderInApp(<ProjectsPage />);
  await userEvent.click(button('Add project'));
  const field = dialog.getByRole('textbox');
  await expect.element(field).toHaveFocus();
  // Three inputs in turn: text that is no link, a link to a project already in the list, and a
  // link to a new one. The first two are explained in the field's description.
  await userEvent.fill(field, 'East');
  await expect.element(field).toHaveAccessibleDescription(/Project URL is invalid/);
  await userEvent.fill(field, buildProjectLink(userConfigOf('South')));
  await expect.element(field).toHaveAccessibleDescription(/already exists/);
  await expect.element(button('Save')).toBeDisabled();
  await userEvent.fill(field, buildProjectLink(userConfigOf('East')));
  await userEvent.click(button('Save'));
  // A project added by link has no name yet, so the list shows the link itself as its label.
  await expect.element(link(buildProjectLink(userConfigOf('East')))).toBeVisible();
  expect(store.getState().projects.at(-1)).toEqual({ Name: '', UserConfig: userConfigOf('East') });
});

/**
 * Stands for the moment when the details of the current project arrive. Until then AutoAddProject
 * has no display name to save.
 */
const loadProject = (DisplayName: string) =>
  store.dispatch(setProject({ Name: 'p', DisplayName, RootSitePath: '/a' }));

test('a new project is saved however the news of it is closed', async () => {
  // East is not among the three saved projects, so the current project counts as new.
  store.dispatch(updateUserConfig(userConfigOf('East')));
  await renderInApp(<AutoAddProject />);
  expect(dialog.elements()).toEqual([]);
  loadProject('East plant');
  await expect.element(dialog).toHaveAccessibleName(/'East plant' has been saved/);
  expect(location.hash).toBe('#/projects#autoAddProject');
  // Closing by key also has to take the dialog's part off the hash, so that the address is that of
  // the page below again.
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(savedNames()).toContain('East plant');
  expect(location.hash).toBe('#/projects');
});

test('Back closes the news for good, and keeps the project', async () => {
  store.dispatch(updateUserConfig(userConfigOf('East')));
  await renderInApp(<AutoAddProject />);
  loadProject('East plant');
  await expect.element(dialog).toBeVisible();
  // The dialog needs its own history entry before Back is pressed; otherwise Back would leave the
  // page instead of closing the dialog.
  await vi.waitFor(() => expect(location.hash).toBe('#/projects#autoAddProject'));
  window.history.back();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(savedNames()).toContain('East plant');
  expect(location.hash).toBe('#/projects');
});

test('a known project only gets its name and the time', async () => {
  await renderInApp(<AutoAddProject />);
  loadProject('North plant');
  // North keeps its place in the store and takes the display name. Its time moves past the 1e12 it
  // started with, and no dialog appears, as nothing was added.
  await vi.waitFor(() => expect(savedNames()).toEqual(['West', 'North plant', 'South']));
  expect(store.getState().projects[1]?.LastAccessed).toBeGreaterThan(1e12);
  expect(dialog.elements()).toEqual([]);
});

test('the address of the news does not tell it again, and forgets it', async () => {
  // The hash asks for the dialog before anything is rendered, as after a reload or from a
  // bookmark. The project is already known, so there is no news, and the leftover part of the hash
  // is removed.
  window.history.pushState(null, '', '#/projects#autoAddProject');
  loadProject('North plant');
  await renderInApp(<AutoAddProject />);
  await vi.waitFor(() => expect(savedNames()).toContain('North plant'));
  expect(dialog.elements()).toEqual([]);
  expect(location.hash).toBe('#/projects');
});
