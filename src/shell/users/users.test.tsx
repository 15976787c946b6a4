/*
 * Runs the page of users and its dialogs in a browser against a test service, for desktop and
 * phone. A test puts what the service holds into listed and any special replies into answers,
 * opens the page, acts on it through roles and labels, and checks the screen and the requests
 * sent. Both variables belong to the module and are set anew before each test. The answer function
 * reads them at each request, so a test can change them midway to play a colleague or a service
 * that has recovered.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { browserPage } from '../../core/context/page.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { AccessLevel, ListedAccessAssociation } from '../../core/domain/people.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { updateAuthIdentity } from '../../core/store/slices/identity.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { setProject } from '../../core/store/slices/project.ts';
import { expectAccessible } from '../../kit/testing.ts';
import {
  button,
  type Device,
  devices,
  dialog,
  enterPlant,
  hallA,
  message,
  plant,
  renderPage,
} from '../../widgets/testing.tsx';
import { AddUserModal } from './adding/AddUserModal.tsx';
import { RemoveUserModal } from './removal/RemoveUserModal.tsx';
import { RemoveUsersModal } from './removal/RemoveUsersModal.tsx';
import { EditUserRoleModal } from './roles/EditUserRoleModal.tsx';
import { UsersPage } from './UsersPage.tsx';

const service = await createTestService();
const { store, sentTo } = service;

/**
 * The keys are the names used in the hash: "#addUser" opens AddUserModal.
 */
const dialogs = {
  addUser: AddUserModal,
  deleteUser: RemoveUserModal,
  deleteUsers: RemoveUsersModal,
  editUsers: EditUserRoleModal,
};

/**
 * Cleo and Clement begin alike, so "cle" finds both, and "clement" only one. The user names are in
 * small letters, which tells them apart from the display names on the screen.
 */
const people = ['Ada', 'Bob', 'Cleo', 'Clement'].map((DisplayName) => {
  const Name = DisplayName.toLowerCase();
  return { Name, DisplayName, Email: `${Name}@plant.example` };
});
const roles = ['reliability-manager', 'maintenance-technician', 'viewer'].map((Name) => ({ Name }));
/**
 * For the compiler map gives an array of unknown length; the assertion states that there are three
 * names.
 */
const [admin, technician, viewer] = roles.map(({ Name }) => Name) as [string, string, string];

/**
 * Without a SitePath the role is held at the top, on the plant. A name that is not among the
 * people gives an association without a User.
 */
const has = (
  name: string,
  AccessRoleName: string,
  SitePath = '/plant',
): ListedAccessAssociation => ({
  SitePath,
  User: people.find(({ Name }) => Name === name),
  AccessRoleName,
});

let listed: ListedAccessAssociation[];
/** By the operation's name; without one the service agrees to everything. */
let answers: Record<string, (request: TestRequest) => TestAnswer | Promise<TestAnswer> | undefined>;

/**
 * The last part of the path is the operation's name. A test's own answer comes first; if there is
 * none, or it returns undefined, the default follows.
 */
function answer(request: TestRequest): TestAnswer | Promise<TestAnswer> {
  const operation = request.path.split('/').at(-1) ?? '';
  const ownAnswer = answers[operation]?.(request);
  if (ownAnswer) return ownAnswer;
  // Only a search for users needs the prefix. For other requests it is empty, and all people
  // match.
  const { UserNamePrefix = '' } = request.body as { UserNamePrefix?: string };
  // The body carries the lists of all operations at once, so none needs a case of its own.
  return {
    body: {
      AccessRoleList: roles,
      UserList: people.filter(({ Name }) => Name.startsWith(UserNamePrefix)),
      AccessAssociationList: listed,
    },
  };
}

/**
 * Part of the label is enough: "Select cleo" finds "Select cleo Viewer Hall A".
 */
const checkbox = (name: string) => page.getByRole('checkbox', { name });

