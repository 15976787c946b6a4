import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { projectFolder } from './prepare.mjs';

/**
 * What the browser's types offer, but the oldest browsers that the build is for do not: Safari 16.4,
 * Chrome 111 and Firefox 114. Whatever is newer in the language itself, the compiler refuses.
 */
const tooNew = [
  'AbortSignal.any',
  'URL.canParse',
  'URL.parse',
  'cancelIdleCallback',
  '.caretPositionFromPoint',
  '.checkVisibility',
  '.getCoalescedEvents',
  '.getComposedRanges',
  '.getHTML',
  '.getSetCookie',
  '.moveBefore',
  '.postTask',
  '.requestClose',
  'requestIdleCallback',
  '.setHTMLUnsafe',
  '.startViewTransition',
];
/** A call with "?." is made only where there is something to call. */
const call = new RegExp(`(${tooNew.join('|').replaceAll('.', '\\.')})\\(`);

test('the program calls nothing that its oldest browsers lack', () => {
  const folder = join(projectFolder, 'src');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const calls = files
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => [file, call.exec(readFileSync(join(folder, file), 'utf8'))?.[1]])
    .filter(([, name]) => name);
  expect(calls).toEqual([]);
});
