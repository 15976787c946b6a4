/*
 * Checks which origins a policy built from two sample stages lets the page call.
 */
import { expect, test } from 'vitest';
import { contentSecurityPolicy } from './content-security-policy.ts';

test("the page may call its own origin and every host of its stages, whatever the address's path", () => {
  const policy = contentSecurityPolicy({
    demo: { app: '/', regions: { eu: { api: '/emulator/api', proxy: '/emulator/proxy' } } },
    prod: {
      app: 'https://app.example',
      log: 'https://log.example:8443/events',
      regions: { eu: { api: 'https://api.example/data', proxy: 'https://app.example/signin' } },
    },
  });
  // The closing semicolon proves that nothing else follows: app.example stands once though two
  // addresses name it, and the demo's paths add no host.
  expect(policy).toContain(
    "connect-src 'self' https://app.example https://log.example:8443 https://api.example;",
  );
});
