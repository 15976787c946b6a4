/** An address without what may name a person or a plant, and without the data of a "data:" address. */
export function withoutQuery(address: string): string {
  return /^https?:/.test(address) ? address.replace(/[?#].*$/, '') : address.replace(/:.*$/s, ':');
}
