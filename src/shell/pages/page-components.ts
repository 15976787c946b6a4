// Joins the pages with their names. Only the routes import this.
import { type ComponentType, lazy } from 'react';
import type { PageName } from './page-table.ts';

// Until all of them are written: whatever file there is.
const files = import.meta.glob<Record<string, ComponentType>>([
  '../*/*Page.tsx',
  '../../gateway_commissioning/**/*Page.tsx',
]);

function load(component: string) {
  const [, importFile] =
    Object.entries(files).find(([path]) => path.endsWith(`/${component}.tsx`)) ?? [];
  if (!importFile && import.meta.env.MODE !== 'test') return undefined;
  return lazy(async () => ({ default: (await importFile?.())?.[component] as ComponentType }));
}

export const PageComponents: Partial<Record<PageName, ComponentType>> = {
  support: load('SupportPage'),
  gateways: load('GatewaysPage'),
  users: load('UsersPage'),
  sites: load('SitesPage'),
  legal: load('LegalPage'),
  hierarchy: load('HierarchyPage'),
  settings: load('SettingsPage'),
};
