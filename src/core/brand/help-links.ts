/*
 * Derives a brand's help link keys from its private list: a name "x" becomes the field "xTrl"
 * holding "private.(brand).helpLinks.x".
 */
import { type HelpLinkKey, type HelpLinkName, PrivateHelpLinks } from '../../i18n/help-links.ts';

type HelpLinks = Record<`${HelpLinkName}Trl`, HelpLinkKey>;

export function getHelpLinks(brand: keyof typeof PrivateHelpLinks.private): HelpLinks {
  const names = Object.keys(PrivateHelpLinks.private[brand].helpLinks);
  return Object.fromEntries(
    names.map((name) => [`${name}Trl`, `private.${brand}.helpLinks.${name}`]),
  ) as HelpLinks;
}
