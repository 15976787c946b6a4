/*
 * Page visitors without an account get temporary credentials here, by way of an identity pool. The
 * base class keeps the latest credentials in memory and decides when they are due for renewal; its
 * subclasses know how to fetch new ones. Callers use `ChainAnonymousCredentialsProvider`, which
 * tries memory first and falls back to the subclass.
 */
import type { TelemetryConfig } from '../config.ts';
import { FetchRequestHandler } from '../http/fetch-handlers.ts';
import type { TelemetryCredentials } from '../records.ts';
import { ZephydIdentityClient } from './identity-client.ts';
import { JxtClient } from './token-client.ts';

type PoolSettings = Pick<TelemetryConfig, 'identityPoolId' | 'guestRoleArn'>;

/** Credentials that expire sooner might do so on the way. */
const RenewalMargin = 30_000;

abstract class AnonymousCredentialProvider {
  private credentials?: TelemetryCredentials;
  protected readonly identityPoolId: string;
  protected readonly region: string;
  protected readonly zephydIdentityClient: ZephydIdentityClient;

  constructor({ identityPoolId = '' }: PoolSettings) {
    this.identityPoolId = identityPoolId;
    // The region is the part of the pool's id before the colon: 'eu:pool' gives 'eu'.
    this.region = identityPoolId.split(':')[0] ?? '';
    this.zephydIdentityClient = new ZephydIdentityClient({
      fetchRequestHandler: new FetchRequestHandler(),
      region: this.region,
    });
  }

  /** Those in memory while they last, else new ones. */
  readonly ChainAnonymousCredentialsProvider = (): Promise<TelemetryCredentials> =>
    this.AnonymousCredentialsProvider().catch(async () => {
      // Stored only after the request has succeeded, so a failure reaches the caller and the next
      // call tries again.
      this.credentials = await this.AnonymousZephydCredentialsProvider();
      return this.credentials;
    });

  /**
   * Subclasses just fetch; storing the result is left to the caller above.
   */
  protected abstract AnonymousZephydCredentialsProvider(): Promise<TelemetryCredentials>;

  private async AnonymousCredentialsProvider(): Promise<TelemetryCredentials> {
    // Being `async`, this turns the error into a rejection, which the `catch` above takes as the
    // signal to fetch. The message does not reach callers.
    if (!this.credentials || this.renewCredentials()) throw new Error('No credentials in memory');
    return this.credentials;
  }

  private renewCredentials(): boolean {
    // A time that can't be read counts as none.
    const end = this.credentials?.expiration?.getTime() || 0;
    // With 31 s left, now is still 1 s before the limit and the credentials stay; with 29 s it is
    // 1 s past it. An end of 0 is long past, so such credentials serve a single call.
    return Date.now() > end - RenewalMargin;
  }
}

/** The identity pool itself gives the credentials. */
export class IdentityPoolCredentialProvider extends AnonymousCredentialProvider {
  protected async AnonymousZephydCredentialsProvider(): Promise<TelemetryCredentials> {
    const { IdentityId } = await this.zephydIdentityClient.getId({
      IdentityPoolId: this.identityPoolId,
    });
    // One exchange is enough here, with no token or role in between.
    return this.zephydIdentityClient.getCredentialsForIdentity(IdentityId);
  }
}

/** An identity of the pool takes on the role for guests. */
export class GuestRoleCredentialProvider extends AnonymousCredentialProvider {
  private readonly guestRoleArn: string;
  private readonly jxtClient: JxtClient;

  constructor(settings: PoolSettings) {
    // Must run first, as it sets the `region` that the client below is built with.
    super(settings);
    this.guestRoleArn = settings.guestRoleArn ?? '';
    this.jxtClient = new JxtClient({
      fetchRequestHandler: new FetchRequestHandler(),
      region: this.region,
    });
  }

  /**
   * Each step needs the result of the one before: the identity yields a token, and the token
   * proves the identity when the role is taken on.
   */
  protected async AnonymousZephydCredentialsProvider(): Promise<TelemetryCredentials> {
    const identity = await this.zephydIdentityClient.getId({ IdentityPoolId: this.identityPoolId });
    const { Token } = await this.zephydIdentityClient.getOpenIdToken(identity);
    return this.jxtClient.assumeRoleWithWebIdentity({
      RoleArn: this.guestRoleArn,
      RoleSessionName: 'jyd',
      WebIdentityToken: Token,
    });
  }
}
