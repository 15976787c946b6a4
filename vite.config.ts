import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { emulator } from './emulator/vite-plugin.ts';
import { scopedClassName } from './tools/class-names.ts';
import { contentSecurityPolicyTag } from './tools/content-security-policy.ts';

export default defineConfig({
  // The native shell serves the page from a folder of its own.
  base: './',
  // An unknown path answers 404, not the page: all routes live behind the "#".
  appType: 'mpa',
  plugins: [react(), contentSecurityPolicyTag(), emulator()],
  css: { modules: { generateScopedName: scopedClassName } },
  // Tables stay one text, which the browser parses faster than code.
  json: { stringify: true, namedExports: false },
  build: {
    // Inlined pictures would be blocked by the page's security policy.
    assetsInlineLimit: 0,
    rolldownOptions: {
      checks: { pluginTimings: false },
      output: {
        codeSplitting: {
          // One file for each language but English, which comes with the program.
          groups: [
            { name: (file) => file.match(/tables\/(?!en-US)([\w-]+)\/.*json$/)?.[1] ?? null },
          ],
        },
      },
    },
  },
  server: { port: 5173 },
});
