/**
 * Sorts resources into a few kinds for the events that report them. The path of the address is
 * tried against a list of endings first, then what asked for the resource is looked up, and
 * "other" remains when both fail.
 */
export const ResourceFileType = {
  OTHER: 'other',
  STYLESHEET: 'stylesheet',
  DOCUMENT: 'document',
  SCRIPT: 'script',
  IMAGE: 'image',
  FONT: 'font',
} as const;
export type ResourceFileType = (typeof ResourceFileType)[keyof typeof ResourceFileType];

/** What asked for a resource. */
const ResourceInitiatorType = {
  IMG: 'img',
  IMAGE: 'image',
  INPUT: 'input',
  IFRAME: 'iframe',
  FRAME: 'frame',
  SCRIPT: 'script',
  CSS: 'css',
} as const;

const FileTypeByEnding: [ResourceFileType, RegExp][] = [
  [ResourceFileType.STYLESHEET, /\.css$/i],
  [ResourceFileType.SCRIPT, /\.m?js$/i],
  [ResourceFileType.IMAGE, /\.(avif|gif|ico|jpe?g|png|svg|webp)$/i],
  [ResourceFileType.FONT, /\.(otf|ttf|woff2?)$/i],
  [ResourceFileType.DOCUMENT, /\.html?$/i],
];

/**
 * An initiator without an entry gives undefined, which the lookup below relies on to reach
 * "other".
 */
const FileTypeByInitiator: Record<string, ResourceFileType> = {
  [ResourceInitiatorType.IMG]: ResourceFileType.IMAGE,
  [ResourceInitiatorType.IMAGE]: ResourceFileType.IMAGE,
  [ResourceInitiatorType.INPUT]: ResourceFileType.IMAGE,
  [ResourceInitiatorType.IFRAME]: ResourceFileType.DOCUMENT,
  [ResourceInitiatorType.FRAME]: ResourceFileType.DOCUMENT,
  [ResourceInitiatorType.SCRIPT]: ResourceFileType.SCRIPT,
  [ResourceInitiatorType.CSS]: ResourceFileType.STYLESHEET,
};

/** By the ending of its name; where that says nothing, by what asked for it. */
export function getResourceFileType({
  name,
  initiatorType,
}: Pick<PerformanceResourceTiming, 'name' | 'initiatorType'>): ResourceFileType {
  // The endings are tied to the end of the text, so "/a.png?v=2" has to become "/a.png" before it
  // can match.
  const path = name.replace(/[?#].*$/, '');
  const byEnding = FileTypeByEnding.find(([, ending]) => ending.test(path));
  return byEnding?.[0] ?? FileTypeByInitiator[initiatorType] ?? ResourceFileType.OTHER;
}
