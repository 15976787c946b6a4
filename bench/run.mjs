// `npm run bench`: prints figures of the built program. Nothing here passes or fails.
import { installPackages, requireChromium, requireNode } from '../tools/prepare.mjs';

requireNode();
installPackages();
await requireChromium();

const { measureStart } = await import('./start.mjs');
const { serveFreshBuild } = await import('../tools/serve-fresh-build.mjs');

const { address, close } = await serveFreshBuild();
try {
  console.table(await measureStart(address));
} finally {
  await close();
}