async function open({
  device = 'desktop' as Device,
  rightAtRoot = 'WRITE' as AccessLevel,
  SitePath = '/plant',
  hash = '',
} = {}) {
  // The right at the top varies between tests while Hall A can be written to in any case, so the
  // effect of the top shows by itself.
  for (const [currentSitePath, right] of [
    ['/plant', rightAtRoot],
    ['/plant/a', 'WRITE'],
  ] as const) {
    store.dispatch(setAccessRights({ currentSitePath, accessRights: { ZOPH_POLICY: right } }));
  }
  // The store and the address have to name the same site: the role dialog looks up the policies of
  // the store's current location.
  store.dispatch(setCurrentLocationId({ locationId: toLocationId(SitePath) }));
  return renderPage(<UsersPage />, { address: `${SitePath}/@users${hash}`, device, dialogs });
}

/** Opens what the table offers for the selected row, and the phone list in the menu of each. */
async function choose(device: Device, userName: string, action: string) {
  if (device === 'desktop') {
    // A user with two roles has two rows, and the first is taken.
    await userEvent.click(checkbox(`Select ${userName}`).first());
  } else {
    // The menu buttons share one name, so the right one is found by its position, which is the
    // user's place in listed. Bob is second at the start and has index 1.
    const index = listed.findIndex(({ User }) => User?.Name === userName);
    await userEvent.click(button('User actions').nth(index));
  }
  await userEvent.click(button(action));
}

const roleSelect = dialog.getByRole('button', { name: /^Role/ });

/**
 * On a phone the roles are buttons, on a desktop they are options of a list.
 */
async function chooseRole(device: Device, role: string) {
  await userEvent.click(roleSelect);
  await userEvent.click(
    device === 'phone' ? button(role) : page.getByRole('option', { name: role }),
  );
}

// Store and variables outlive a test. Each one begins with Ada signed in as an administrator, with
// Bob as a technician and Cleo as a viewer. A test that needs other users changes listed before it
// calls open.
beforeEach(() => {
  listed = [has('ada', admin), has('bob', technician), has('cleo', viewer)];
  answers = {};
  enterPlant(service, answer);
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  store.dispatch(updateAuthIdentity({ user: people[0] }));
});

// Seen from Hall A, the roles on the plant are inherited. "guest" has no label in the program, so
// its cell has to be empty.
test('the table tells who has which role where', async () => {
  listed = [has('ada', admin), has('bob', 'guest'), has('cleo', viewer, '/plant/a')];
  const { container } = await open({ SitePath: '/plant/a' });
  await expect.element(page.getByRole('cell', { name: 'cleo' })).toBeVisible();
  // The first slice leaves out the header row, the second the cell with the checkbox.
  const rows = page.getByRole('row').elements().slice(1);
  expect(rows.map((row) => [...row.children].slice(1).map((cell) => cell.textContent))).toEqual([
    ['ada', 'Admin', 'Plant'],
    ['bob', '', 'Plant'],
    ['cleo', 'Viewer', 'Plant  Hall A'],
  ]);
  expect(sentTo('ListUserAccessRoleAssociations')).toEqual([
    { SitePath: '/plant/a', IncludeInherited: true },
  ]);
  // It comes from the site above.
  await expect.element(checkbox('Select ada Admin Plant')).toBeDisabled();
  await expect.element(checkbox('Select cleo Viewer Hall A')).toBeEnabled();
  await expectAccessible(container);
});

