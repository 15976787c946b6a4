import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { emulator } from './emulator/vite-plugin.ts';
import { scopedClassName } from './tools/class-names.ts';
import { contentSecurityPolicyTag } from './tools/content-security-policy.ts';
import { laterFiles } from './tools/later-files.ts';

export default defineConfig({
  // The native shell serves the page from a folder of its own.
  base: './',
  // An unknown path answers 404, not the page: all routes live behind the "#".
  appType: 'mpa',
  plugins: [react(), contentSecurityPolicyTag(), laterFiles(), emulator()],
  css: { modules: { generateScopedName: scopedClassName } },
  // Tables stay one text, which the browser parses faster than code.
  json: { stringify: true, namedExports: false },
  build: {
    // Inlined pictures would be blocked by the page's security policy.
    assetsInlineLimit: 0,
    // In kB: what every start needs comes in one piece.
    chunkSizeWarningLimit: 1000,
    // Safari keeps a preload that failed, even over a reload: that file would never arrive any more.
    modulePreload: { resolveDependencies: (_, files) => files.filter((it) => it.endsWith('.css')) },
    rolldownOptions: {
      checks: { pluginTimings: false },
      output: {
        codeSplitting: {
          groups: [
            // One file for each language but English, which comes with the program.
            { name: (file) => file.match(/tables\/(?!en-US)([\w-]+)\/.*json$/)?.[1] ?? null },
            { name: 'start', tags: ['$initial'] },
            // What every signed-in user sees first.
            { name: 'frame', test: /MainLayout\.tsx$/ },
            { name: 'shared', minShareCount: 2 },
          ],
        },
      },
    },
  },
  server: { port: 5173 },
});
