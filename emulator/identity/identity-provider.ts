/*
 * Plays the identity provider of a single sign-on. A visit shows the demo users as buttons of a
 * form, and the form's POST sends the browser back to the waiting app with a code or a refusal.
 * Both steps look up `state` in the session's `waitingApps`; if it isn't there, a page says that
 * the sign-in is over.
 */
import { type Exchange, readInput, readQuery, redirect } from '../exchange.ts';
import { html, type Markup } from '../pages/html.ts';
import { sendPage } from '../pages/page.ts';
import { type DemoUser, demoUsers } from '../service/contract.ts';
import { issueSignInCode, type Plant, UnknownSignIn } from '../service/index.ts';
import { key, oneOf, record } from '../service/input.ts';
import { userNames } from '../service/plant/people.ts';

/**
 * These values are also those of the buttons in `askWho` and `showPerson`; a button with another
 * value would not be a valid choice.
 */
const readChoice = record({ state: key, choice: oneOf(...demoUsers, 'nobody') });

/**
 * Typed by `DemoUser`, so a new user without an entry here doesn't compile.
 */
const roles: Record<DemoUser, { name: string; task: string }> = {
  manager: { name: 'Reliability manager', task: 'Runs the plant, its devices and its people' },
  technician: { name: 'Technician', task: 'Sets up devices and works on alarms' },
  viewer: { name: 'Viewer', task: 'Follows the machines, changes nothing' },
};

/** The page on which people say who they are, and its way back to the app that sent them. */
export async function answerIdentityProvider(exchange: Exchange): Promise<void> {
  const { request, response, session } = exchange;
  // Anything but a POST counts as a visit. A missing `state` is looked up as an empty one.
  if (request.method !== 'POST') {
    const state = readQuery(request).get('state') ?? '';
    return session.waitingApps.has(state) ? askWho(exchange, state) : refuse(exchange);
  }

  const { state, choice } = readChoice(await readInput(exchange), 'The form');
  // The address to return to comes from the session, not from the form, which only names the
  // `state`.
  const app = session.waitingApps.get(state);
  if (!app) return refuse(exchange);
  // No code is issued in this case; the app learns of the refusal from `error`.
  if (choice === 'nobody') return redirect(response, `${app}/?error=access_denied#/auth/sso`);
  try {
    const code = issueSignInCode(session.plant, { state, user: choice }, Date.now());
    redirect(response, `${app}/?${new URLSearchParams({ code, state })}#/auth/sso`);
  } catch (error) {
    // Only a sign-in that the plant doesn't know ends on the notice. Other errors rise to
    // `emulate`.
    if (!(error instanceof UnknownSignIn)) throw error;
    refuse(exchange);
  }
}

function askWho(exchange: Exchange, state: string): void {
  const { plant } = exchange.session;
  // The form has no action, so it posts to the page's own address, and the hidden field carries
  // `state` along.
  const form = html`
    <h1>Sign in</h1>
    <p>Who works in <strong>${plant.project.DisplayName}</strong> today?</p>
    <form method="post">
      <input type="hidden" name="state" value="${state}">
      <ul>${demoUsers.map((user) => html`<li>${showPerson(plant, user)}</li>`)}</ul>
      <button class="plain" name="choice" value="nobody">Don’t sign in</button>
    </form>`;
  sendCard(exchange, 'Sign in', form);
}

function showPerson(plant: Plant, user: DemoUser): Markup {
  // A user without a record or a display name in the plant is shown by the key, such as "viewer".
  const { DisplayName = user } = plant.users.get(userNames[user]) ?? {};
  // Keeps the first character of each word: "Demo Plant" becomes "DP".
  const initials = DisplayName.replace(/(\S)\S*\s*/g, '$1');
  return html`
    <button class="person" name="choice" value="${user}">
      <span class="initials" aria-hidden="true">${initials}</span>
      <span class="about">
        <strong>${DisplayName}</strong>
        <span>${roles[user].name}</span>
        <small>${roles[user].task}</small>
      </span>
    </button>`;
}

function refuse(exchange: Exchange): void {
  // The link leads to the program's start page, since without a known `state` there is no app to
  // return to.
  const notice = html`
    <h1>This sign-in is over</h1>
    <p>It has been finished, or it began in another browser. Please start again from the app.</p>
    <a class="action" href="/">Open the app</a>`;
  sendCard(exchange, 'This sign-in is over', notice);
}

function sendCard(exchange: Exchange, title: string, content: Markup): void {
  const provider = html`<p class="provider">Demo identity provider</p>`;
  sendPage(exchange, title, html`<main class="card">${provider}${content}</main>`);
}
