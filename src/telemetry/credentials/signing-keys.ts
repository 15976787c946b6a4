/*
 * Derives the signing key by a chain of HMACs over day, region and service, and keeps up to fifty
 * results for the whole module.
 */
import type { TelemetryCredentials } from '../records.ts';
import { type Bytes, hmacSha256, toHex } from './digests.ts';

const MaxCachedKeys = 50;

/** The keys of a day are used again and again; the oldest comes first. */
const cachedKeys = new Map<string, Bytes>();

export async function getSigningKey(
  { accessKeyId, secretAccessKey, sessionToken }: TelemetryCredentials,
  region: string,
  shortDate: string,
  service: string,
): Promise<Bytes> {
  // Stands for the secret in the cache key: a changed secret misses the old entry.
  const owner = toHex(await hmacSha256(secretAccessKey, accessKeyId));
  const cacheKey = [shortDate, region, service, owner, sessionToken].join(':');
  const cached = cachedKeys.get(cacheKey);
  if (cached) return cached;

  let key: string | Bytes = `QOR4${secretAccessKey}`;
  for (const part of [shortDate, region, service, 'qor4_request']) {
    key = await hmacSha256(key, part);
  }
  cachedKeys.set(cacheKey, key as Bytes);
  // A Map lists keys in the order of insertion, and a hit does not move one. The 51st key thus
  // pushes out the first one stored.
  const [oldest] = cachedKeys.keys();
  if (cachedKeys.size > MaxCachedKeys && oldest) cachedKeys.delete(oldest);
  return key as Bytes;
}
