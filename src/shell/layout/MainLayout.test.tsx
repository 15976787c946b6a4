import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { showErrorAlert } from '../../core/alerts.ts';
import { renderInApp } from '../../core/context/testing.tsx';
import type { AccessRights } from '../../core/domain/people.ts';
import type { Site } from '../../core/domain/sites.ts';
import { createTestService, makeUserConfig, type TestRequest } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { updateAuthIdentity } from '../../core/store/slices/identity.ts';
import { setLegacySites, updateLegacySite } from '../../core/store/slices/locations.ts';
import { addSavedProject } from '../../core/store/slices/projects.ts';
import { updateUserConfig } from '../../core/store/slices/user-config.ts';
import { setViewport } from '../../core/store/slices/view.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { showOn } from '../../widgets/testing.tsx';
import { PageComponents } from '../pages/page-components.ts';
import { MainLayout } from './MainLayout.tsx';

// The text in main tells a test which page was chosen. The object is changed in place, so a test
// that swaps an entry has to put it back for those that follow.
for (const name of ['gateways', 'users', 'sites', 'settings'] as const) {
  PageComponents[name] = () => `The ${name}`;
}
// Takes the place of the entry from the loop. The text stays the same for the checks on main, but
// as a link it gives the page something that can hold the focus and vanish with it.
PageComponents.users = () => <a href="#/plant/@gateways">The users</a>;

initTranslations();

/**
 * Created once for the file, so what a test dispatches goes to the same store that the other tests
 * use.
 */
const { store, answerWith, sentTo, signIn } = await createTestService();

/**
 * The answer for a site path that has no entry in rights.
 */
const everything = {
  GATEWAY: 'WRITE',
  ZOPH_POLICY: 'WRITE',
  ROLE: 'WRITE',
  SITE: 'WRITE',
} satisfies AccessRights;

const plant: Site = { Path: '/plant', DisplayName: 'Plant' };
const hallA: Site = { Path: '/plant/a', DisplayName: 'Hall A' };
const hallB: Site = { Path: '/plant/b', DisplayName: 'Hall B' };
const laboratory: Site = { Path: '/plant/lab', DisplayName: 'Laboratory', Restricted: true };

/**
 * Read anew by answer at each request, so changing them in the middle of a test alters what the
 * next request brings.
 */
let sites: Site[];
let rights: Record<string, AccessRights>;

/**
 * Picks the reply by the end of the request path. A request without a body counts as one without a
 * site path, and an operation that is not named here gets an empty reply.
 */
function answer({ path, body }: TestRequest) {
  const { SitePath = '' } = (body ?? {}) as { SitePath?: string };
  if (path.endsWith('ListSites')) return { body: { SiteList: sites } };
  if (path.endsWith('GetProject')) {
    return { body: { Project: { Name: 'p', DisplayName: 'Plant', RootSitePath: '/plant' } } };
  }
  if (path.endsWith('GetCurrentUser')) {
    const User = { Name: 'maja', DisplayName: 'Maja', Email: 'maja@plant.example' };
    // Only a missing entry falls back to everything. An empty object passes through the ?? and
    // means no rights at all.
    return { body: { AccessRights: rights[SitePath] ?? everything, User } };
  }
  return {};
}

const main = page.getByRole('main');
/**
 * The exact match minds case and the whole name: it tells "maja" from "Maja", and "Menu" from
 * "Close menu".
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const link = (name: string) => page.getByRole('link', { name, exact: true });

/** New users are invited to one, which would stand before the page. */
const rememberTour = (showGettingStartedDesktop = false) =>
  localStorage.setItem('preferences', JSON.stringify({ showGettingStartedDesktop }));

/**
 * The address is set before rendering, so the layout starts on it. Since pushState raises no
 * hashchange event, tests that move on later assign window.location.hash instead.
 */
async function open(path: string) {
  window.history.pushState(null, '', `#${path}`);
  return renderInApp(<MainLayout />);
}

