import { playwright } from '@vitest/browser-playwright';
import { mergeConfig } from 'vite';
import { defineConfig } from 'vitest/config';
import { findChromium } from './tools/prepare.mjs';
import viteConfig from './vite.config.ts';

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      // What a passing test prints is no news.
      silent: 'passed-only',
      // Long enough for a machine that is busy with other things.
      testTimeout: 30_000,
      // As for the journeys: who fails once has been disturbed, who fails twice is broken.
      retry: 1,
      expect: { poll: { timeout: 10_000 } },
      // Real class names: a key without a rule yields none.
      css: { include: [/.+/], modules: { classNameStrategy: 'scoped' } },
      projects: [
        {
          extends: true,
          test: {
            name: 'node',
            include: ['{src,emulator,tools}/**/*.test.ts'],
          },
        },
        {
          extends: true,
          // Found late, it would make the page reload in the middle of a test.
          optimizeDeps: { include: ['react-dom/client'] },
          test: {
            name: 'chromium',
            include: ['{src,gallery}/**/*.test.tsx'],
            setupFiles: './tools/chromium-setup.ts',
            browser: {
              enabled: true,
              headless: true,
              screenshotFailures: false,
              connectTimeout: 120_000,
              viewport: { width: 1400, height: 900 },
              provider: playwright({ launchOptions: { executablePath: findChromium() } }),
              instances: [{ browser: 'chromium' }],
            },
          },
        },
      ],
    },
  }),
);
