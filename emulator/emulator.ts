/*
 * Decides which requests the emulator answers itself and hands the rest to the host server.
 * `emulate` looks up the path in `routes`, finds the browser's session and calls the handler with
 * both in one `Exchange`. Handlers report a refusal by throwing a `ServiceError`, which becomes a
 * JSON answer here.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { BrowserSessions } from './browser-sessions.ts';
import { type Exchange, sendJson } from './exchange.ts';
import { answerIdentityProvider } from './identity/identity-provider.ts';
import { servePageStyles } from './pages/page.ts';
import { servePhone, serveProgram } from './program-pages.ts';
import { followProjectLink } from './project-links.ts';
import { ServiceError } from './service/errors.ts';
import { answerLogEvent, answerServiceCall, answerUpdatePolicy } from './service-calls.ts';
import { answerSwitches } from './switches/switches.ts';

/** The server that the emulator is part of. */
export interface Host {
  /** The project's. */
  folder: string;
  /** The program's page, ready to stand at the address. */
  readProgramPage(address: string): Promise<string>;
  readShellScript(): Promise<string>;
}

/**
 * `parts` are the groups of the route's pattern. An optional group that matched nothing arrives as
 * undefined, whatever the type says: "/emulator/android" has no second part.
 */
type Handler = (exchange: Exchange, ...parts: string[]) => void | Promise<void>;

/**
 * The first match wins. The last pattern also fits the paths of the other "/emulator/" routes, so
 * a new one has to stand above it.
 */
const routes: [RegExp, Handler][] = [
  [/^\/$/, serveProgram],
  [/^\/static-config\.json$/, answerUpdatePolicy],
  [/^(\/emulator\/(?:api|proxy))\//, answerServiceCall],
  [/^\/emulator\/log$/, answerLogEvent],
  [/^\/emulator\/identity$/, answerIdentityProvider],
  [/^\/emulator\/(demo|sign-in|partner|phone|phone-partner|system-browser)$/, followProjectLink],
  [/^\/emulator\/(android|ios)(\/.*)?$/, servePhone],
  [/^\/emulator\/pages\.css$/, servePageStyles],
  [/^\/emulator(?:\/(.*))?$/, answerSwitches],
];

const sessions = new BrowserSessions();

/** Answers what the program and its user ask of the world outside, and passes on everything else. */
export async function emulate(
  host: Host,
  request: IncomingMessage,
  response: ServerResponse,
  next: (error?: unknown) => void,
): Promise<void> {
  const path = request.url?.split('?')[0] ?? '';
  const route = routes.find(([pattern]) => pattern.test(path));
  // Passed on before a session is looked up, so foreign paths don't touch the sessions.
  if (!route) return next();

  const [pattern, handler] = route;
  const [, ...parts] = pattern.exec(path) ?? [];
  const session = sessions.find(request, response);
  try {
    // Without `await`, a handler's rejection would miss the `catch` below.
    await handler({ request, response, session, host, pass: next }, ...parts);
  } catch (error) {
    if (!(error instanceof ServiceError)) return next(error);
    sendJson(response, error.status, error.body, { 'x-hxqn-errortype': error.type });
  }
}