beforeEach(() => {
  localStorage.clear();
  // Has to follow the clearing, which would wipe the preference out again.
  rememberTour();
  // Hall B is left out, so that tests can bring it in as a site that is new.
  sites = [plant, hallA, laboratory];
  rights = {};
  signIn();
  // The program speaks up for a new one.
  const UserConfig = { ...makeUserConfig('North'), projectId: 'p' };
  store.dispatch(addSavedProject({ Name: 'Plant', UserConfig }));
  answerWith(answer);
  showOn('desktop');
});

// The first two rows name a page and a site that are open. The others end on the gateways at the
// top of the project: no page given, an unknown address, a restricted site, and a site that is not
// in the list.
test.each([
  ['/plant/a/@users', 'The users', 'Hall A'],
  ['/plant/@sites', 'The sites', 'Plant'],
  ['/', 'The gateways', 'Plant'],
  ['/unknown', 'The gateways', 'Plant'],
  ['/plant/lab/@users', 'The gateways', 'Plant'],
  ['/plant/gone/@users', 'The gateways', 'Plant'],
])('the address %s opens "%s" for the location %s', async (path, content, siteName) => {
  await open(path);
  await expect.element(main).toHaveTextContent(content);
  await expect.element(button(siteName)).toBeVisible();
});

test('the address of a site that is new to this device opens it', async () => {
  // The store begins with the three known sites while the service already lists a fourth, so the
  // address can be resolved only after the list has arrived.
  store.dispatch(setLegacySites({ SiteList: sites }));
  sites = [...sites, hallB];
  await open('/plant/b/@users');
  await expect.element(button('Hall B')).toBeVisible();
  await expect.element(main).toHaveTextContent('The users');
});

// Each row leaves a single site that is not restricted, so the header shows its name as plain text
// instead of a button that opens a list.
test.each([
  [[plant, laboratory], 'Plant'],
  [[{ ...plant, Restricted: true }, hallA, laboratory], 'Hall A'],
])('with the sites %j there is only %s, and nothing to choose', async (given, name) => {
  sites = given;
  await open('/');
  await expect.element(page.getByRole('banner').getByText(name)).toBeVisible();
  // Looks only once, without waiting, so it proves something only because the name has appeared
  // before.
  expect(button(name).elements()).toEqual([]);
});

test('who may open none of the sites is told so, and can leave', async () => {
  // With each site restricted there is no location to work in, and the refusal takes the place of
  // the pages.
  sites = [{ ...plant, Restricted: true }, laboratory];
  await open('/plant/@users');
  await expect.element(main).toHaveTextContent("You don't have access to this project.");
  await expect.element(button('Sign out')).toBeVisible();
});

test('the top of the project may be closed to somebody who works on its sites', async () => {
  // From a time when he had more rights.
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights: everything }));
  sites = [{ ...plant, Restricted: true }, hallA, hallB];
  // The top is restricted now, so its address gives way to Hall A and the gateways. The rights
  // stored above for /plant must not bring back the link to the sites.
  await open('/plant/@sites');
  await expect.element(main).toHaveTextContent('The gateways');
  expect(link('Sites').elements()).toEqual([]);

  await userEvent.click(button('Hall A'));
  // The top stays in the list as a disabled entry. The number counts the sites below it, here Hall
  // A and Hall B.
  await expect.element(page.getByRole('link', { name: 'Plant (2)' })).toBeDisabled();
  expect(link('Manage sites').elements()).toEqual([]);
  await userEvent.click(link('Hall B'));
  await expect.element(button('Hall B')).toBeVisible();
});

test('what the user may not read is neither offered nor opened', async () => {
  // There is no entry for GATEWAY, so the address of the gateways gives way to the users.
  rights['/plant/a'] = { SITE: 'READ', ROLE: 'READ', ZOPH_POLICY: 'READ' };
  await open('/plant/a/@gateways');
  await expect.element(main).toHaveTextContent('The users');
  await expect.element(link('Users current page')).toBeVisible();
  // The text of the whole list run together shows the order of the entries and that there is no
  // third one.
  expect(page.getByRole('navigation').getByRole('list').element().textContent).toBe(
    'UsersSettings',
  );
});

