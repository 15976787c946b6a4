/**
 * The parameters of a path that has the form of the pattern, or nothing. In a pattern, `:name` stands
 * for one segment, `:name?` for one or none, `:name*` for any number. Values come without the slash
 * before them, and as they stand in the address.
 */
export function matchPath(
  pathname: string,
  pattern: string,
): Partial<Record<string, string>> | undefined {
  const segments = pattern.split('/').filter(Boolean).map(toExpression);
  const match = new RegExp(`^${segments.join('')}/?$`).exec(pathname);
  return match ? { ...match.groups } : undefined;
}

function toExpression(segment: string): string {
  const [, name, repeat] = /^:(\w+)([?*]?)$/.exec(segment) ?? [];
  if (!name) return `/${segment.replace(/[^\w@-]/g, '\\$&')}`;
  if (repeat === '*') return `(?:/(?<${name}>[^/]+(?:/[^/]+)*))?`;
  return repeat === '?' ? `(?:/(?<${name}>[^/]+))?` : `/(?<${name}>[^/]+)`;
}