// An administrator's own role is locked at the top. Below it, the role is locked only if he cannot
// write at the top, as then nothing would let him restore it. A technician's own role is free.
test.each<[string, string, AccessLevel, boolean]>([
  [admin, '/plant', 'WRITE', true],
  [technician, '/plant', 'WRITE', false],
  [admin, '/plant/a', 'WRITE', false],
  [admin, '/plant/a', 'READ', true],
])(
  "one's own role %s on %s, with the right to %s at the top, is locked: %s",
  async (role, SitePath, rightAtRoot, isLocked) => {
    // Ada is signed in, so the only row is one's own.
    listed = [has('ada', role, SitePath)];
    const { unmount } = await open({ SitePath, rightAtRoot });
    const box = checkbox('Select ada');
    await (isLocked ? expect.element(box).toBeDisabled() : expect.element(box).toBeEnabled());
    // The table has to go before the phone list is drawn, or both would be on the page at once.
    await unmount();

    await open({ device: 'phone', SitePath, rightAtRoot });
    await userEvent.click(button('User actions'));
    // Waiting for this entry proves that the menu is open. Without it, finding no buttons below
    // would say nothing.
    await expect.element(button('Resend invitation')).toBeVisible();
    expect(button('Edit role').elements()).toHaveLength(isLocked ? 0 : 1);
    expect(button('Remove user').elements()).toHaveLength(isLocked ? 0 : 1);
  },
);

test('on a phone users are found by a part of their name', async () => {
  // The clerk has no DisplayName. "CL" would match his user name, but the search must not look
  // there.
  listed.push({ SitePath: '/plant', User: { Name: 'clerk' }, AccessRoleName: viewer });
  const { container } = await open({ device: 'phone' });
  await expect.element(page.getByText('Ada (you)')).toBeVisible();
  await expectAccessible(container);
  await userEvent.fill(page.getByRole('searchbox'), 'CL');
  await expect.element(page.getByText('Ada (you)')).not.toBeInTheDocument();
  await expect.element(page.getByText('Cleo', { exact: true })).toBeVisible();
  expect(page.getByText('clerk').elements()).toEqual([]);
});

// A failed request must offer another attempt and not pass for an empty list.
test('only an answer tells that there are no users', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  answers.ListUserAccessRoleAssociations = () => ({ status: 500 });
  await open({ SitePath: '/plant/a' });
  await expect.element(button('Try again')).toBeVisible();
  // From here on the service answers normally, and its list is empty.
  answers = {};
  listed = [];
  await userEvent.click(button('Try again'));
  await expect.element(page.getByText('No users')).toBeVisible();
  expect(button('Add user').elements()).toHaveLength(2);
});

test.each(devices)(
  'on a %s a user whom a colleague has removed goes with the refusal',
  async (device) => {
    await open({ device });
    await choose(device, 'cleo', device === 'desktop' ? 'Remove' : 'Remove user');
    // Cleo is last in listed. She leaves it while the dialog is open, so the removal that follows
    // is refused for someone who is gone already.
    listed.pop();
    answers.DeleteUserAccessRoleAssociation = () => ({
      status: 400,
      headers: { 'x-hxqn-errortype': 'InvalidRequestException' },
    });
    await userEvent.click(dialog.getByRole('button', { name: 'Remove', exact: true }));
    // Despite the refusal the dialog closes and the entry disappears.
    await expect.element(dialog).not.toBeInTheDocument();
    // The table shows "cleo" and the phone list "Cleo", so case is ignored.
    await expect.element(page.getByText(/^cleo$/i).first()).not.toBeInTheDocument();
  },
);

test('roles that did not arrive are asked for again', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Only these two timer functions are faked, which lets the test skip the wait before the next
  // attempt.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  answers.ListAccessRoles = () => ({ status: 500 });
  await open();
  await vi.waitFor(() => expect(sentTo('ListAccessRoles')).toHaveLength(1));
  answers = {};
  // The clock moves on by five seconds at each pass, since the timer for the next attempt may not
  // be set yet at the first one.
  await vi.waitFor(() => {
    vi.advanceTimersByTime(5000);
    expect(sentTo('ListAccessRoles')).toHaveLength(2);
  });
  vi.useRealTimers();
  await vi.waitFor(() => expect(store.getState().roles).toHaveLength(3));
});

/**
 * A locator is looked up at each use, so it can be made before there is a dialog.
 */