test('rights are those of the location to which the address leads', async () => {
  rights['/plant'] = { SITE: 'READ' };
  await open('/plant/@settings');
  await expect.element(main).toHaveTextContent('The settings');
  // Polled, because the links depend on rights that arrive only after the first rendering.
  await expect.poll(() => link('Gateways').elements()).toEqual([]);
  // Hall A has no entry in rights and so gets everything: the gateways open here although they
  // were hidden at the top.
  window.location.hash = '/plant/a/@gateways';
  await expect.element(main).toHaveTextContent('The gateways');
  await expect.element(button('Hall A')).toBeVisible();
});

test('rights that are taken away reach an open page with the next look at the sites', async () => {
  await open('/plant/@settings');
  await expect.element(link('Gateways')).toBeVisible();
  // One request is enough because the current location is also the top of the project.
  // useAccessRights asks for the top separately only when the two differ.
  expect(sentTo('GetCurrentUser')).toHaveLength(1);

  rights['/plant'] = { SITE: 'READ' };
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  // Acts out leaving the window and coming back, which makes the app look at the sites again. The
  // wait for a frame lets it take in the first state before the second follows.
  for (const state of ['hidden', 'visible'] as const) {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise(requestAnimationFrame);
  }
  await expect.poll(() => link('Gateways').elements()).toEqual([]);
});

test('rights that did not arrive are asked for again', async () => {
  // Only the first request for the user fails: 1 > 0 holds, then 0 > 0 does not. The path is
  // tested first, so other requests do not use up the count.
  let failures = 1;
  answerWith((request) =>
    request.path.endsWith('GetCurrentUser') && failures-- > 0 ? { status: 500 } : answer(request),
  );
  store.dispatch(updateAuthIdentity({ user: { Name: 'maja' } }));
  await open('/plant/@settings');
  // A user who has told no more is known by the user name.
  await expect.element(button('maja')).toBeVisible();
  await expect.element(link('Users')).toBeVisible();
  // The display name comes with the repeated request, so seeing it proves that the user was asked
  // for again.
  await expect.element(button('Maja')).toBeVisible();
});

test('on a phone a user without any right is told so', async () => {
  showOn('phone');
  // Empty rather than missing, or answer would grant everything.
  rights['/plant'] = {};
  await open('/plant/@gateways');
  await expect.element(main).toHaveTextContent('Access denied');
});

test('the side menu is as the user left it, and hands the focus to and fro', async () => {
  const screen = await open('/plant/@users');
  await userEvent.click(button('Close menu'));
  await expect.element(button('Menu')).toHaveFocus();
  // Unmounted, so that the second opening has to start from the saved preference and not from
  // state that is still alive.
  await screen.unmount();

  await open('/plant/@users');
  await expect.element(button('Menu')).toHaveFocus();
  expect(page.getByRole('navigation').elements()).toEqual([]);
  // Goes to whatever has the focus, so it opens the menu only because the button was focused on
  // arrival.
  await userEvent.keyboard('{Enter}');
  await expect.element(link('Gateways')).toHaveFocus();
});

test('a tablet that is turned closes and opens the side menu, and leaves the focus alone', async () => {
  // A page with a field of its own, to hold the focus while the menu comes and goes.
  PageComponents.gateways = () => <input aria-label="Search" />;
  await open('/plant/@gateways');
  const search = page.getByLabelText('Search');
  await userEvent.click(search);
  // The limit of 100 rem has to lie between the two widths used here. With a root font size of
  // 10px it is 1000px, so 820 is narrow and 1180 is wide.
  store.dispatch(setViewport({ width: 820, height: 1180 }));
  await expect.element(button('Menu')).toBeVisible();
  await expect.element(search).toHaveFocus();
  store.dispatch(setViewport({ width: 1180, height: 820 }));
  await expect.element(button('Menu')).not.toBeInTheDocument();
  await expect.element(search).toHaveFocus();
  PageComponents.gateways = () => 'The gateways';
});

