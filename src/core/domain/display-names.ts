/** What people may call a site, an asset, a position or a gateway: words, no symbols. */
export function isValidDisplayName(name: string): boolean {
  return /^[\p{L}\p{N}\p{P}\p{Zs}]{1,60}$/u.test(name);
}
