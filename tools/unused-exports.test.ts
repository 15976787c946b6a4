import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { projectFolder } from './prepare.mjs';

const folders = ['src', 'emulator', 'gallery', 'e2e', 'bench', 'tools'];
/** What only these import from `tools` is in use, too. */
const settings = ['vite.config.ts', 'vitest.config.ts', 'playwright.config.ts'];
const exported = /^export (?:async )?(?:const|function\*?|class|interface|type|enum) ([\w$]+)/gm;

/** Left to itself, what nobody uses any more stays for good: it looks as if somebody did. */
test('whatever a module exports is named in another one', () => {
  const files = folders.flatMap((folder) =>
    readdirSync(join(projectFolder, folder), { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.(tsx?|mjs)$/.test(file))
      .map((file) => join(folder, file)),
  );
  const modules = [...files, ...settings].map((path) => {
    const text = readFileSync(join(projectFolder, path), 'utf8');
    return { path, text, words: new Set(text.match(/[\w$]+/g)) };
  });
  const useCounts = new Map<string, number>();
  for (const { words } of modules) {
    for (const word of words) useCounts.set(word, (useCounts.get(word) ?? 0) + 1);
  }
  const unused = modules.flatMap(({ path, text }) =>
    [...text.matchAll(exported)]
      .map(([, name = '']) => name)
      .filter((name) => useCounts.get(name) === 1)
      .map((name) => `${path} ${name}`),
  );
  expect(unused).toEqual([]);
});
