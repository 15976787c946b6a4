/*
 * Sends a request down one of two ways: to the sign-in operations, which need no token, or else to
 * those that need a session. Operations report a refusal by throwing a `ServiceError`, which
 * becomes an answer in one place.
 */
import type { ServiceAnswer, ServiceRequest } from './contract.ts';
import { notFound, ServiceError } from './errors.ts';
import { operations, signInOperations } from './operations.ts';
import type { Plant } from './plant/plant.ts';
import { findRoute } from './routes.ts';
import { findSession, renewToken } from './sessions.ts';

/** Answers one call; whatever is wrong with it becomes an answer too. */
export function handle(request: ServiceRequest, plant: Plant, now: number): ServiceAnswer {
  try {
    return answerSignIn(request, plant, now) ?? answerSession(request, plant, now);
  } catch (error) {
    // Other errors are passed on, so a mistake in the code isn't disguised as a refusal.
    if (!(error instanceof ServiceError)) throw error;
    return toAnswer(error.status, error.body, { 'x-hxqn-errortype': error.type });
  }
}

function answerSignIn(
  { method, path, body }: ServiceRequest,
  plant: Plant,
  now: number,
): ServiceAnswer | undefined {
  const route = findRoute(signInOperations, method, path);
  return route && toAnswer(200, route.operation(body ?? {}, { plant, user: plant.user, now }));
}

function answerSession(
  { method, path, headers, body }: ServiceRequest,
  plant: Plant,
  now: number,
): ServiceAnswer {
  const token = headers['x-hxq-session-token'];
  // The session comes before the route, so without a valid token even an unknown path is refused
  // because of the token.
  const session = findSession(plant, token, now);
  const route = findRoute(operations, method, path);
  if (!route) throw notFound(`There is no ${method} ${path}.`);

  // Values from the route are laid over the body and win where both have the same name.
  const input = { ...(body ?? {}), ...route.values };
  const answer = route.operation(input, { plant, user: session.user, now });
  // Clients take a new token from answers of the first version only.
  const newest = path.startsWith('/v1/') ? renewToken(plant, session, now) : undefined;
  // The header is left out while the session's token is still the one that was sent.
  const isNew = newest && newest !== token;
  return toAnswer(200, answer, isNew ? { 'x-hxq-session-token': newest } : {});
}

const toAnswer = (
  status: number,
  body: unknown,
  headers: Record<string, string> = {},
): ServiceAnswer => ({
  status,
  headers: { 'content-type': 'application/json', ...headers },
  body,
});