test('the tour leaves out what this user has not got, and ends with the menu', async () => {
  // Overrides the preference from beforeEach, which keeps the tour away from the other tests.
  rememberTour(true);
  rights['/plant'] = { GATEWAY: 'READ' };
  await open('/plant/@gateways');
  await userEvent.click(button('Start tour'));
  const dialogs = page.getByRole('dialog');
  await expect.element(dialogs).toHaveTextContent(/Gateways transfer.*1\/5/);
  await userEvent.click(button('Next'));
  await expect.element(dialogs).toHaveTextContent(/notifies you.*2\/5/);

  // During the tour this first brings up a question; the menu closes only once the user has agreed
  // to end the tour.
  await userEvent.click(button('Close menu'));
  const question = page.getByRole('dialog', { name: 'End the tour?' });
  await userEvent.click(question.getByRole('button', { name: 'End tour' }));
  await expect.element(button('Menu')).toHaveFocus();
  expect(dialogs.elements()).toEqual([]);
  // Both choices have to be saved, or the tour and the open menu would be back at the next start.
  expect(JSON.parse(localStorage.getItem('preferences') ?? '')).toMatchObject({
    showGettingStartedDesktop: false,
    navigationOpen: false,
  });
});

test('the open menu of a phone keeps the focus from the page behind it', async () => {
  showOn('phone');
  const { container } = await open('/plant/@users');
  await userEvent.click(button('Menu'));
  const entry = page.getByRole('menuitem', { name: 'Gateways' });
  await expect.element(entry).toHaveFocus();
  // The layout makes the page inert while the drawer is open, so stepping backwards from the entry
  // must not land inside the container.
  for (let step = 1; step <= 4; step++) {
    await userEvent.tab({ shift: true });
    expect(container.contains(document.activeElement)).toBe(false);
  }

  await userEvent.click(entry);
  await expect.element(main).toHaveTextContent('The gateways');
  await expect.element(button('Menu')).toHaveFocus();
});

// Each row pairs a button with the role of what it opens on a phone.
test.each([
  ['Menu', 'navigation'],
  ['Plant', 'region'],
  ['Notifications (0 unseen notifications)', 'dialog'],
] as const)(
  'on a phone Back closes what "%s" opened, and stays on the page',
  async (name, role) => {
    showOn('phone');
    await open('/plant/@gateways');
    await expect.element(main).toHaveTextContent('The gateways');
    // A second page, so that there is one to go back to, should Back do more than close what is
    // open.
    window.location.hash = '/plant/@users';
    await expect.element(main).toHaveTextContent('The users');
    const opened = page.getByRole(role);
    // Nothing of this role may be there yet, or the check after the click would prove nothing.
    expect(opened.elements()).toEqual([]);

    await userEvent.click(button(name));
    await expect.element(opened).toBeVisible();
    window.history.back();
    await expect.element(opened).not.toBeInTheDocument();
    // Polled, because the browser goes back asynchronously.
    await expect.poll(() => window.location.hash).toBe('#/plant/@users');
    await expect.element(main).toHaveTextContent('The users');
    // The second Back reaches the gateways at once, so opening and closing has left no extra entry
    // in the history.
    window.history.back();
    await expect.element(main).toHaveTextContent('The gateways');
  },
);

