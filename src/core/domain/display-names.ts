/** What people may call a site, an asset, a position or a gateway: words, no symbols. */
export function isValidDisplayName(name: string): boolean {
  return /^[\p{L}\p{N}\p{P}\p{Zs}]{1,60}$/u.test(name) && !newerCharacters.test(name);
}

/** Letters, digits and punctuation that came with Unicode 16 and 17. The service knows those of 15.1. */
const newerCharacters =
  /[\u088F\u0C5C\u0CDC\u1B4E\u1B4F\u1B7F\u1C89\u1C8A\uA7CB-\uA7CF\uA7D2\uA7D4\uA7DA-\uA7F1\u{105C0}-\u{105F3}\u{10940}-\u{10959}\u{10D40}-\u{10D85}\u{10EC2}-\u{10ED0}\u{11380}-\u{113D8}\u{116D0}-\u{116E3}\u{11BC0}-\u{11BF9}\u{11DB0}-\u{11DE9}\u{13460}-\u{143FA}\u{16100}-\u{16139}\u{16D40}-\u{16D79}\u{16EA0}-\u{16ED3}\u{16FF2}-\u{16FF6}\u{187F8}-\u{187FF}\u{18CFF}\u{18D09}-\u{18DF2}\u{1CCF0}-\u{1CCF9}\u{1E5D0}-\u{1E6FF}\u{2B73A}-\u{2B73F}\u{2CEA2}-\u{2CEAD}\u{323B0}-\u{33479}]/u;
