import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { build, type Connect, type Plugin, runnerImport } from 'vite';
import type { emulate, Host } from './emulator.ts';

type Emulator = { emulate: typeof emulate };

/**
 * Puts what lies outside the program under the page's own origin. The emulator is loaded by the
 * first request for it, not with the server's settings: so the development server takes up a change
 * in it without starting anew.
 */
export function emulator(): Plugin {
  return {
    name: 'emulator',

    configureServer(server) {
      const folder = server.config.root;
      const host: Host = {
        folder,
        readProgramPage: async (address) =>
          server.transformIndexHtml(address, await readFile(join(folder, 'index.html'), 'utf8')),
        readShellScript: () => bundleShellScript(folder),
      };
      server.middlewares.use(
        answerFor(host, () => server.ssrLoadModule('/emulator/emulator.ts') as Promise<Emulator>),
      );
    },

    configurePreviewServer(server) {
      const { root: folder, build } = server.config;
      const builtFolder = resolve(folder, build.outDir);
      const host: Host = {
        folder,
        readProgramPage: () => readFile(join(builtFolder, 'index.html'), 'utf8'),
        readShellScript: once(() => bundleShellScript(folder)),
      };
      const load = once(() => runnerImport<Emulator>(join(folder, 'emulator/emulator.ts')));
      server.middlewares.use(answerFor(host, async () => (await load()).module));
      server.middlewares.use('/assets', keepForGood(join(builtFolder, 'assets')));
    },
  };
}

function answerFor(host: Host, load: () => Promise<Emulator>): Connect.NextHandleFunction {
  return async (request, response, next) => {
    if (!/^\/(emulator|static-config\.json)?([/?]|$)/.test(request.url ?? '')) return next();
    try {
      const { emulate } = await load();
      await emulate(host, request, response, next);
    } catch (error) {
      next(error);
    }
  };
}

/** A file with a hash in its name never changes. */
function keepForGood(folder: string): Connect.NextHandleFunction {
  return (request, response, next) => {
    if (existsSync(join(folder, request.url ?? ''))) {
      response.setHeader('Cache-Control', 'public, max-age=31536000, immutable');
    }
    next();
  };
}

/** The page takes the native shell as one plain script. */
async function bundleShellScript(folder: string): Promise<string> {
  const result = await build({
    root: folder,
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      rolldownOptions: {
        input: join(folder, 'emulator/shell/main.ts'),
        output: { format: 'iife' },
      },
    },
  });
  const [bundle] = [result].flat();
  if (!bundle || !('output' in bundle)) throw new Error('The shell was not bundled.');
  return bundle.output[0].code;
}

function once<Result>(make: () => Promise<Result>): () => Promise<Result> {
  let made: Promise<Result> | undefined;
  return () => {
    made ??= make();
    return made;
  };
}
