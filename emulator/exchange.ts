import type { IncomingMessage, ServerResponse } from 'node:http';
import type { BrowserSession } from './browser-sessions.ts';
import type { Host } from './emulator.ts';
import { invalidRequest } from './service/errors.ts';

/** One request of a browser, and what belongs to that browser. */
export interface Exchange {
  request: IncomingMessage;
  response: ServerResponse;
  session: BrowserSession;
  host: Host;
  /** Leaves the answer to the host. */
  pass: () => void;
}

const bodyLimit = 1_000_000;

/** What a call or a form sent; nothing when its body is empty. */
export async function readInput({ request }: Exchange): Promise<unknown> {
  const body = await readBody(request);
  if (isForm(request)) {
    return Object.fromEntries([...new URLSearchParams(body)].filter(([, value]) => value !== ''));
  }
  try {
    return body === '' ? undefined : JSON.parse(body);
  } catch {
    throw invalidRequest('The body is not JSON.');
  }
}

/** The raw stream: calls name a content encoding of the service's own, which ready parsers refuse. */
async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // What is too much is read as well, but not kept: who still sends does not hear a refusal.
    if (size <= bodyLimit) chunks.push(chunk);
  }
  if (size > bodyLimit) throw invalidRequest(`A body has ${bodyLimit} bytes at most.`);
  return Buffer.concat(chunks).toString();
}

export function isForm(request: IncomingMessage): boolean {
  return request.headers['content-type'] === 'application/x-www-form-urlencoded';
}

export function readQuery(request: IncomingMessage): URLSearchParams {
  return new URLSearchParams(request.url?.split('?')[1]);
}

export function sendJson(
  response: ServerResponse,
  status: number,
  body: unknown,
  headers: Record<string, string> = {},
): void {
  response.writeHead(status, { 'content-type': 'application/json', ...notKept, ...headers });
  response.end(JSON.stringify(body));
}

export function sendText(
  response: ServerResponse,
  type: 'html' | 'css' | 'javascript',
  text: string,
  headers: Record<string, string> = {},
): void {
  response.writeHead(200, {
    'content-type': `text/${type}; charset=utf-8`,
    ...notKept,
    ...headers,
  });
  response.end(text);
}

export function redirect(response: ServerResponse, location: string): void {
  response.writeHead(303, { location, ...notKept });
  response.end();
}

const notKept = { 'cache-control': 'no-store' };
