// What tests of whole calls share: a service in place of the network.

import type { UserConfig } from '../domain/projects.ts';
import { updateAuthIdentity } from '../store/slices/identity.ts';
import { updateUserConfig } from '../store/slices/user-config.ts';
import { getStore } from '../store/store.ts';
import { defaultHttpClient, signInHttpClient } from './http.ts';

export interface TestRequest {
  method: string;
  /** With the query. */
  path: string;
  /** Names are in lower case. */
  headers: Record<string, string>;
  /** Nothing when no body was sent. */
  body?: unknown;
}

export interface TestAnswer {
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
  /** In place of a body: what something other than the service says. */
  text?: string;
}

/** Without an answer the connection is cut. */
export type Answer = (
  request: TestRequest,
) => TestAnswer | undefined | Promise<TestAnswer | undefined>;

export type TestService = Awaited<ReturnType<typeof createTestService>>;

export async function createTestService() {
  // Node has neither. The store asks the one for the last run, and a failed call whether there is a network.
  globalThis.localStorage ??= { getItem: () => null, setItem() {} } as unknown as Storage;
  globalThis.navigator ??= {} as Navigator;
  const store = await getStore();
  const requests: TestRequest[] = [];
  let answer: Answer = () => ({});

  const fetch = async (sent: Request) => {
    const { pathname, search } = new URL(sent.url);
    const text = await sent.text();
    const request: TestRequest = {
      method: sent.method,
      path: pathname + search,
      headers: Object.fromEntries(sent.headers),
      ...(text && { body: JSON.parse(text) }),
    };
    requests.push(request);
    const answered = await Promise.race([answer(request), untilAborted(sent.signal)]);
    if (!answered) throw new TypeError('Failed to fetch');
    const { status = 200, headers, body, text: said = JSON.stringify(body) } = answered;
    return new Response(said ?? null, { status, headers });
  };
  for (const client of [defaultHttpClient, signInHttpClient]) {
    Object.assign(client.defaults, { adapter: 'fetch', env: { fetch, Request, Response } });
  }

  return {
    store,
    /** Since the last `answerWith`. */
    requests,
    /** What was asked of an operation since then. */
    sentTo: (operation: string) =>
      requests.filter(({ path }) => path.endsWith(`/${operation}`)).map(({ body }) => body),
    answerWith(next: Answer) {
      requests.length = 0;
      answer = next;
    },
    /** Begins a new session. */
    signIn(projectName = 'North') {
      store.dispatch(updateUserConfig({ ...makeUserConfig(projectName), projectId: 'p' }));
      store.dispatch(updateAuthIdentity({ sessionToken: 'token-1' }));
    },
  };
}

export const makeUserConfig = (projectName: string, stage = 'prod'): UserConfig => ({
  qorAccountId: '1',
  projectId: projectName,
  projectName,
  region: 'eu',
  stage,
});

/** Node forgets the signal of a request that nobody holds, and never tells it that the call was cancelled. */
const signals = new Set<AbortSignal>();

function untilAborted(signal: AbortSignal): Promise<never> {
  signals.add(signal);
  return new Promise((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });
}
