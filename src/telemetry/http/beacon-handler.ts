import { type HttpRequestRecord, HttpResponseRecord } from './http-records.ts';
import { buildUrl } from './request-url.ts';

/** Leaves a request to the browser, which sends it even when the page is gone. */
export class BeaconRequestHandler {
  async handle(request: HttpRequestRecord): Promise<{ response: HttpResponseRecord }> {
    if (!this.sendBeacon(request)) throw new Error('The browser takes no more beacons');
    return { response: new HttpResponseRecord({ statusCode: 200 }) };
  }

  /** Whether the browser took it. */
  private sendBeacon(request: HttpRequestRecord): boolean {
    return navigator.sendBeacon(buildUrl(request), request.body);
  }
}
