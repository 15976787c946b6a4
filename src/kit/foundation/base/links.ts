import { createContext } from 'react';
import { warnOnce } from './warnings.ts';

/** The look of links that name none: areas such as alerts make them stand out more. */
export const LinkDefaultVariantContext = createContext<{ defaultVariant: 'primary' | 'secondary' }>(
  {
    defaultVariant: 'secondary',
  },
);

/** The id of the text that an info link stands beside, and is read out with. */
export const InfoLinkLabelContext = createContext<string | undefined>(undefined);

const AllowedScriptUrls = ['javascript:void(0)', 'javascript:void(0);', 'javascript:;'];

/**
 * Whether the address is a script that does nothing. React doesn't render such an address: a link
 * shows "#" instead and prevents the default of its clicks.
 */
export function leadsNowhere(address: string | undefined): boolean {
  return !!address && AllowedScriptUrls.includes(address.toLowerCase());
}

/** Throws when an address would run a script. Called in rendering, on every address of a link. */
export function rejectScriptUrl(componentName: string, address: string | undefined) {
  if (!address || leadsNowhere(address) || schemeOf(address) !== 'javascript:') return;
  const message = 'A javascript: URL was blocked as a security precaution.';
  warnOnce(componentName, message);
  throw new Error(message);
}

/** The address as the browser reads it, which passes over blanks and line breaks in the scheme. */
function schemeOf(address: string): string | undefined {
  try {
    return new URL(address).protocol;
  } catch {
    return undefined;
  }
}
