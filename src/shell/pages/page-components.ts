// Joins the pages with their names. Only the routes import this.
import type { ComponentType } from 'react';
import { AssetDetailsPage } from '../../assets/details/AssetDetailsPage.tsx';
import { AssetsPage } from '../../assets/list/AssetsPage.tsx';
import { lazyComponent } from '../lazy-component.ts';
import type { PageName } from './page-table.ts';

export const PageComponents: Record<PageName, ComponentType> = {
  support: lazyComponent('SupportPage', () => import('../support/SupportPage.tsx')),
  assetDetails: AssetDetailsPage,
  positionDetails: lazyComponent(
    'PositionDetailsPage',
    () => import('../../assets/position/PositionDetailsPage.tsx'),
  ),
  assets: AssetsPage,
  gateways: lazyComponent(
    'GatewaysPage',
    () => import('../../gateway_commissioning/list/GatewaysPage.tsx'),
  ),
  users: lazyComponent('UsersPage', () => import('../users/UsersPage.tsx')),
  sites: lazyComponent('SitesPage', () => import('../sites/SitesPage.tsx')),
  legal: lazyComponent('LegalPage', () => import('../legal/LegalPage.tsx')),
  hierarchy: lazyComponent('HierarchyPage', () => import('../hierarchy/HierarchyPage.tsx')),
  settings: lazyComponent('SettingsPage', () => import('../settings/SettingsPage.tsx')),
};
