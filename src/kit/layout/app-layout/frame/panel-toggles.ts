/*
 * Describes the navigation and tools panels by element, icon and labels, so that code can treat
 * both alike, and tells whether a click landed on a link. The keys of the table also form the type
 * of panel names.
 */
import type { MouseEvent } from 'react';
import { findAncestor } from '../../../foundation/base/elements.ts';
import { isPressInside } from '../../../foundation/base/presses.ts';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';
import type { AppLayoutLabels } from './layout-props.ts';

export interface PanelLabels {
  mainLabel?: string;
  openLabel?: string;
  closeLabel?: string;
}

interface PanelToggleDefinition {
  TagName: 'nav' | 'aside';
  iconName: IconName;
  getLabels(ariaLabels?: AppLayoutLabels): PanelLabels;
}

/** The two panels that the frame always knows. */
export const PanelToggleDefinitions = {
  navigation: {
    TagName: 'nav',
    iconName: 'menu',
    // The default covers labels that are left out: all three are then undefined, and nothing
    // throws.
    getLabels: (ariaLabels = {}) => ({
      mainLabel: ariaLabels.navigation,
      openLabel: ariaLabels.navigationToggle,
      closeLabel: ariaLabels.navigationClose,
    }),
  },
  tools: {
    TagName: 'aside',
    iconName: 'status-info',
    getLabels: (ariaLabels = {}) => ({
      mainLabel: ariaLabels.tools,
      openLabel: ariaLabels.toolsToggle,
      closeLabel: ariaLabels.toolsClose,
    }),
  },
} satisfies Record<string, PanelToggleDefinition>;

export type LayoutPanelType = keyof typeof PanelToggleDefinitions;

/** Whether a click in the navigation leads away. */
export function isOnLink(click: MouseEvent): boolean {
  // The target may be an icon or a word within the link, hence the search through its ancestors.
  // An anchor without `href` doesn't count.
  const { target } = click;
  return (
    isPressInside(click) &&
    target instanceof Element &&
    !!findAncestor(target, (it) => it.tagName === 'A' && it.hasAttribute('href'))
  );
}