const userField = dialog.getByRole('combobox', { name: 'Find users by name' });
const addButton = dialog.getByRole('button', { name: /^Add/ });

test.each(devices)('on a %s a user is found and added', async (device) => {
  await open({ device });
  await userEvent.click(button('Add user'));
  await expect.element(userField).toHaveFocus();
  // The role is chosen first on purpose: once Cleo is picked, Viewer is a role she holds, and the
  // choice has to be cleared.
  await chooseRole(device, 'Viewer');
  await userEvent.type(userField, 'cle');
  await userEvent.click(page.getByRole('option', { name: 'Cleo' }));
  // She has that role.
  await expect.element(roleSelect).toHaveTextContent('Choose a role');
  // The first search already has all three letters, so the typing is not sent letter by letter.
  expect(sentTo('ListUsers')[0]).toEqual({ UserNamePrefix: 'cle' });
  await expect.element(addButton).toBeDisabled();
  await chooseRole(device, 'Technician');
  await expectAccessible(dialog.element());
  // The second click must not send anything: the check below accepts exactly one request.
  await userEvent.dblClick(addButton);

  await expect.element(message(/"Cleo" .* "Technician"/)).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  const AccessAssociation = { SitePath: '/plant', UserName: 'cleo', AccessRoleName: technician };
  expect(sentTo('CreateUserAccessRoleAssociation')).toEqual([{ AccessAssociation }]);
  // The service still lists three users, so the fourth is one that the page has added to the list
  // itself.
  await expect.element(page.getByRole('heading')).toHaveTextContent('Users (4)');
  // On a desktop the table's header has a button with this text as well; the first one is for
  // Cleo's address.
  await userEvent.click(button('Send invitation').first());
  expect(vi.mocked(browserPage.open).mock.lastCall?.[0]).toMatch(
    /^mailto:cleo@plant.example\?subject=/,
  );
});

test('a text that names nobody adds nobody', async () => {
  await open({ hash: '#addUser' });
  await userEvent.type(userField, 'clementine');
  await expect.element(message('No matching users')).toBeVisible();
  await chooseRole('desktop', 'Viewer');
  await expect.element(addButton).toBeDisabled();
  // The complete name counts even if no option is picked, while "clementine" and "clemen" are
  // nobody's name.
  await userEvent.fill(userField, 'clement');
  await expect.element(addButton).toBeEnabled();
  await userEvent.fill(userField, 'clemen');
  await expect.element(addButton).toBeDisabled();
});

test('a list that was asked for before a change does not undo it', async () => {
  // This keeps the list of three: further down, listed is replaced by a new array and not added
  // to.
  const oldAnswer = { body: { AccessAssociationList: listed } };
  let answerLate = () => {};
  // The page's first request stays open until answerLate is called, which is after the user has
  // been added.
  answers.ListUserAccessRoleAssociations = () =>
    new Promise((resolve) => {
      answerLate = () => resolve(oldAnswer);
    });
  await open({ hash: '#addUser' });
  await userEvent.type(userField, 'clement');
  await userEvent.click(page.getByRole('option', { name: 'Clement' }));
  await chooseRole('desktop', 'Viewer');
  // Requests from now on are answered at once and include Clement; the first one is still waiting.
  answers = {};
  listed = [...listed, has('clement', viewer)];
  await userEvent.click(addButton);
  await expect.element(dialog).not.toBeInTheDocument();
  // The old list arrives last and has three users. A heading that still counts four shows that it
  // was ignored.
  answerLate();
  await expect.element(page.getByRole('heading')).toHaveTextContent('Users (4)');
  // One request is from the opening of the page, the other from after the change.
  expect(sentTo('ListUserAccessRoleAssociations')).toHaveLength(2);
});

