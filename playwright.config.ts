import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/prepare.mjs';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.test.ts',
  globalSetup: './e2e/global-setup.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  retries: 1,
  // Long enough for a machine that is busy with other things.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  use: {
    baseURL: process.env.KELVARON_ADDRESS,
    launchOptions: { executablePath: findChromium() },
    // Recording costs a fifth of the time.
    trace: 'on-first-retry',
  },
  projects: [
    { name: 'desktop', use: { viewport: { width: 1400, height: 900 } } },
    {
      name: 'phone',
      use: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true },
    },
  ],
});
