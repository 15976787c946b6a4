import { serveFreshBuild } from '../tools/serve-fresh-build.mjs';

/** The journeys run against the built program. */
export default async function globalSetup() {
  const { address, close } = await serveFreshBuild();
  process.env.KELVARON_ADDRESS = address;
  return close;
}
