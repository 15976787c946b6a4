import { invalidRequest } from './errors.ts';

export interface Route<Operation> {
  operation: Operation;
  /** What the address says: its query and the named segments of its path. */
  values: Record<string, string>;
}

/** Routes are named by method and path; a segment after a ":" stands for any value. */
export function findRoute<Operation>(
  routes: Record<string, Operation>,
  method: string,
  address: string,
): Route<Operation> | undefined {
  const [path = '', query = ''] = address.split('?');
  const segments = `${method} ${path}`.split('/');
  for (const [name, operation] of Object.entries(routes)) {
    const values = matchSegments(name.split('/'), segments);
    if (values) return { operation, values: { ...readQuery(query), ...values } };
  }
  return undefined;
}

function matchSegments(names: string[], segments: string[]): Record<string, string> | undefined {
  if (names.length !== segments.length) return undefined;
  const values: Record<string, string> = {};
  for (const [index, name] of names.entries()) {
    const segment = segments[index] ?? '';
    if (name.startsWith(':')) values[name.slice(1)] = decode(segment);
    else if (name !== segment) return undefined;
  }
  return values;
}

/** "max-results" in an address is `MaxResults` in a body. */
function readQuery(query: string): Record<string, string> {
  const toFieldName = (name: string) =>
    name.replace(/(?:^|-)([a-z])/g, (_, letter: string) => letter.toUpperCase());
  return Object.fromEntries(
    [...new URLSearchParams(query)].map(([name, value]) => [toFieldName(name), value]),
  );
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw invalidRequest(`${segment} is not encoded as an address needs it.`);
  }
}
