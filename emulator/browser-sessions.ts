import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ReceivedCall } from './calls.ts';
import { Faults } from './faults.ts';
import type { DemoUser, Scenario } from './service/contract.ts';
import { createPlant, type Plant } from './service/index.ts';

const cookieName = 'emulator-session';
const sessionLimit = 50;
const callLimit = 500;

export interface PlantStart {
  scenario: Scenario;
  user: DemoUser;
}

/** What one browser has to itself, so that several can be at work side by side. */
export class BrowserSession {
  start: PlantStart = { scenario: 'standard', user: 'manager' };
  plant: Plant = createPlant(this.start, Date.now());
  readonly faults = new Faults();
  calls: ReceivedCall[] = [];
  /** The address of the app that waits for a sign-in, by the sign-in's state. */
  readonly waitingApps = new Map<string, string>();

  restart(start: Partial<PlantStart>): void {
    this.start = { ...this.start, ...start };
    this.plant = createPlant(this.start, Date.now());
    this.faults.clear();
    this.calls = [];
    this.waitingApps.clear();
  }

  noteCall(call: Omit<ReceivedCall, 'time'>): ReceivedCall {
    const received = { time: Date.now(), ...call };
    this.calls = [...this.calls, received].slice(-callLimit);
    return received;
  }
}

export class BrowserSessions {
  /** The one used last comes last. */
  #sessions = new Map<string, BrowserSession>();

  /** The session of the browser that asks. A new browser is given a cookie to come back with. */
  find(request: IncomingMessage, response: ServerResponse): BrowserSession {
    // Each id is as good as any other: a page that was open before a restart keeps its own.
    const id = readCookie(request) ?? randomUUID();
    const session = this.#sessions.get(id) ?? new BrowserSession();
    this.#sessions.delete(id);
    this.#sessions.set(id, session);
    for (const oldest of [...this.#sessions.keys()].slice(0, -sessionLimit)) {
      this.#sessions.delete(oldest);
    }
    response.setHeader('set-cookie', `${cookieName}=${id}; Path=/; HttpOnly; SameSite=Lax`);
    return session;
  }
}

function readCookie(request: IncomingMessage): string | undefined {
  return new RegExp(`(?:^|; )${cookieName}=([\\w-]+)`).exec(request.headers.cookie ?? '')?.[1];
}
