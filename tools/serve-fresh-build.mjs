import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';
import { projectFolder } from './prepare.mjs';

/**
 * Builds the program, or another page of the project, into a folder of its own and serves it on a
 * free port, so that runs side by side never meet.
 */
export async function serveFreshBuild(page = 'index.html') {
  const outDir = await mkdtemp(join(tmpdir(), 'kelvaron-'));
  const rolldownOptions = { input: join(projectFolder, page) };
  await build({
    root: projectFolder,
    logLevel: 'warn',
    build: { outDir, emptyOutDir: true, rolldownOptions },
  });
  const server = await preview({ root: projectFolder, build: { outDir }, preview: { port: 0 } });
  const address = server.resolvedUrls?.local[0];
  if (!address) throw new Error('The built program is served at no address.');
  return {
    address,
    async close() {
      await server.close();
      await rm(outDir, { recursive: true, force: true });
    },
  };
}
