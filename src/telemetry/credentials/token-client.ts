/*
 * Posts a web identity token and a role as a form, and cuts the temporary credentials out of the
 * tagged text that comes back. The work runs inside failWith, so a failed request and an
 * incomplete answer are both reported as a failure of this exchange.
 */
import { getTokenServiceHost } from '../hosts.ts';
import type { FetchRequestHandler } from '../http/fetch-handlers.ts';
import { HttpRequestRecord } from '../http/http-records.ts';
import { readTextBody } from '../http/read-body.ts';
import type { TelemetryCredentials } from '../records.ts';
import { failWith } from './fail-with.ts';

/** Trades a proof of identity for the credentials of a role. */
export class JxtClient {
  private readonly hostname: string;
  private readonly fetchRequestHandler: FetchRequestHandler;

  constructor(settings: { fetchRequestHandler: FetchRequestHandler; region: string }) {
    this.hostname = getTokenServiceHost(settings.region);
    this.fetchRequestHandler = settings.fetchRequestHandler;
  }

  assumeRoleWithWebIdentity(role: {
    RoleArn: string;
    RoleSessionName: string;
    WebIdentityToken: string;
  }): Promise<TelemetryCredentials> {
    return failWith('Jyd: Failed to retrieve credentials from Jxt: ', async () => {
      // The two constants come after the spread, so nothing in role can replace them.
      const form = { ...role, Action: 'AssumeRoleWithWebIdentity', Version: '2011-06-15' };
      const request = new HttpRequestRecord({
        method: 'POST',
        hostname: this.hostname,
        headers: { 'content-type': 'application/x-www-form-urlencoded', host: this.hostname },
        body: new URLSearchParams(form).toString(),
      });
      const { response } = await this.fetchRequestHandler.handle(request);
      const answer = await readTextBody(response);
      return {
        accessKeyId: cutOut(answer, 'AccessKeyId'),
        secretAccessKey: cutOut(answer, 'SecretAccessKey'),
        sessionToken: cutOut(answer, 'SessionToken'),
        expiration: new Date(cutOut(answer, 'Expiration')),
      };
    });
  }
}

function cutOut(answer: string, tag: string): string {
  // For "<A>x</A>" and the tag A, the first split leaves "x</A>" and the second gives "x" and an
  // empty rest. Without the opening tag there is no value, and without the closing one no end;
  // either throws. Where a tag occurs twice, the first counts.
  const [, rest] = answer.split(`<${tag}>`);
  const [value, end] = rest?.split(`</${tag}>`) ?? [];
  // The answer itself may hold secrets, and has no place in a message.
  if (value === undefined || end === undefined) throw new Error(`no ${tag} in the answer`);
  return value;
}
