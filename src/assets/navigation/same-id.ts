interface Identified {
  Id: string;
}

/** Also when both are missing. */
export function isSameId(a: Identified | undefined, b: Identified | undefined): boolean {
  return a?.Id === b?.Id;
}
