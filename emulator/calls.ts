/** A call as it came in, for whoever wants to see what the program asks. */
export interface ReceivedCall {
  /** In ms. */
  time: number;
  operation: string;
  method: string;
  url: string;
  body?: unknown;
  /** Absent until it is answered, and for good when it was cut off. */
  status?: number;
}

/**
 * Named operations go by their name ("ListSites"), the others by method and collection: the path
 * names collections and their records in turn ("GET locations", "PUT parentLocation").
 */
export function getOperationName(method: string, path: string): string {
  const [, , ...segments] = (path.split('?')[0] ?? '').split('/');
  const collection = segments.filter((_, index) => index % 2 === 0).at(-1) ?? '';
  return /^[A-Z]/.test(collection) ? collection : `${method} ${collection}`;
}

const secrets = new Set(['SessionToken', 'CSRFToken', 'AuthParameters']);

export function withoutSecrets(body: unknown): unknown {
  if (body === undefined) return undefined;
  return JSON.parse(JSON.stringify(body, (name, value) => (secrets.has(name) ? '***' : value)));
}
