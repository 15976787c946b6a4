// Before daily commands: brings the packages up to date and, when asked for, a Chromium.
import { installPackages, requireChromium, requireNode } from './prepare.mjs';

requireNode();
installPackages();
if (process.argv.includes('chromium')) await requireChromium();
