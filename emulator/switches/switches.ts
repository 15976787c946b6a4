import { type Exchange, isForm, readInput, redirect, sendJson } from '../exchange.ts';
import { readFault } from '../faults.ts';
import { demoUsers, scenarios } from '../service/contract.ts';
import { notFound } from '../service/errors.ts';
import { key, oneOf, optional, record } from '../service/input.ts';
import { showSwitches } from './switches-page.ts';

const readStart = record({
  scenario: optional(oneOf(...scenarios)),
  user: optional(oneOf(...demoUsers)),
});
const readRelease = record({ id: key });

/** What a switch answers to whoever asked by JSON. */
const switches: Record<string, (input: unknown, exchange: Exchange) => object | Promise<object>> = {
  /** Starts the plant anew, as it was or as another one. */
  start(input, { session }) {
    session.restart(readStart(input ?? {}, 'The start'));
    return session.start;
  },
  arrange(input, { session }) {
    return { id: session.faults.arrange(readFault(input, 'The fault')) };
  },
  async release(input, { session }) {
    await session.faults.release(readRelease(input, 'The release').id);
    return {};
  },
};

/** The emulator's own page and, below it, its switches: for forms and for JSON alike. */
export async function answerSwitches(exchange: Exchange, name = ''): Promise<void> {
  const { request, response, session } = exchange;
  if (request.method === 'POST' && Object.hasOwn(switches, name)) {
    const answer = await switches[name]?.(await readInput(exchange), exchange);
    return isForm(request) ? redirect(response, '/emulator') : sendJson(response, 200, answer);
  }
  if (name === 'calls') return sendJson(response, 200, session.calls);
  if (name === '') return showSwitches(exchange);
  throw notFound(`The emulator has nothing at "${name}".`);
}