/** For a project whose users cannot be looked up. */
async function nameClement() {
  vi.spyOn(console, 'error').mockReturnValue();
  // With this source of users the dialog has a plain field for the name in place of the search.
  store.dispatch(
    setProject({ Name: 'p', DisplayName: 'P', RootSitePath: '/plant', UserPoolSource: 'GROUPS' }),
  );
  await open({ hash: '#addUser' });
  const nameField = dialog.getByRole('textbox', { name: 'Username' });
  await userEvent.type(nameField, 'clement');
  await chooseRole('desktop', 'Viewer');
  return nameField;
}

test('a user of a group is added by the exact name', async () => {
  const nameField = await nameClement();
  // Each refusal has to be explained at the field it concerns: an unknown user at the name, a role
  // he has already at the select.
  for (const [Message, shown, field] of [
    ['User does not exist', 'could not be found', nameField],
    ['Failed to create association, association may already exist', 'already exists', roleSelect],
  ] as const) {
    answers.CreateUserAccessRoleAssociation = () => ({ status: 400, body: { Message } });
    await userEvent.click(addButton);
    await expect.element(field).toHaveAccessibleDescription(new RegExp(shown));
    // The focus stays on the button, so one can try again from the keyboard.
    await expect.element(addButton).toHaveFocus();
  }
  answers = {
    // A request with a UserName asks for one user and gets Clement with all his details. Without
    // it the answer is the usual list, which does not have him.
    ListUserAccessRoleAssociations: ({ body }) => ({
      body: {
        AccessAssociationList: (body as { UserName?: string }).UserName
          ? [has('clement', viewer)]
          : listed,
      },
    }),
  };
  await userEvent.click(addButton);
  await expect.element(message(/"clement" .* "viewer"/)).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // The new user comes first, with the DisplayName that only the service knew, as the form was
  // given just "clement".
  expect(store.getState().policies['/plant']?.map(({ User }) => User?.DisplayName)).toEqual([
    'Clement',
    'Ada',
    'Bob',
    'Cleo',
  ]);
});

test('who was added counts as added, though the service tells no more of him', async () => {
  await nameClement();
  // Adding succeeds here, and only the request for the user's details fails. That must not look as
  // if the adding had failed.
  answers.ListUserAccessRoleAssociations = () => ({ status: 500 });
  await userEvent.click(addButton);
  await expect.element(message(/"clement" .* "viewer"/)).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
});

test.each(devices)('on a %s a user gets another role', async (device) => {
  // Bob is now a technician and a viewer on the same site. The first entry is edited, so Viewer is
  // the role that he holds elsewhere in the list and cannot get again.
  listed.push(has('bob', viewer));
  await open({ device });
  await choose(device, 'bob', 'Edit role');
  // The chosen role is still the present one, so there is nothing to save.
  await expect.element(button('Save')).toBeDisabled();
  await userEvent.click(roleSelect);
  const held = page.getByRole(device === 'phone' ? 'button' : 'option', { name: 'Viewer' });
  await expect.element(held).toHaveAttribute(device === 'phone' ? 'disabled' : 'aria-disabled');
  // Closes the list of roles; the dialog has to stay open for the next choice.
  await userEvent.keyboard('{Escape}');
  await chooseRole(device, 'Admin');
  await userEvent.click(button('Save'));

  await expect
    .element(message('The role of user "Bob" successfully changed to "Admin".'))
    .toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // The dialog's part of the hash must go when it closes, or it would open again on a reload.
  expect(window.location.hash).toBe('#/plant/@users');
  const AccessAssociation = { SitePath: '/plant', UserName: 'bob', AccessRoleName: technician };
  // The association names the role that is replaced, and the name beside it is the new one.
  expect(sentTo('UpdateUserAccessRoleAssociation')).toEqual([
    { AccessAssociation, AccessRoleName: admin },
  ]);
});

