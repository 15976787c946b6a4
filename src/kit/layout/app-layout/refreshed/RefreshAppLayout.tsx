/*
 * Puts the refreshed frame together: the provider takes all the props, and the sections inside it
 * get none from here. The split panel host wraps the grid because it has two places in it, one at
 * the bottom and one within the tools.
 */
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import {
  RefreshBackground,
  RefreshBreadcrumbs,
  RefreshHeader,
  RefreshMain,
  RefreshNotifications,
} from './content-sections.tsx';
import { RefreshDrawers } from './RefreshDrawers.tsx';
import { RefreshLayoutGrid } from './RefreshLayoutGrid.tsx';
import { RefreshLayoutProvider } from './RefreshLayoutProvider.tsx';
import { RefreshMobileToolbar } from './RefreshMobileToolbar.tsx';
import { RefreshNavigation } from './RefreshNavigation.tsx';
import { RefreshSplitPanelHost } from './RefreshSplitPanelHost.tsx';
import { RefreshTools } from './RefreshTools.tsx';

/** The frame as a grid, with round buttons beside the content. */
export function RefreshAppLayout(props: AppLayoutCoreProps) {
  // The order of the sections is also their order in the document, which the Tab key and screen
  // readers follow by default, wherever the grid places them.
  return (
    <RefreshLayoutProvider {...props}>
      <RefreshSplitPanelHost>
        <RefreshLayoutGrid>
          <RefreshBackground />
          <RefreshNavigation />
          <RefreshMobileToolbar />
          <RefreshNotifications />
          <RefreshBreadcrumbs />
          <RefreshHeader />
          <RefreshMain />
          <RefreshSplitPanelHost.Bottom />
          <RefreshTools>
            <RefreshSplitPanelHost.Side />
          </RefreshTools>
          <RefreshDrawers />
        </RefreshLayoutGrid>
      </RefreshSplitPanelHost>
    </RefreshLayoutProvider>
  );
}
