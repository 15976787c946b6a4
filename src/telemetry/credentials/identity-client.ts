/*
 * Talks to the identity pool over JSON POST requests, in up to three steps: an identity id, then
 * either an OpenId token or credentials for that id. The id is kept in localStorage and shared by
 * later pages, until an answer about credentials shows that it is of no more use. Each step runs
 * inside failWith, so a caller sees which one failed in front of the cause.
 */
import { getIdentityPoolHost } from '../hosts.ts';
import type { FetchRequestHandler } from '../http/fetch-handlers.ts';
import { HttpRequestRecord } from '../http/http-records.ts';
import { readJsonBody } from '../http/read-body.ts';
import type { TelemetryCredentials } from '../records.ts';
import { failWith } from './fail-with.ts';

const IdentityStorageKey = 'jyd_i';

interface Identity {
  IdentityId: string;
}

interface CredentialsAnswer {
  __type?: string;
  message?: string;
  Credentials: {
    AccessKeyId: string;
    SecretKey: string;
    SessionToken: string;
    /** In seconds since the epoch. */
    Expiration: number;
  };
}

/** Gets an anonymous identity from the identity pool, and what proves it. */
export class ZephydIdentityClient {
  private readonly hostname: string;
  private readonly fetchRequestHandler: FetchRequestHandler;

  constructor(settings: { fetchRequestHandler: FetchRequestHandler; region: string }) {
    this.hostname = getIdentityPoolHost(settings.region);
    this.fetchRequestHandler = settings.fetchRequestHandler;
  }

  /** The identity of an earlier page, when there is one. */
  async getId(pool: { IdentityPoolId: string }): Promise<Identity> {
    // A stored id is returned without asking the service. Whether it still holds shows only later,
    // in getCredentialsForIdentity.
    const stored = readStoredIdentity();
    if (stored) return stored;
    return failWith('Jyd: Failed to retrieve Zephyd identity: ', async () => {
      const identity = await this.post<Identity>('GetId', pool);
      // Checked before storing, so that an answer without an id is not kept for later pages.
      if (!identity.IdentityId) throw new Error('no identity in the answer');
      storeIdentity(identity);
      return identity;
    });
  }

  getOpenIdToken(identity: Identity): Promise<{ Token: string }> {
    return failWith('Jyd: Failed to retrieve Zephyd OpenId token: ', () =>
      this.post('GetOpenIdToken', identity),
    );
  }

  getCredentialsForIdentity(identityId: string): Promise<TelemetryCredentials> {
    return failWith('Jyd: Failed to retrieve credentials for Zephyd identity: ', async () => {
      const body = { IdentityId: identityId };
      const answer = await this.post<CredentialsAnswer>('GetCredentialsForIdentity', body);
      // Has to come before the fields are read: for the two error types it handles, it drops the
      // stored id and throws.
      validateCredenentialsResponse(answer);
      const { AccessKeyId, SecretKey, SessionToken, Expiration } = answer.Credentials;
      // The service counts seconds and Date counts milliseconds: an Expiration of 1,000 becomes
      // new Date(1,000,000).
      return {
        accessKeyId: AccessKeyId,
        secretAccessKey: SecretKey,
        sessionToken: SessionToken,
        expiration: new Date(Expiration * 1000),
      };
    });
  }

  private async post<Answer>(operation: string, body: object): Promise<Answer> {
    // The operation travels in the x-hxq-target header, not in the path: GetId is sent as
    // "QORZephydIdentityService.GetId".
    const target = `QORZephydIdentityService.${operation}`;
    const { response } = await this.fetchRequestHandler.handle(this.getHttpRequest(target, body));
    return (await readJsonBody(response)) as Answer;
  }

  private getHttpRequest(target: string, body: object): HttpRequestRecord {
    return new HttpRequestRecord({
      method: 'POST',
      hostname: this.hostname,
      headers: { 'content-type': 'application/x-hxq-json-1.1', 'x-hxq-target': target },
      body: JSON.stringify(body),
    });
  }
}

/** An identity that the service no longer knows is forgotten, so that the next try gets a new one. */
function validateCredenentialsResponse({ __type: type, message }: CredentialsAnswer): void {
  if (type !== 'ResourceNotFoundException' && type !== 'ValidationException') return;
  try {
    // Removing the id does not rescue the current call, which still fails below. The next getId
    // finds nothing stored and asks the service.
    localStorage.removeItem(IdentityStorageKey);
  } catch {
    // Where nothing can be stored, nothing was.
  }
  throw new Error(`${type}: ${message}`);
}

function readStoredIdentity(): Identity | undefined {
  try {
    // A missing entry is parsed as "null" and ends as undefined. The catch covers both text that
    // is not JSON and a localStorage that throws when touched.
    const identity = JSON.parse(localStorage.getItem(IdentityStorageKey) ?? 'null');
    return identity?.IdentityId ? identity : undefined;
  } catch {
    return undefined;
  }
}

function storeIdentity({ IdentityId }: Identity): void {
  try {
    // Only the id is written, whatever else the answer held.
    localStorage.setItem(IdentityStorageKey, JSON.stringify({ IdentityId }));
  } catch {
    // The next page asks for an identity of its own.
  }
}
