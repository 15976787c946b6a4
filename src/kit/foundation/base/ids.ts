import { useId } from 'react';

/** An id of its own for each instance of a component. */
export function useGeneratedId(prefix = ''): string {
  return prefix + useId();
}

/** Joins those texts that are there with blanks: id lists, labels. */
export function joinTexts(texts: readonly (string | null | undefined)[]): string {
  return texts.filter(Boolean).join(' ');
}

/**
 * What tells siblings apart, also after others have come or gone: their names, with a number, since
 * names may repeat or be missing.
 */
export function listSiblingKeys(names: readonly (string | undefined)[]): string[] {
  const counts = new Map<string, number>();
  return names.map((name = '') => {
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return `${name}#${count}`;
  });
}

/** A random unique id, also on pages without a secure origin, which lack `crypto.randomUUID`. */
export function getUuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const hex = Array.from(bytes, (byte, index) => {
    if (index === 6) return ((byte & 0x0f) | 0x40).toString(16);
    if (index === 8) return ((byte & 0x3f) | 0x80).toString(16);
    return byte.toString(16).padStart(2, '0');
  }).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
