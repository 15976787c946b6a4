/*
 * Builds the page's content security policy and writes it into the HTML during a build. The
 * addresses of the stages and of telemetry are gathered, reduced to distinct origins and listed
 * under connect-src; the plugin then sets the policy as a meta tag right behind the charset.
 */
import type { Plugin } from 'vite';
import { type Stage, stages, TelemetryHostConfigs, telemetryRegion } from '../src/settings.ts';
import {
  getDataPlaneHost,
  getIdentityPoolHost,
  getTokenServiceHost,
} from '../src/telemetry/hosts.ts';

/**
 * The page runs its own files only, and talks to its own origin, the given stages' hosts and the given
 * further addresses.
 */
export function contentSecurityPolicy(
  served: Record<string, Stage>,
  furtherAddresses: string[] = [],
): string {
  // A stage without a log gives "/", which is dropped below like any path on the page's own
  // origin.
  const addresses = Object.values(served).flatMap(({ app, log, regions }) => [
    app,
    log ?? '/',
    ...Object.values(regions).flatMap(({ api, proxy }) => [api, proxy]),
  ]);
  addresses.push(...furtherAddresses);
  const hosts = new Set(
    addresses.filter((it) => !it.startsWith('/')).map((it) => new URL(it).origin),
  );
  return [
    "default-src 'self'",
    `connect-src ${["'self'", ...hosts].join(' ')}`,
    "object-src 'none'",
    "frame-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
}

/** Writes the policy into the built page. The development server works with inline scripts. */
export function contentSecurityPolicyTag(): Plugin {
  const charset = '<meta charset="utf-8" />';
  return {
    name: 'content-security-policy',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        // Without a match, replace would return the HTML unchanged and the page would be built
        // without a policy.
        if (!html.includes(charset)) throw new Error(`index.html must contain ${charset}`);
        const policy = contentSecurityPolicy(stages, getTelemetryAddresses());
        return html.replace(
          charset,
          `${charset}\n    <meta http-equiv="Content-Security-Policy" content="${policy}" />`,
        );
      },
    },
  };
}

function getTelemetryAddresses(): string[] {
  // The region is what stands before the colon of the pool's id.
  const poolRegions = Object.values(TelemetryHostConfigs).map(
    ({ identityPoolId }) => identityPoolId.split(':')[0] as string,
  );
  const hosts = poolRegions.flatMap((region) => [
    getIdentityPoolHost(region),
    getTokenServiceHost(region),
  ]);
  return [getDataPlaneHost(telemetryRegion), ...hosts].map((host) => `https://${host}`);
}
