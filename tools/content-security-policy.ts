import type { Plugin } from 'vite';
import { type Stage, stages } from '../src/settings.ts';

/** The page runs its own files only, and talks to its own origin and the given stages' hosts. */
export function contentSecurityPolicy(served: Record<string, Stage>): string {
  const addresses = Object.values(served).flatMap(({ app, log, regions }) => [
    app,
    log ?? '/',
    ...Object.values(regions).flatMap(({ api, proxy }) => [api, proxy]),
  ]);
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
        if (!html.includes(charset)) throw new Error(`index.html must contain ${charset}`);
        const policy = contentSecurityPolicy(stages);
        return html.replace(
          charset,
          `${charset}\n    <meta http-equiv="Content-Security-Policy" content="${policy}" />`,
        );
      },
    },
  };
}
