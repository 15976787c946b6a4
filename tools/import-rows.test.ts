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
const imported = [...below, 'core', 'widgets', 'assets', 'signin', 'shell', '../emulator'];

const copy = mkdtempSync(join(tmpdir(), 'import-rows-'));
afterAll(() => rmSync(copy, { recursive: true }));

test('the linter refuses every import that points the wrong way, and no other', () => {
  cpSync(join(projectFolder, 'biome.json'), join(copy, 'biome.json'));
  const pairs = Object.keys(rows).flatMap((from) =>
    imported.filter((to) => to !== from).map((to) => ({ from, to, file: fileFor(from, to) })),
  );
  for (const { from, to, file } of pairs) {
    mkdirSync(join(copy, 'src', from), { recursive: true });
    writeFileSync(
      join(copy, file),
      `import '${posix.relative(`/src/${from}`, `/src/${to}/it.ts`)}';\n`,
    );
  }

  const biome = join(projectFolder, 'node_modules/@biomejs/biome/bin/biome');
  const lint = ['lint', '--only=style/noRestrictedImports', '--max-diagnostics=none'];
  const { stdout } = spawnSync(
    process.execPath,
    [biome, ...lint, '--vcs-enabled=false', '--reporter=github'],
    { cwd: copy, encoding: 'utf8' },
  );

  const refused = pairs.filter(({ file }) => stdout.includes(`/${file},`));
  const wrong = pairs.filter(({ from, to }) => !rows[from]?.includes(to));
  expect(refused.map(({ file }) => file)).toEqual(wrong.map(({ file }) => file));
});

function fileFor(from: string, to: string): string {
  return `src/${from}/to-${to.replace(/\W+/g, '-')}.ts`;
}