test.each(devices)('on a %s a user is removed', async (device) => {
  await open({ device });
  await choose(device, 'bob', device === 'phone' ? 'Remove user' : 'Remove');
  await expect.element(dialog).toHaveAccessibleName('Remove Bob?');
  await userEvent.click(dialog.getByRole('button', { name: 'Remove' }));
  await expect.element(message('User "Bob" removed successfully.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // The service's list keeps its three users here, so the fall to two is the page's own work.
  await expect.element(page.getByRole('heading')).toHaveTextContent('Users (2)');
  expect(window.location.hash).toBe('#/plant/@users');
});

test('the first failure ends the removal of several users', async () => {
  listed.push(has('clement', viewer));
  await open();
  for (const name of ['bob', 'cleo', 'clement']) await userEvent.click(checkbox(`Select ${name}`));
  await userEvent.click(button('Remove'));
  await expect.element(dialog).toHaveAccessibleName('Remove 3 users?');
  answers.DeleteUserAccessRoleAssociation = () => {
    // The request being answered is counted already. Bob's is the first and passes, Cleo's makes
    // it two and is refused, and Clement's is never sent.
    if (sentTo('DeleteUserAccessRoleAssociation').length === 2) {
      return { status: 400, body: { message: 'Not now.' } };
    }
    listed = listed.filter(({ User }) => User?.Name !== 'bob');
    // Leaves the reply to the default answer, which agrees.
    return undefined;
  };
  await userEvent.click(dialog.getByRole('button', { name: 'Remove' }));
  await expect.element(message('Not now.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // Of four users only Bob is gone.
  await expect.element(page.getByRole('heading')).toHaveTextContent('Users (3)');
  expect(sentTo('DeleteUserAccessRoleAssociation')).toHaveLength(2);
});

test('the invitation goes to the selected users, whatever their addresses hold', async () => {
  // Unencoded, the "?" in the first address would begin the fields of the mail and smuggle in a
  // copy. The third user has no address and must be left out.
  listed = ['x?bcc=y@plant.example', 'a&b@plant.example', undefined].map((Email, index) => ({
    SitePath: '/plant',
    User: { Name: `user${index}`, Email },
    AccessRoleName: viewer,
  }));
  store.dispatch(setProject({ Name: 'p', DisplayName: 'Plant & Co', RootSitePath: '/plant' }));
  // Without the right to write there are no buttons for changes, but inviting remains possible.
  await open({ rightAtRoot: 'READ' });
  for (const name of ['Add user', 'Edit role', 'Remove'])
    expect(button(name).elements()).toEqual([]);
  await expect.element(button('Send invitation')).toBeDisabled();
  await userEvent.click(checkbox('Select all'));
  await userEvent.click(button('Send invitation'));
  // URL takes the address apart at its real separators. The pathname stays encoded, while
  // searchParams gives decoded values.
  const address = new URL(vi.mocked(browserPage.open).mock.lastCall?.[0] ?? '');
  expect(address.pathname).toBe('x%3Fbcc%3Dy@plant.example;a%26b@plant.example');
  // No third key means that neither an address nor the "&" in the project's name has begun a field
  // of its own.
  expect([...address.searchParams.keys()]).toEqual(['subject', 'body']);
  expect(address.searchParams.get('subject')).toContain('"Plant & Co"');
  // The s flag lets the dot run over line breaks, as the link comes after a blank line.
  expect(address.searchParams.get('body')).toMatch(/\r\n\r\n.*\?qorAccountId=1&projectId=p&/s);
});

test('offline nothing can be changed', async () => {
  await open({ device: 'phone' });
  // The dialog is opened while there is still a connection, as it must also react to losing it
  // later.
  await choose('phone', 'bob', 'Remove user');
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // The spy changes what the browser reports, and the event tells the page that it has changed.
  window.dispatchEvent(new Event('offline'));
  await expect.element(dialog.getByRole('button', { name: 'Remove' })).toBeDisabled();
  await userEvent.click(button('Cancel'));
  await expect.element(button('Add user')).toBeDisabled();
});
