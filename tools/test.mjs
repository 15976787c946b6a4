// `npm test`: everything that has to hold before a change may land, from a fresh clone on.
import { fail, installPackages, requireChromium, requireNode, runPackage } from './prepare.mjs';

requireNode();
installPackages();
await requireChromium();

/** @type {[string, string, string[]][]} */
const steps = [
  ['Types', 'typescript/bin/tsc', []],
  ['Lint and format', '@biomejs/biome/bin/biome', ['check', '--error-on-warnings']],
  ['Tests in Node and Chromium', 'vitest/vitest.mjs', ['run']],
  ['Production build and journeys', '@playwright/test/cli.js', ['test']],
];
for (const [name, script, args] of steps) {
  console.log(`\n=== ${name}`);
  if (!runPackage(script, args)) fail(`${name}: failed, see above.`);
}
console.log('\nAll passed.');
