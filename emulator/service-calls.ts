import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import updatePolicy from '../public/static-config.json';
import type { StartSSOFederationAnswer } from '../src/core/service/sign-in.ts';
import { getOperationName, withoutSecrets } from './calls.ts';
import { type Exchange, readInput, sendJson } from './exchange.ts';
import type { ArrangedFault, Fault } from './faults.ts';
import type { ServiceAnswer } from './service/contract.ts';
import { handle } from './service/index.ts';

/** A call of the data API or of the sign-in proxy. */
export function answerServiceCall(exchange: Exchange, base: string): Promise<void> {
  const { request, session } = exchange;
  const { method = 'GET', url = '' } = request;
  const path = url.slice(base.length);
  return answerCall(exchange, getOperationName(method, path), (body) => {
    const call = { method, path, headers: readHeaders(request), body };
    const answer = handle(call, session.plant, Date.now());
    return path === '/v1/StartSSOFederation' ? leadToIdentityProvider(exchange, answer) : answer;
  });
}

/** Takes what the program reports from before anybody has signed in. */
export function answerLogEvent(exchange: Exchange): Promise<void> {
  return answerCall(exchange, 'log', () => ({ status: 200, headers: {}, body: {} }));
}

/** Says which versions of the program should, and which must be replaced. */
export function answerUpdatePolicy(exchange: Exchange): Promise<void> {
  return answerCall(exchange, 'static-config.json', () => ({
    status: 200,
    headers: {},
    body: updatePolicy,
  }));
}

/** Notes the call, carries it out, and lets what was arranged for it go wrong. */
async function answerCall(
  exchange: Exchange,
  operation: string,
  carryOut: (body: unknown) => ServiceAnswer,
): Promise<void> {
  const { request, response, session } = exchange;
  const { method = 'GET', url = '' } = request;
  const body = await readInput(exchange);
  const call = session.noteCall({ operation, method, url, body: withoutSecrets(body) });

  const arranged = session.faults.meet(operation);
  if (arranged) response.on('close', () => session.faults.end(arranged));
  if (arranged?.fault.kind === 'cut-off') return cutOff(response);

  const answer = arranged?.fault.kind === 'failing' ? fail(arranged.fault) : carryOut(body);
  if (arranged) await delay(arranged);
  call.status = answer.status;
  sendJson(response, answer.status, answer.body, answer.headers);
}

async function delay({ fault, release }: ArrangedFault): Promise<void> {
  if (fault.kind === 'held') await release.given;
  if (fault.kind === 'late') await Promise.race([wait(3000), release.given]);
}

function fail({ status = 400, type, code, message = 'This was arranged.' }: Fault): ServiceAnswer {
  return {
    status,
    headers: type ? { 'x-hxqn-errortype': type } : {},
    body: { Message: message, ErrorCode: code },
  };
}

/** An answer that breaks off: without a first part of it the browser would quietly ask again. */
function cutOff(response: ServerResponse): void {
  response.writeHead(200, { 'content-length': 100 });
  response.write('{', () => response.destroy());
}

/** The provider's page has to know which app waits for its answer, and only the app's call tells. */
function leadToIdentityProvider(
  { request, session }: Exchange,
  answer: ServiceAnswer,
): ServiceAnswer {
  if (answer.status !== 200) return answer;
  const start = answer.body as StartSSOFederationAnswer;
  const app = request.headers.origin ?? `http://${request.headers.host}`;
  session.waitingApps.set(start.Parameters.state ?? '', app);
  return { ...answer, body: { ...start, RedirectUrl: new URL(start.RedirectUrl, app).href } };
}

function readHeaders({ headers }: IncomingMessage): Record<string, string | undefined> {
  return Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name, value?.toString()]),
  );
}
