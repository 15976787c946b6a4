// Addresses of what the object storage holds: "zq9://bucket/path/to/object".

export const ResourceUriScheme = 'zq9://';

export function splitResourceUri(uri: string): { bucket: string; path: string } {
  const [bucket = '', ...segments] = uri.replace(ResourceUriScheme, '').split('/');
  return { bucket, path: segments.join('/') };
}

/** Keys of folders end with a slash already. */
export function joinPathSegments(segments: readonly string[]): string {
  return segments.reduce(
    (path, segment) => (path && !path.endsWith('/') ? `${path}/${segment}` : path + segment),
    '',
  );
}

export type UriViolation =
  | 'validationPathMustBegin'
  | 'validationBucketLowerCase'
  | 'validationBucketMustNotContain'
  | 'validationBucketLength'
  | 'validationBucketMustComplyDns';

const DnsName = /^(([a-z0-9]|[a-z0-9][a-z0-9-]*[a-z0-9])\.)*([a-z0-9]|[a-z0-9][a-z0-9-]*[a-z0-9])$/;

/** The first rule that the address breaks, if any. Nothing is said of the path within the bucket. */
export function validateResourceUri(uri: string): UriViolation | undefined {
  if (!uri) return undefined;
  if (!uri.startsWith(ResourceUriScheme)) return 'validationPathMustBegin';
  const { bucket } = splitResourceUri(uri);
  if (!/^[a-z0-9]/.test(bucket)) return 'validationBucketLowerCase';
  if (/[A-Z]/.test(bucket)) return 'validationBucketMustNotContain';
  if (bucket.length < 3 || bucket.length > 63) return 'validationBucketLength';
  return DnsName.test(bucket) ? undefined : 'validationBucketMustComplyDns';
}
