// Makes a fresh clone ready to run: the right Node, the packages of the lock file and, for tests,
// a Chromium. Each step costs a few milliseconds when there is nothing to do.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const projectFolder = fileURLToPath(new URL('..', import.meta.url));

/**
 * Ends the program with one sentence for whoever started it.
 * @param {string} sentence
 * @returns {never}
 */
export function fail(sentence) {
  console.error(`\n${sentence}\n`);
  process.exit(1);
}

/** Runs a program in the project's folder, its output shown; true when it succeeded. */
function run(/** @type {string} */ program, /** @type {string[]} */ args) {
  return spawnSync(program, args, { cwd: projectFolder, stdio: 'inherit' }).status === 0;
}

/** Runs the command of an installed package, as `npx` would, without a shell in between. */
export function runPackage(/** @type {string} */ script, /** @type {string[]} */ args) {
  return run(process.execPath, [join(projectFolder, 'node_modules', script), ...args]);
}

export function requireNode() {
  const [major = 0, minor = 0] = process.versions.node.split('.').map(Number);
  const fits = major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
  if (!fits) {
    fail(`Kelvaron needs Node 20.19, 22.12 or newer; this is Node ${process.versions.node}.`);
  }
}

export function installPackages() {
  if (packagesMatchLockFile()) return;
  console.log('Installing packages ...');
  const npm = process.env.npm_execpath;
  const args = ['ci', '--include=dev', '--no-audit', '--no-fund'];
  if (!(npm ? run(process.execPath, [npm, ...args]) : run('npm', args))) {
    fail('The packages could not be installed: npm says why above.');
  }
}

/** npm leaves a copy of the lock file behind what it installed, as its last step. */
function packagesMatchLockFile() {
  const installedFile = join(projectFolder, 'node_modules', '.package-lock.json');
  if (!existsSync(installedFile)) return false;
  const wanted = readLockedPackages(join(projectFolder, 'package-lock.json'));
  const installed = readLockedPackages(installedFile);
  return Object.entries(wanted).every(
    ([path, entry]) =>
      path === '' || entry.optional || installed[path]?.integrity === entry.integrity,
  );
}

/** @returns {Record<string, { integrity?: string, optional?: boolean }>} */
function readLockedPackages(/** @type {string} */ file) {
  return JSON.parse(readFileSync(file, 'utf8')).packages;
}

/** The Chromium without windows does the same for half of the work. */
const chromiumNames = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

/** The Chromium that the machine offers: CHROMIUM_PATH, else the first one on PATH. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  return (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => chromiumNames.map((name) => join(folder, name)))
    .find((file) => existsSync(file));
}

/** Where the machine has no Chromium, gets Debian's as root, else the test tool's own. */
export async function requireChromium() {
  const named = process.env.CHROMIUM_PATH;
  if (named && !existsSync(named)) fail(`CHROMIUM_PATH names no file: ${named}`);
  if (findChromium() || (await hasDownloadedChromium())) return;
  console.log('Installing Chromium for the tests ...');
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', ['update', '-qq']);
    const install = ['install', '-y', '-qq', '--no-install-recommends', 'fonts-liberation'];
    // Older systems only have the whole browser.
    if (run('apt-get', [...install, 'chromium-headless-shell'])) return;
    if (run('apt-get', [...install, 'chromium'])) return;
  }
  if (!runPackage('playwright/cli.js', ['install', 'chromium'])) {
    fail('No Chromium could be installed: install one and name it in CHROMIUM_PATH.');
  }
}

async function hasDownloadedChromium() {
  const { chromium } = await import('playwright');
  return existsSync(chromium.executablePath());
}
