import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { projectFolder } from './prepare.mjs';

/**
 * What the browser's types offer, but the oldest browsers that the program is for do not: Safari 16.4,
 * Chrome 111 and Firefox 115. Whatever is newer in the language itself, the compiler refuses.
 */
const tooNew = [
  'AbortSignal.any',
  'CSS.highlights',
  'URL.canParse',
  'URL.parse',
  'cancelIdleCallback',
  '.activeViewTransition',
  '.caretPositionFromPoint',
  '.checkVisibility',
  '.getCoalescedEvents',
  '.getComposedRanges',
  '.getHTML',
  '.getSetCookie',
  '.moveBefore',
  '.popoverTargetElement',
  '.postTask',
  '.requestClose',
  'requestIdleCallback',
  '.setHTMLUnsafe',
  '.startViewTransition',
  '.userActivation',
];
/** With "?." what is missing is neither called nor read. */
const use = new RegExp(`(${tooNew.join('|').replaceAll('.', '\\.')})[(.[]`);

test('the program needs nothing that its oldest browsers lack', () => {
  const folder = join(projectFolder, 'src');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const uses = files
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => [file, use.exec(readFileSync(join(folder, file), 'utf8'))?.[1]])
    .filter(([, name]) => name);
  expect(uses).toEqual([]);
});
