import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { preprocessCSS, resolveConfig } from 'vite';
import { afterAll, expect, test } from 'vitest';
import { projectFolder } from './prepare.mjs';

/** Below the project, so that the compiler finds its packages from there. */
const types = join(projectFolder, 'node_modules/.cache/style-keys');
afterAll(() => rmSync(types, { recursive: true, force: true }));

/** Vite's own types let any key pass, and the element would silently go without its class. */
test('every class that the program asks of a style module is written there', async () => {
  await declareStyleModules();
  expect(findUnknownKeys()).toEqual([]);
}, 120_000);

/** Gives each style module a type with its own keys and no others. */
async function declareStyleModules() {
  const config = await resolveConfig({ configFile: false, root: projectFolder }, 'build');
  const files = readdirSync(join(projectFolder, 'src'), { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((it) => it.endsWith('.module.css'))) {
    const path = join(projectFolder, 'src', file);
    const { modules = {} } = await preprocessCSS(readFileSync(path, 'utf8'), path, config);
    const keys = Object.keys(modules).map((key) => `${JSON.stringify(key)}: string;`);
    const declaration = join(types, 'src', file.replace(/css$/, 'd.css.ts'));
    mkdirSync(dirname(declaration), { recursive: true });
    writeFileSync(
      declaration,
      `interface StyleKeys { ${keys.join(' ')} }\ndeclare const keys: StyleKeys;\nexport default keys;\n`,
    );
  }
}

/** What the compiler says about keys alone: other mistakes are for the check of types. */
function findUnknownKeys(): string[] {
  const config = {
    extends: join(projectFolder, 'tsconfig.json'),
    compilerOptions: { allowArbitraryExtensions: true, rootDirs: [projectFolder, types] },
    include: [join(projectFolder, 'src')],
  };
  writeFileSync(join(types, 'tsconfig.json'), JSON.stringify(config));
  const compiler = join(projectFolder, 'node_modules/typescript/bin/tsc');
  const { stdout } = spawnSync(process.execPath, [compiler, '-p', types, '--pretty', 'false'], {
    cwd: projectFolder,
    encoding: 'utf8',
  });
  expect(stdout).not.toContain('error TS5');
  const unknownKey =
    /^(\S+)\((\d+),\d+\): error .*?(?:\n {2}.*?)?Property '(.+?)' does not exist on type 'StyleKeys'/gm;
  return [...stdout.matchAll(unknownKey)]
    .map(([, file, line, key]) => `${file}:${line} ${key}`)
    .filter((it) => !it.endsWith('-undefined'));
}
