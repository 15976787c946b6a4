import { createHash } from 'node:crypto';
import { basename, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { appVersion } from '../src/settings.ts';

const source = fileURLToPath(new URL('../src', import.meta.url));

/**
 * Names the classes of the style modules. Those of the component kit read "qorui_", their key, two
 * hashes and a number: the app and its brands restyle the kit by these keys, so they must last.
 */
export function scopedClassName(key: string, file: string): string {
  const path = relative(source, file.split('?', 1)[0] ?? file)
    .split(sep)
    .join('/');
  return path.startsWith('kit/')
    ? `qorui_${key}_${shortHash(path)}_${shortHash(appVersion)}_1`
    : `${basename(path, '.module.css')}_${key}_${shortHash(path)}`;
}

/** Five letters or digits; the same on every machine. */
function shortHash(text: string): string {
  const digits = createHash('sha256').update(text).digest('hex').slice(0, 12);
  return Number.parseInt(digits, 16).toString(36).slice(-5).padStart(5, '0');
}
