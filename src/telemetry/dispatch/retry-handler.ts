/*
 * Wraps another request handler and repeats a failed request after growing pauses until it
 * succeeds or the retries are used up.
 */
import type { HttpRequestRecord, HttpResponseRecord } from '../http/http-records.ts';

export interface RequestHandler {
  handle(request: HttpRequestRecord): Promise<{ response: HttpResponseRecord }>;
}

/** Sends a request again when it fails, or when its answer says so. */
export class RetryHandler implements RequestHandler {
  constructor(
    private readonly handler: RequestHandler,
    private readonly retries: number,
    private readonly backoff = (retry: number) => retry * 2000,
  ) {}

  async handle(request: HttpRequestRecord): Promise<{ response: HttpResponseRecord }> {
    // With 2 retries there are up to 3 sends, by default with pauses of 2000 and 4000 ms between
    // them, and the third failure is thrown.
    for (let retry = 1; ; retry += 1) {
      try {
        const answer = await this.handler.handle(request);
        const { statusCode } = answer.response;
        if (isStatusCode2xx(statusCode)) return answer;
        // Thrown inside the `try`, so a bad status takes the same path as a failed send.
        throw new Error(String(statusCode));
      } catch (error) {
        if (retry > this.retries) throw error;
        await sleep(this.backoff(retry));
      }
    }
  }
}

const isStatusCode2xx = (statusCode: number) => statusCode >= 200 && statusCode < 300;

const sleep = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
