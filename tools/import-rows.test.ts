/*
 * Holds the linter's import rules in biome.json against tables of which folder may import which.
 * Each test turns its table into pairs of folders, marked as wrong or allowed; expectRefused
 * writes one file per pair into a temporary folder, lints that folder and compares the files
 * reported with the pairs marked wrong.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, posix } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { projectFolder } from './prepare.mjs';

const below = ['telemetry', 'i18n', 'kit/foundation', 'kit/layout', 'kit/inputs', 'kit/charts'];

/** Which folders a file of each folder may import. */
const rows: Record<string, string[]> = {
  telemetry: [],
  i18n: [],
  'kit/foundation': [],
  'kit/layout': ['kit/foundation'],
  'kit/layout/app-layout/split-panel': ['kit/foundation', 'kit/layout', 'kit/inputs'],
  'kit/inputs': ['kit/foundation', 'kit/layout'],
  'kit/charts': ['kit/foundation', 'kit/layout', 'kit/inputs'],
  core: below,
  widgets: [...below, 'core'],
  assets: [...below, 'core', 'widgets'],
  gateway_commissioning: [...below, 'core', 'widgets'],
  sensor_commissioning: [...below, 'core', 'widgets'],
  signin: [...below, 'core', 'widgets'],
  shell: [...below, 'core', 'widgets', 'assets', 'signin'],
};
/**
 * The emulator lies beside src and stands in no row, so importing it is wrong from each of the
 * folders.
 */
const imported = [...below, 'core', 'widgets', 'assets', 'signin', 'shell', '../emulator'];

/** Inside the core each folder may import those named before it, but for its exceptions. */
const coreRow = [
  'domain',
  'platform',
  'brand',
  'store',
  'service',
  'router',
  'context',
  'log',
  'session',
  'updates',
];
/**
 * These take away from the order: log comes after router and context, yet may import neither.
 */
const coreExceptions: Record<string, string[]> = {
  brand: ['platform'],
  router: ['service'],
  log: ['router', 'context'],
};

const copy = mkdtempSync(join(tmpdir(), 'import-rows-'));
afterAll(() => rmSync(copy, { recursive: true }));

test('the linter refuses every import that points the wrong way, and no other', () => {
  expectRefused(
    Object.keys(rows).flatMap((from) =>
      imported
        .filter((to) => to !== from)
        .map((to) => ({ from, to, isWrong: !rows[from]?.includes(to) })),
    ),
  );
});

test('inside the core, imports point one way as well', () => {
  // From store, platform is allowed because it comes earlier, and service is wrong because it
  // comes later.
  expectRefused(
    coreRow.flatMap((from, place) =>
      coreRow
        .filter((to) => to !== from)
        .map((to) => ({
          from: `core/${from}`,
          to: `core/${to}`,
          isWrong: coreRow.indexOf(to) > place || Boolean(coreExceptions[from]?.includes(to)),
        })),
    ),
  );
});

/**
 * Both tests write into the same copy, so files of an earlier call may be linted again; only the
 * files of this call's pairs are looked up in the output.
 */
function expectRefused(pairs: { from: string; to: string; isWrong: boolean }[]): void {
  cpSync(join(projectFolder, 'biome.json'), join(copy, 'biome.json'));
  for (const { from, to } of pairs) {
    mkdirSync(join(copy, 'src', from), { recursive: true });
    // From core/log to core/router the line imports '../router/it.ts'. No it.ts is written: the
    // rule has only the path to judge.
    writeFileSync(
      join(copy, fileFor(from, to)),
      `import '${posix.relative(`/src/${from}`, `/src/${to}/it.ts`)}';\n`,
    );
  }

  const biome = join(projectFolder, 'node_modules/@biomejs/biome/bin/biome');
  // Only the one rule runs, and without a limit on the messages, which would otherwise hide
  // refusals.
  const lint = ['lint', '--only=style/noRestrictedImports', '--max-diagnostics=none'];
  const { stdout } = spawnSync(
    process.execPath,
    [biome, ...lint, '--vcs-enabled=false', '--reporter=github'],
    { cwd: copy, encoding: 'utf8' },
  );

  // The slash and the comma around the name make it match as a whole path. A linter that prints
  // nothing fails the test, since wrong pairs are expected.
  const files = pairs.map(({ from, to }) => fileFor(from, to));
  expect(files.filter((file) => stdout.includes(`/${file},`))).toEqual(
    files.filter((_, place) => pairs[place]?.isWrong),
  );
}

/**
 * "kit/foundation" gives to-kit-foundation.ts, so each target has a file of its own in the
 * importing folder.
 */
function fileFor(from: string, to: string): string {
  return `src/${from}/to-${to.replace(/\W+/g, '-')}.ts`;
}