test('whose link went with its page goes on from the title of the next', async () => {
  await open('/plant/@users');
  await expect.element(link('The users')).toBeVisible();
  // Following this link removes the very element that has the focus. Unaided, the browser would
  // let the focus drop to the body, and keyboard users would lose their place.
  (link('The users').element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(main).toHaveTextContent('The gateways');
  await expect.element(page.getByRole('heading', { name: 'Gateways', level: 1 })).toHaveFocus();
});

test('on a phone, too, Escape closes the list of sites', async () => {
  showOn('phone');
  await open('/plant/@users');
  await userEvent.click(button('Plant'));
  await expect.element(page.getByRole('region')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Plant')).toHaveFocus();
});

test.each(['Plant', 'Support', 'Maja'])('Escape closes the menu "%s"', async (name) => {
  await open('/plant/@users');
  await userEvent.click(button(name));
  // Moves on from the button, so that Escape is pressed elsewhere and the focus really has to be
  // brought back.
  await userEvent.tab();
  expect(document.activeElement).not.toBe(button(name).element());
  await userEvent.keyboard('{Escape}');
  await expect.element(button(name)).toHaveAttribute('aria-expanded', 'false');
  expect(document.activeElement).toBe(button(name).element());
});

test('a menu closes when the focus leaves it', async () => {
  await open('/plant/@users');
  await userEvent.click(button('Maja'));
  await expect.element(link('Sign out')).toBeVisible();
  // Steps backwards from the button to its neighbour, which takes the focus out of the menu
  // without a click or Escape.
  await userEvent.tab({ shift: true });
  await expect.element(button('Support')).toHaveFocus();
  await expect.element(button('Maja')).toHaveAttribute('aria-expanded', 'false');
});

test('fresh data leaves menus and the focus alone', async () => {
  await open('/plant/a/@users');
  await userEvent.click(button('Hall A'));
  const entry = page.getByRole('link', { name: 'Plant (2)' });
  // Focused directly, since a click would follow the link.
  (entry.element() as HTMLElement).focus();
  // Hall B raises the number from 2 to 3. Were the entry created anew instead of updated, the
  // focus would be lost.
  store.dispatch(setLegacySites({ SiteList: [...sites, hallB] }));
  await expect.element(page.getByRole('link', { name: 'Plant (3)' })).toHaveFocus();
});

test('a site that is added while the list is under way stays', async () => {
  const held: (() => void)[] = [];
  answerWith((request) => {
    if (!request.path.endsWith('ListSites')) return answer(request);
    // Worked out now and not on release, so a held reply shows the sites as they were when it was
    // asked for.
    const outdated = answer(request);
    return new Promise((resolve) => held.push(() => resolve(outdated)));
  });
  // With the sites in the store already, the page can open while the list is still held back.
  store.dispatch(setLegacySites({ SiteList: sites }));
  await open('/plant/@gateways');
  await expect.poll(() => held).toHaveLength(1);

  const Site = { Path: '/plant/new', DisplayName: 'New hall' };
  sites = [...sites, Site];
  store.dispatch(updateLegacySite({ site: Site }));
  // The added site sets off a second request, which already knows it, while the first still
  // carries the old list.
  await expect.poll(() => held).toHaveLength(2);
  for (const release of held) release();
  // Waits until the replies have been dealt with; an earlier look could miss that the old list had
  // removed the site.
  await expect.poll(() => store.getState().loading).toBe(0);
  // The key is not the path as sent: /plant/new is kept under /plant//new.
  expect(Object.keys(store.getState().locations.locationsById)).toContain('/plant//new');
});

test('a demo project says so until another project is opened', async () => {
  const banner = page.getByText('This is a demo project.').first();
  const userConfig = { qorAccountId: '1', projectId: 'p', region: 'eu', projectName: 'North' };
  // Changes the stage before the token, as when somebody signs in to another project while the
  // layout is open.
  const signInTo = (stage: string) => {
    store.dispatch(updateUserConfig({ ...userConfig, stage }));
    store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
  };
  signInTo('mock');
  await open('/');
  await expect.element(banner).toBeVisible();
  // Signing in again at the same stage must not take the banner away.
  signInTo('mock');
  await expect.element(banner).toBeVisible();
  // There is room for one lasting message.
  const dismiss = await showErrorAlert('errors.no_internet', {}, 0, false);
  await expect.element(page.getByText('No internet connection').first()).toBeVisible();
  dismiss();
  await expect.element(banner).toBeVisible();
  // The banner goes with the change of stage, without the layout being rendered anew by the test.
  signInTo('prod');
  await expect.element(banner).not.toBeInTheDocument();
});
