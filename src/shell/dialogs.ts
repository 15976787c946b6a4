// Joins the dialogs that an address can open with their ids.
import { type ComponentType, lazy } from 'react';
import type { HashDialogs } from '../widgets/hash-dialogs/registered-dialogs.tsx';

// Until all of them are written: whatever file there is.
const files = import.meta.glob<Record<string, ComponentType>>([
  './{users,sites,hierarchy}/**/*Modal.tsx',
  '../gateway_commissioning/**/*Modal.tsx',
]);

function load(component: string) {
  const [, importFile] =
    Object.entries(files).find(([path]) => path.endsWith(`/${component}.tsx`)) ?? [];
  return (
    importFile && lazy(async () => ({ default: (await importFile())[component] as ComponentType }))
  );
}

export const dialogs = {
  addUser: load('AddUserModal'),
  deleteUser: load('RemoveUserModal'),
  deleteUsers: load('RemoveUsersModal'),
  editUsers: load('EditUsersModal'),
  addSite: load('AddSiteModal'),
  editSite: load('EditSiteModal'),
  deleteSite: load('DeleteSiteModal'),
  addLocation: load('AddLocationModal'),
  deleteLocation: load('DeleteLocationModal'),
  editLocation: load('EditLocationModal'),
  moveLocation: load('MoveLocationModal'),
  editGateway: load('EditGatewayModal'),
  gatewayDetails: load('GatewayDetailsModal'),
  gatewayGuide: load('GatewayGuideModal'),
  gatewayDelete: load('DeleteGatewayModal'),
} as HashDialogs;
