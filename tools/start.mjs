// `npm start`: from a fresh clone to the running program.
import { fail, installPackages, projectFolder, requireNode } from './prepare.mjs';

/**
 * An unset or empty PORT means 8080; "abc" becomes NaN, which the integer check rejects.
 */
const port = Number(process.env.PORT || 8080);
if (!Number.isInteger(port) || port < 1 || port > 65535) {
  fail(`PORT must be a whole number from 1 to 65535, not "${process.env.PORT}".`);
}
requireNode();
installPackages();

/**
 * A static import would be resolved before installPackages() runs, and fail on a fresh clone.
 */
const { build, preview } = await import('vite');
await build({ root: projectFolder, logLevel: 'warn' });
try {
  // Without strictPort, Vite would move on to another free port and the addresses printed below
  // would be wrong.
  await preview({ root: projectFolder, preview: { port, strictPort: true } });
} catch (error) {
  if (!String(error).includes('already in use')) throw error;
  fail(`Port ${port} is taken: stop what runs there, or choose another with PORT=${port + 1}.`);
}

const address = `http://localhost:${port}/emulator`;
console.log(`
Kelvaron is running. Ctrl+C stops it.

  ${address}/demo      the demo plant
  ${address}/sign-in   the same, through the sign-in page
  ${address}/phone     the phone app
`);
