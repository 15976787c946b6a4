/*
 * Reads a response's body to its end, as text or as parsed JSON.
 */
import type { HttpResponseRecord } from './http-records.ts';

export async function readTextBody({ body }: HttpResponseRecord): Promise<string> {
  return new Response(body).text();
}

/**
 * An empty or missing body makes this reject, as `JSON.parse` takes no empty text.
 */
export async function readJsonBody(response: HttpResponseRecord): Promise<unknown> {
  return JSON.parse(await readTextBody(response));
}
