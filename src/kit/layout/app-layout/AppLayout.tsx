/*
 * Picks the refreshed or the classic layout by the visual mode and draws it inside a root element
 * that carries the page's root attributes. The caller's props pass through, with defaults for the
 * content type and the two selectors, and with labels that first go through the string lookup.
 */
import { pickRootAttributes, usePublicComponent } from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { ClassicAppLayout } from './classic/ClassicAppLayout.tsx';
import type { AppLayoutCoreProps, AppLayoutLabels } from './frame/layout-props.ts';
import { RefreshAppLayout } from './refreshed/RefreshAppLayout.tsx';

/** The frame of a whole page: navigation, content, tools, drawers, and a panel for details. */
export function AppLayout({
  contentType = 'default',
  headerSelector = '#b #h',
  footerSelector = '#b #f',
  ...props
}: AppLayoutCoreProps) {
  const { __internalRootRef } = usePublicComponent('AppLayout');
  const ariaLabels = useLabels(props.ariaLabels);
  // Both layouts take the same props. The resolved values are spread after the caller's, so the
  // finished labels replace the raw `ariaLabels`.
  const Layout = isVisualRefreshTheme() ? RefreshAppLayout : ClassicAppLayout;
  return (
    <div {...pickRootAttributes(props)} ref={__internalRootRef}>
      <Layout {...props} {...{ contentType, headerSelector, footerSelector, ariaLabels }} />
    </div>
  );
}

function useLabels(given: AppLayoutLabels = {}): AppLayoutLabels {
  const strings = useComponentStrings('app-layout');
  // For `tools` this asks for `ariaLabels.tools` and hands over the page's own text, which may be
  // undefined.
  const label = (key: keyof AppLayoutLabels) => strings(`ariaLabels.${key}`, given[key]);
  return {
    navigation: label('navigation'),
    navigationClose: label('navigationClose'),
    navigationToggle: label('navigationToggle'),
    notifications: label('notifications'),
    tools: label('tools'),
    toolsClose: label('toolsClose'),
    toolsToggle: label('toolsToggle'),
    drawers: label('drawers'),
    drawersOverflow: label('drawersOverflow'),
    drawersOverflowWithBadge: label('drawersOverflowWithBadge'),
  };
}
