/*
 * Draws the page on which one sets up the demo plant, arranges faults for coming calls and looks
 * at the calls received. It reads the session of the exchange and changes nothing itself: each
 * form posts to an address of its own, and the next drawing shows the new state. The text tables
 * supply both the choices and the values that the forms send.
 */
import { ApiErrorType } from '../../src/core/domain/api-errors.ts';
import type { ReceivedCall } from '../calls.ts';
import type { Exchange } from '../exchange.ts';
import type { ArrangedFault, Fault } from '../faults.ts';
import { html, type Markup } from '../pages/html.ts';
import { sendPage } from '../pages/page.ts';
import type { DemoUser, Scenario } from '../service/contract.ts';

/**
 * The keys are what the form sends, and their order is the order in the list. The `Record` type
 * makes the compiler ask for a text whenever a scenario is added.
 */
const scenarioTexts: Record<Scenario, string> = {
  standard: 'Three sites with machines in every state',
  empty: 'A new project without sites',
  rootAssets: 'Machines outside of any site',
  large: '3,600 machines and 100 new notifications',
  recall: 'A recall of sensors is under way',
  classes25: 'As many asset classes as there may be',
  levels: 'Four levels: a line and a cell below a hall',
};

const userTexts: Record<DemoUser, string> = {
  manager: 'Reliability manager',
  technician: 'Technician',
  viewer: 'Viewer',
};

/**
 * Only the visible text loses its ending: a type "SomeException" reads "Some", while the form
 * still sends the full name.
 */
const errorTexts = Object.fromEntries(
  Object.values(ApiErrorType).map((type) => [type, type.replace(/Exception$/, '')]),
);

/**
 * Used twice: as choices in the form, and to describe a fault that no call has met yet.
 */
const faultTexts: Record<Fault['kind'], string> = {
  held: 'Held until you release it',
  late: 'Answered 3 seconds late',
  failing: 'Fails',
  'cut-off': 'Cut off',
};

/** What a curious person can see and change of the world around the program. */
export function showSwitches(exchange: Exchange): void {
  const { start, faults, calls } = exchange.session;
  // Empty lists are handled in place: without faults there is no list at all, and without calls a
  // hint replaces the table.
  const content = html`
<main class="switches">
  <header>
    <h1>The world around Kelvaron</h1>
    <p>A demo plant stands in for everything outside the program. Each browser has its own.</p>
    <nav aria-label="Open the program">
      <a class="action" href="/emulator/demo">Open the demo plant</a>
      <a href="/emulator/sign-in">through the sign-in page</a>
      <a href="/emulator/partner">under the partner’s brand</a>
      <a href="/emulator/phone">as the phone app</a>
      <a href="/emulator/system-browser">as the phone app that signs in through the browser</a>
    </nav>
  </header>
  <section>
    <h2>The plant</h2>
    <form method="post" action="/emulator/start">
      ${select('Scenario', 'scenario', scenarioTexts, start.scenario)}
      ${select('Who is signed in without a page', 'user', userTexts, start.user)}
      <p>Starting anew undoes all changes, and everybody has to sign in again.</p>
      <button>Start anew</button>
    </form>
  </section>
  <section>
    <h2>The next call</h2>
    <form method="post" action="/emulator/arrange">
      <label>Operation
        <input name="operation" required list="operations" placeholder="ListSites" autocomplete="off" spellcheck="false">
      </label>
      <datalist id="operations">${listOperations(calls)}</datalist>
      ${select('What happens', 'kind', faultTexts)}
      ${select('Error, if it fails', 'type', errorTexts)}
      <button>Arrange</button>
    </form>
    ${faults.all.length > 0 ? html`<ul>${faults.all.map(showFault)}</ul>` : undefined}
  </section>
  <section class="calls">
    <h2>Calls received</h2>
    ${calls.length > 0 ? showCalls(calls) : html`<p>None yet: open the program.</p>`}
  </section>
</main>`;
  sendPage(exchange, 'The world around Kelvaron', content);
}

/**
 * Builds a labelled choice from a table of values and texts. Without `chosen`, as for the faults,
 * no option is marked and the browser preselects the first, here "held".
 */
function select(label: string, name: string, texts: Record<string, string>, chosen?: string) {
  const options = Object.entries(texts).map(
    ([value, text]) =>
      html`<option value="${value}"${value === chosen ? html` selected` : undefined}>${text}</option>`,
  );
  return html`<label>${label}<select name="${name}">${options}</select></label>`;
}

function listOperations(calls: readonly ReceivedCall[]): Markup[] {
  // Suggests only operations that have been called in this session, each once: three calls of
  // ListSites give one entry. Other names can still be typed, since a datalist does not limit the
  // field.
  const names = new Set(calls.map(({ operation }) => operation));
  return [...names].sort().map((name) => html`<option value="${name}">`);
}

/**
 * One form serves both cases. A fault that a call has already met shows "Waits now" and a button
 * to release it; one still to be met shows its kind and can be called off. The button carries the
 * id, so the pressed one tells which fault is meant.
 */
function showFault({ id, isMet, fault }: ArrangedFault): Markup {
  return html`<li><form method="post" action="/emulator/release">
    <span><code>${fault.operation}</code><br>${isMet ? 'Waits now' : faultTexts[fault.kind]}</span>
    <button name="id" value="${id}">${isMet ? 'Release' : 'Call off'}</button>
  </form></li>`;
}

function showCalls(calls: readonly ReceivedCall[]): Markup {
  // Turns the list round for display, last entry first; `toReversed` copies, so the session's own
  // list keeps its order. The time is cut from the ISO form: "2024-05-14T09:00:00.000Z" gives
  // "09:00:00.000". A call without a status reads "no answer".
  const rows = calls.toReversed().map(
    ({ time, operation, status, body }) => html`<tr>
      <td>${new Date(time).toISOString().slice(11, 23)}</td>
      <td><code>${operation}</code></td>
      <td>${status ?? 'no answer'}</td>
      <td><code>${JSON.stringify(body)}</code></td>
    </tr>`,
  );
  return html`<div class="scroll"><table>
    <thead><tr><th>Time (UTC)</th><th>Operation</th><th>Status</th><th>Body</th></tr></thead>
    <tbody>${rows}</tbody>
  </table></div>`;
}
