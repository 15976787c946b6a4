/*
 * Turns a batch of events into a POST request and hands it to one of two handlers, for fetch or
 * for beacons. Both ways build the request alike and differ in its content type and in how it is
 * signed. Without credentials there is no signer, and the request goes out as built.
 */
import { sha256 } from '../credentials/digests.ts';
import { RequestSigner } from '../credentials/request-signer.ts';
import { HttpRequestRecord } from '../http/http-records.ts';
import type {
  BatchSender,
  CredentialProvider,
  TelemetryBatch,
  TelemetryCredentials,
} from '../records.ts';
import type { RequestHandler } from './retry-handler.ts';

interface UploaderSettings {
  fetchRequestHandler: RequestHandler;
  beaconRequestHandler: RequestHandler;
  endpoint: URL;
  region: string;
  /** Without them, uploads go unsigned. */
  credentials?: TelemetryCredentials | CredentialProvider;
}

/** A beacon leaves soon, or never. */
const BeaconExpirySeconds = 60;

/** Sends batches to the telemetry service. */
export class TelemetryUploader implements BatchSender {
  private readonly qorSigV4?: RequestSigner;

  constructor(private readonly settings: UploaderSettings) {
    const { credentials, region } = settings;
    if (credentials) this.qorSigV4 = new RequestSigner({ credentials, region, service: 'rum' });
  }

  async sendFetch(batch: TelemetryBatch): Promise<unknown> {
    const request = await this.createHttpRequest(batch, 'application/json');
    const signed = (await this.qorSigV4?.signRequest(request)) ?? request;
    return this.settings.fetchRequestHandler.handle(signed);
  }

  async sendBeacon(batch: TelemetryBatch): Promise<unknown> {
    // The type that browsers give to a beacon of text.
    const request = await this.createHttpRequest(batch, 'text/plain;charset=UTF-8');
    const options = { expiresIn: BeaconExpirySeconds };
    // `BeaconRequestHandler` passes on only the address and the body, so a signature in a header
    // would be lost.
    const signed = (await this.qorSigV4?.presign(request, options)) ?? request;
    return this.settings.beaconRequestHandler.handle(signed);
  }

  private async createHttpRequest(
    batch: TelemetryBatch,
    contentType: string,
  ): Promise<HttpRequestRecord> {
    // `port` is empty when it is the protocol's default, and then the address carries none. A
    // pathname of `/` loses its slash below, so that the path doesn't begin with two.
    const { protocol, hostname, host, port, pathname } = this.settings.endpoint;
    // Serialized once, so that the hash in the header is that of the very text that is sent.
    const body = serializeBatch(batch);
    return new HttpRequestRecord({
      method: 'POST',
      protocol,
      hostname,
      port: port ? Number(port) : undefined,
      path: `${pathname.replace(/\/$/, '')}/appmonitors/${batch.AppMonitorDetails.id}`,
      headers: {
        'content-type': contentType,
        host,
        ...(this.qorSigV4 && { 'X-Hxq-Content-Sha256': await sha256(body) }),
      },
      body,
    });
  }
}

/** The service counts in whole seconds. */
function serializeBatch(batch: TelemetryBatch): string {
  // 1500 ms becomes 2 and 1499 ms becomes 1. In buffered events, metadata and details are JSON
  // texts already, so the body holds them as strings, not as nested objects.
  const events = batch.RumEvents.map(({ id, timestamp, type, metadata, details }) => ({
    id,
    timestamp: Math.round(timestamp.getTime() / 1000),
    type,
    metadata,
    details,
  }));
  // `RumEvents` follows the spread so that it replaces the batch's own list.
  return JSON.stringify({ ...batch, RumEvents: events });
}
