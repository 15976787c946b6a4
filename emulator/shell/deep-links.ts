import type { DeepLinksPlugin } from '../../src/core/platform/native-shell.ts';
import { links } from './phone.ts';

export const deepLinks: DeepLinksPlugin = {
  // The program's table is empty, so nothing ever matches.
  route: (_table, _matched, notMatched) => links.listen((url) => notMatched({ url })),
};
