// `npm run bench`: prints figures of the built program. Nothing here passes or fails.
import { installPackages, projectFolder, requireChromium, requireNode } from '../tools/prepare.mjs';

requireNode();
installPackages();
await requireChromium();

/**
 * These imports wait for the steps above: static ones would be resolved before `installPackages`
 * had run, and fail where a package is not there yet.
 */
const { runnerImport } = await import('vite');
const { measureAssets } = await import('./assets.mjs');
const { measureChart } = await import('./chart.mjs');
const { measureKit } = await import('./kit.mjs');
const { measureStart } = await import('./start.mjs');
const { measureStore } = await import('./store.mjs');
const { serveFreshBuild } = await import('../tools/serve-fresh-build.mjs');

/**
 * One server does for the start, the store and the assets. It is closed even if one of them
 * throws; the chart and the kit serve pages of their own.
 */
const { address, close } = await serveFreshBuild();
try {
  console.table({ ...(await measureStart(address)), ...(await measureStore(address)) });
  console.table(await measureAssets(address));
} finally {
  await close();
}

console.table(await measureChart());

const { components, typing } = await measureKit();
console.table(components);
console.table(typing);

const { module } = await runnerImport(`${projectFolder}/emulator/service/bench.ts`);
console.table(module.benchService());
