/*
 * Signs HTTP requests, plain strings, stream events and messages with HMAC-SHA-256. Each way leads
 * through prepare, which resolves credentials and region, fixes the time and yields the scope and
 * the key. A request is cloned, given its time and token, reduced to a canonical text and signed;
 * the signature then goes into a header or, with presign, into the query. A message is turned into
 * an event, and an event into a text for signString. An instance holds nothing but its settings,
 * while derived keys are cached by getSigningKey.
 */
import type { HttpRequestRecord } from '../http/http-records.ts';
import type { CredentialProvider, TelemetryCredentials } from '../records.ts';
import {
  ContentHashHeader,
  createCanonicalRequest,
  getCanonicalHeaders,
  getPayloadHash,
  getSignedHeaders,
  type HeaderChoice,
  SignatureParameter,
} from './canonical-request.ts';
import { type Bytes, hmacSha256, sha256, toHex } from './digests.ts';
import { encodeMessageHeaders, type MessageHeaders } from './message-headers.ts';
import { getSigningKey } from './signing-keys.ts';

const Algorithm = 'QOR4-HMAC-SHA256';
/**
 * Used as written for query parameters and in lower case for headers; the same goes for the
 * token's name.
 */
const DateHeader = 'X-Hxq-Date';
const TokenHeader = 'X-Hxq-Security-Token';
const OneWeek = 604_800;

interface SignerSettings {
  credentials: TelemetryCredentials | CredentialProvider;
  region: string | (() => Promise<string>);
  /** The name by which the service is signed for. */
  service: string;
  /** Send the hash of the body along. */
  applyChecksum?: boolean;
  /**
   * Handed on to createCanonicalRequest; left out, it counts as true.
   */
  uriEscapePath?: boolean;
}

interface SigningOptions {
  /** A number counts seconds since the epoch. */
  signingDate?: Date | number | string;
  /**
   * Region and service given here win over those of the settings, for this one signature.
   */
  signingRegion?: string;
  signingService?: string;
}

interface PresignOptions extends SigningOptions, HeaderChoice {
  /** In seconds. */
  expiresIn?: number;
  /** Headers that don't move into the query; in lower case. */
  unhoistableHeaders?: ReadonlySet<string>;
}

interface SignableEvent {
  headers: Bytes;
  payload: string | Bytes;
}

interface SignableMessage {
  message: { headers: MessageHeaders; body: Bytes };
  priorSignature: string;
}

/** Signs requests, so that the service knows who sent them and that nobody changed them. */
export class RequestSigner {
  constructor(private readonly settings: SignerSettings) {}

  sign(text: string, options?: SigningOptions): Promise<string>;
  sign(event: SignableEvent, options: SigningOptions & { priorSignature: string }): Promise<string>;
  sign(
    message: SignableMessage,
    options?: SigningOptions,
  ): ReturnType<RequestSigner['signMessage']>;
  sign(
    request: HttpRequestRecord,
    options?: SigningOptions & HeaderChoice,
  ): Promise<HttpRequestRecord>;
  sign(
    input: string | SignableEvent | SignableMessage | HttpRequestRecord,
    options: SigningOptions & { priorSignature?: string } = {},
  ): Promise<unknown> {
    // The input is told apart by its shape, and a request is what remains after the other three.
    if (typeof input === 'string') return this.signString(input, options);
    if ('message' in input) return this.signMessage(input, options);
    if ('payload' in input) {
      return this.signEvent(input, { ...options, priorSignature: options.priorSignature ?? '' });
    }
    return this.signRequest(input, options);
  }

