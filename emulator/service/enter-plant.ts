import type { DemoUser, Scenario, ServiceAnswer } from './contract.ts';
import { createPlant, handle } from './index.ts';

export const project = { ProjectId: 'demo-plant', QorAccountId: '000000000000' };

/** Signs in to a plant of one's own and calls its service directly: for tests and benchmarks. */
export function enterPlant({
  scenario = 'standard',
  user = 'manager',
  now = Date.UTC(2024, 4, 14, 9),
}: {
  scenario?: Scenario;
  user?: DemoUser;
  now?: number;
} = {}) {
  const clock = { now };
  const plant = createPlant({ scenario, user }, now);
  const session: { token?: string } = {};

  /** Of an operation by its name, or by the method and path of its route. */
  function call<Body>(operation: string, input: object = {}) {
    const request = toRequest(operation, input);
    const headers = { 'x-hxq-session-token': session.token };
    const answer: ServiceAnswer = handle({ ...request, headers }, plant, clock.now);
    return {
      status: answer.status,
      type: answer.headers['x-hxqn-errortype'],
      newToken: answer.headers['x-hxq-session-token'],
      body: answer.body as Body,
    };
  }

  function signIn(newUser: DemoUser): void {
    plant.user = newUser;
    const start = call<object>('StartSSOFederation', project);
    const finish = { ...project, ...start.body, AuthParameters: {} };
    session.token = call<{ SessionToken: string }>('FinishSSOFederation', finish).body.SessionToken;
  }

  signIn(user);
  return { plant, clock, session, signIn, call };
}

/** The input fills the names in the path first; the rest is the query or the body. */
function toRequest(operation: string, input: object) {
  const [method = '', pattern = ''] = operation.includes(' ')
    ? operation.split(' ')
    : ['POST', `/v1/${operation}`];
  const rest = new Map<string, unknown>(Object.entries(input));
  const path = pattern.replace(/:(\w+)/g, (_, name: string) => {
    const value = String(rest.get(name));
    rest.delete(name);
    return encodeURIComponent(value);
  });
  if (method !== 'GET') return { method, path, body: Object.fromEntries(rest) };
  const query = [...rest].map(([name, value]) => [toQueryName(name), String(value)]);
  return { method, path: `${path}?${new URLSearchParams(query)}` };
}

/** `MaxResults` in a body is "max-results" in an address. */
const toQueryName = (name: string) =>
  name.replace(/(?!^)[A-Z]/g, (letter) => `-${letter}`).toLowerCase();
