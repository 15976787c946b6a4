/** An option's place in its list, counted from 1. */
interface OptionMetadata {
  throughIndex: number;
  groupIndex?: number;
  inGroupIndex?: number;
}

/** By entry; headings have none. The lists put it on their elements for tools that look for an option. */
export const OptionMetadataStore = new WeakMap<object, OptionMetadata>();

export function numberOptions<Entry extends { type?: string }>(
  entries: readonly Entry[],
  getGroup: (entry: Entry) => object | undefined,
) {
  let throughIndex = 1;
  let groupIndex = 0;
  let inGroupIndex = 1;
  let lastGroup: object | undefined;
  for (const entry of entries) {
    if (!entry.type) {
      OptionMetadataStore.set(entry, { throughIndex: throughIndex++ });
    } else if (entry.type === 'child') {
      const group = getGroup(entry);
      if (group !== lastGroup) {
        groupIndex++;
        inGroupIndex = 1;
        lastGroup = group;
      }
      OptionMetadataStore.set(entry, {
        throughIndex: throughIndex++,
        groupIndex,
        inGroupIndex: inGroupIndex++,
      });
    }
  }
}