  /** A copy with the signature in its headers. */
  async signRequest(
    original: HttpRequestRecord,
    options: SigningOptions & HeaderChoice = {},
  ): Promise<HttpRequestRecord> {
    // Credentials are resolved before anything is copied, so invalid ones fail early.
    const signing = await this.prepare(options);
    const { credentials, longDate, scope } = signing;
    const request = copyUnsigned(original);
    // Time, token and hash have to be in place before the canonical headers are taken, or the
    // signature would not cover them.
    request.headers[DateHeader.toLowerCase()] = longDate;
    if (credentials.sessionToken) {
      request.headers[TokenHeader.toLowerCase()] = credentials.sessionToken;
    }
    const payloadHash = await getPayloadHash(request);
    // A hash header that the caller has set, in whatever case, is kept and not added twice.
    const hasHash = Object.keys(request.headers).some(
      (name) => name.toLowerCase() === ContentHashHeader,
    );
    // Leaving applyChecksum out counts as true; only an explicit false keeps the header away. The
    // hash enters the canonical request either way.
    if (!hasHash && this.settings.applyChecksum !== false) {
      request.headers[ContentHashHeader] = payloadHash;
    }
    const headers = getCanonicalHeaders(request, options);
    const signature = await this.getSignature(signing, request, headers, payloadHash);
    // Added last, since the signature cannot cover the header that carries it.
    request.headers.authorization = [
      `${Algorithm} Credential=${credentials.accessKeyId}/${scope}`,
      `SignedHeaders=${getSignedHeaders(headers)}`,
      `Signature=${signature}`,
    ].join(', ');
    return request;
  }

  /** A copy with the signature in its query, for what can send no headers. */
  async presign(
    original: HttpRequestRecord,
    options: PresignOptions = {},
  ): Promise<HttpRequestRecord> {
    const { expiresIn = 3600, unhoistableHeaders } = options;
    const signing = await this.prepare(options);
    const { credentials, longDate, scope } = signing;
    // expiresIn is in seconds, and exactly one week is still allowed.
    if (expiresIn > OneWeek) {
      throw new Error(
        'Signature version 4 presigned URLs must have an expiration date less than one week in the future',
      );
    }
    const request = copyUnsigned(original);
    // Moves the x-hxq- headers into the query under their original spelling. Object.entries has
    // made its list beforehand, so deleting inside the loop skips nothing.
    for (const [name, value] of Object.entries(request.headers)) {
      const key = name.toLowerCase();
      if (!key.startsWith('x-hxq-') || unhoistableHeaders?.has(key)) continue;
      request.query[name] = value;
      delete request.headers[name];
    }
    // Taken after the move, so that X-Hxq-SignedHeaders names only headers that are still sent as
    // such.
    const headers = getCanonicalHeaders(request, options);
    if (credentials.sessionToken) request.query[TokenHeader] = credentials.sessionToken;
    request.query['X-Hxq-Algorithm'] = Algorithm;
    request.query['X-Hxq-Credential'] = `${credentials.accessKeyId}/${scope}`;
    request.query[DateHeader] = longDate;
    request.query['X-Hxq-Expires'] = String(expiresIn);
    request.query['X-Hxq-SignedHeaders'] = getSignedHeaders(headers);
    // Works on the original, because the clone has just given up its x-hxq- headers.
    const payloadHash = await getPayloadHash(original);
    // Comes after all other parameters are set: the canonical request includes the query, and one
    // added later would not be signed.
    request.query[SignatureParameter] = await this.getSignature(
      signing,
      request,
      headers,
      payloadHash,
    );
    return request;
  }

  async signString(text: string, options: SigningOptions = {}): Promise<string> {
    // Signs the text exactly as given; date and scope affect the key but are not added to the
    // text.
    const { key } = await this.prepare(options);
    return toHex(await hmacSha256(key, text));
  }

  async signEvent(
    { headers, payload }: SignableEvent,
    options: SigningOptions & { priorSignature: string },
  ): Promise<string> {
    // Fixed once, because prepare runs twice, here and in signString. With two readings of the
    // clock around midnight UTC, the text could name one day and the key belong to the next.
    const signingDate = toDate(options.signingDate);
    const { longDate, scope } = await this.prepare({ ...options, signingDate });
    const text = [
      `${Algorithm}-PAYLOAD`,
      longDate,
      scope,
      options.priorSignature,
      await sha256(headers),
      await sha256(payload),
    ].join('\n');
    return this.signString(text, { ...options, signingDate });
  }

