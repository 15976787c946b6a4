import { invalidRequest } from './errors.ts';
import { key, number, optional } from './input.ts';

/** What a caller may say about the page of a list. */
export const pageInput = { MaxResults: optional(number), NextToken: optional(key) };

export interface PageInput {
  MaxResults?: number;
  NextToken?: string;
}

/** One page, and the token of the next while more follow. */
export function takePage<Item>(
  items: readonly Item[],
  { MaxResults, NextToken }: PageInput,
  defaultSize = 50,
): { page: Item[]; NextToken?: string } {
  const start = NextToken === undefined ? 0 : readToken(NextToken);
  const end = start + readPageSize(MaxResults, defaultSize);
  return {
    page: items.slice(start, end),
    NextToken: end < items.length ? writeToken(end) : undefined,
  };
}

export function readPageSize(asked: number | undefined, defaultSize: number): number {
  const size = Math.floor(asked ?? defaultSize);
  if (size < 1) throw invalidRequest('MaxResults must be at least 1.');
  return Math.min(size, 1000);
}

/** Tokens hold "=", as real ones do: a caller must encode them in an address. */
export function writeToken(position: number): string {
  return btoa(`from ${position}`);
}

export function readToken(token: string): number {
  const position = Number(/^from (\d+)$/.exec(decode(token))?.[1] ?? Number.NaN);
  if (Number.isNaN(position)) throw invalidRequest('NextToken is not one of this service.');
  return position;
}

function decode(token: string): string {
  try {
    return atob(token);
  } catch {
    return '';
  }
}
