import { useComponentStrings } from '../../foundation/base/strings.ts';

/**
 * An axis is a list of labels. Readers meet the values in the plot itself, so it stays hidden from
 * them; tools that read the page find the labels by it.
 */
export function useAxisListProps(title: string | undefined, roleDescription: string | undefined) {
  const strings = useComponentStrings('[charts]');
  return {
    role: 'list',
    'aria-hidden': true,
    'aria-label': title,
    'aria-roledescription': strings('i18nStrings.chartAriaRoleDescription', roleDescription),
  };
}

export const axisItemProps = { role: 'listitem' };