  async signMessage(
    { message, priorSignature }: SignableMessage,
    options: SigningOptions = {},
  ): Promise<{ message: SignableMessage['message']; signature: string }> {
    // The headers are hashed in their encoded form, so their order in the record matters.
    const event = { headers: encodeMessageHeaders(message.headers), payload: message.body };
    return { message, signature: await this.signEvent(event, { ...options, priorSignature }) };
  }

  /**
   * Gathers what a signature depends on besides its content. Sources that are functions are called
   * for every signature, which lets credentials change between two of them without a new signer.
   */
  private async prepare({ signingDate, signingRegion, signingService }: SigningOptions) {
    const { credentials: source, region: regionSource } = this.settings;
    const credentials = typeof source === 'function' ? await source() : source;
    validateResolvedCredentials(credentials);
    // A region function is awaited even when signingRegion replaces its result, so its failure
    // fails the signature too.
    const ownRegion = typeof regionSource === 'function' ? await regionSource() : regionSource;
    const region = signingRegion ?? ownRegion;
    const service = signingService ?? this.settings.service;
    // 2026-12-23T10:20:30.456Z loses its fraction and then its dashes and colons:
    // 20261223T102030Z. The first eight characters, 20261223, are the day. Both are in UTC, as
    // toISOString gives it.
    const longDate = toDate(signingDate)
      .toISOString()
      .replace(/\.\d+Z$/, 'Z')
      .replace(/[-:]/g, '');
    const shortDate = longDate.slice(0, 8);
    const scope = [shortDate, region, service, 'qor4_request'].join('/');
    // Derived from the same day, region and service that the scope names; the two must agree for
    // the signature to be checked.
    const key = await getSigningKey(credentials, region, shortDate, service);
    return { credentials, longDate, scope, key };
  }

  private async getSignature(
    { longDate, scope, key }: { longDate: string; scope: string; key: Bytes },
    request: HttpRequestRecord,
    headers: Map<string, string>,
    payloadHash: string,
  ): Promise<string> {
    const { uriEscapePath = true } = this.settings;
    const canonical = createCanonicalRequest(request, headers, payloadHash, uriEscapePath);
    return toHex(await hmacSha256(key, await createStringToSign(longDate, scope, canonical)));
  }
}

async function createStringToSign(
  longDate: string,
  scope: string,
  canonicalRequest: string,
): Promise<string> {
  // The canonical request enters only as a hash, so this text has four lines however long the
  // request is.
  return [Algorithm, longDate, scope, await sha256(canonicalRequest)].join('\n');
}

/** A signature is for one time; what an earlier one left goes. */
function copyUnsigned(original: HttpRequestRecord): HttpRequestRecord {
  const request = original.clone();
  const replaced = ['authorization', 'date', DateHeader.toLowerCase()];
  for (const name of Object.keys(request.headers)) {
    // Compared in lower case, as the headers of the clone keep the caller's spelling.
    if (replaced.includes(name.toLowerCase())) delete request.headers[name];
  }
  return request;
}

function toDate(date: Date | number | string = new Date()): Date {
  if (date instanceof Date) return date;
  // Whatever reads as a number is taken as seconds, so 60 and "60" both give one minute past the
  // epoch. Other text, such as "2026-12-23", is left to Date to parse.
  return new Date(Number.isNaN(Number(date)) ? date : Number(date) * 1000);
}

function validateResolvedCredentials(credentials: TelemetryCredentials | undefined): void {
  // A provider may resolve to undefined, which then fails the check below instead of the
  // destructuring.
  const { accessKeyId, secretAccessKey } = credentials ?? {};
  if (typeof accessKeyId !== 'string' || typeof secretAccessKey !== 'string') {
    throw new Error('Resolved credential object is not valid');
  }
}
