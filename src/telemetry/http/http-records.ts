/**
 * Holds requests and responses in parts, which URL building and the handlers share. The request
 * constructor fills in defaults and brings protocol and path into one form, so `https` and
 * `https:` end up equal; the fields stay writable afterwards. The `isInstance` checks go by shape,
 * not by class, so plain objects of the same shape pass.
 */
export type QueryValue = string | string[] | null | undefined;

interface HttpRequestOptions {
  method?: string;
  /** With or without its colon. */
  protocol?: string;
  hostname?: string;
  port?: number;
  path?: string;
  /**
   * In the address, an array repeats its name, null and undefined leave the bare name, and an
   * empty string gives `name=`.
   */
  query?: Record<string, QueryValue>;
  headers?: Record<string, string>;
  body?: BodyInit;
  username?: string;
  password?: string;
  fragment?: string;
}

/** A request in its parts, as they are signed and sent. */
export class HttpRequestRecord {
  method: string;
  protocol: string;
  hostname: string;
  port?: number;
  path: string;
  query: Record<string, QueryValue>;
  headers: Record<string, string>;
  body?: BodyInit;
  username?: string;
  password?: string;
  fragment?: string;

  constructor(options: HttpRequestOptions = {}) {
    const { protocol = 'https:', path = '/' } = options;
    this.method = options.method ?? 'GET';
    this.protocol = protocol.endsWith(':') ? protocol : `${protocol}:`;
    this.hostname = options.hostname ?? 'localhost';
    this.port = options.port;
    this.path = path.startsWith('/') ? path : `/${path}`;
    // Kept, not copied: the record shares `query` and `headers` with the options it was made from.
    this.query = options.query ?? {};
    this.headers = options.headers ?? {};
    this.body = options.body;
    this.username = options.username;
    this.password = options.password;
    this.fragment = options.fragment;
  }

  clone(): HttpRequestRecord {
    // Arrays in the query are copied as well, since a plain spread would leave them shared. The
    // body does stay shared.
    const query = Object.entries(this.query).map(([name, value]) => [
      name,
      Array.isArray(value) ? [...value] : value,
    ]);
    return new HttpRequestRecord({
      ...this,
      query: Object.fromEntries(query),
      headers: { ...this.headers },
    });
  }

  static isInstance(value: unknown): value is HttpRequestRecord {
    // The `{}` stands in for null and undefined, which can't be destructured.
    const { method, protocol, hostname, path, query, headers } = (value ?? {}) as HttpRequestRecord;
    return Boolean(method && protocol && hostname && path) && isRecord(query) && isRecord(headers);
  }
}

export class HttpResponseRecord {
  readonly statusCode: number;
  readonly reason: string;
  readonly headers: Record<string, string>;
  readonly body?: ReadableStream | Blob;

  constructor(options: {
    statusCode: number;
    reason?: string;
    headers?: Record<string, string>;
    body?: ReadableStream | Blob;
  }) {
    this.statusCode = options.statusCode;
    this.reason = options.reason ?? '';
    this.headers = options.headers ?? {};
    this.body = options.body;
  }

  static isInstance(value: unknown): value is HttpResponseRecord {
    const { statusCode, headers } = (value ?? {}) as HttpResponseRecord;
    return typeof statusCode === 'number' && isRecord(headers);
  }
}

const isRecord = (value: unknown) => typeof value === 'object' && value !== null;
