// Joins the dialogs that an address can open with their ids.
import type { HashDialogs } from '../widgets/hash-dialogs/registered-dialogs.tsx';
import { lazyComponent } from './lazy-component.ts';

export const dialogs: HashDialogs = {
  addUser: lazyComponent('AddUserModal', () => import('./users/adding/AddUserModal.tsx')),
  editUsers: lazyComponent(
    'EditUserRoleModal',
    () => import('./users/roles/EditUserRoleModal.tsx'),
  ),
  deleteUser: lazyComponent('RemoveUserModal', () => import('./users/removal/RemoveUserModal.tsx')),
  deleteUsers: lazyComponent(
    'RemoveUsersModal',
    () => import('./users/removal/RemoveUsersModal.tsx'),
  ),

  addSite: lazyComponent('AddSiteModal', () => import('./sites/AddSiteModal.tsx')),
  editSite: lazyComponent('EditSiteModal', () => import('./sites/EditSiteModal.tsx')),
  deleteSite: lazyComponent('DeleteSiteModal', () => import('./sites/DeleteSiteModal.tsx')),

  addLocation: lazyComponent('AddLocationModal', () => import('./hierarchy/AddLocationModal.tsx')),
  editLocation: lazyComponent(
    'EditLocationModal',
    () => import('./hierarchy/EditLocationModal.tsx'),
  ),
  moveLocation: lazyComponent(
    'MoveLocationModal',
    () => import('./hierarchy/MoveLocationModal.tsx'),
  ),
  deleteLocation: lazyComponent(
    'DeleteLocationModal',
    () => import('./hierarchy/DeleteLocationModal.tsx'),
  ),

  editGateway: lazyComponent(
    'EditGatewayModal',
    () => import('../gateway_commissioning/changes/EditGatewayModal.tsx'),
  ),
  gatewayDelete: lazyComponent(
    'DeleteGatewayModal',
    () => import('../gateway_commissioning/changes/DeleteGatewayModal.tsx'),
  ),
  gatewayDetails: lazyComponent(
    'GatewayDetailsModal',
    () => import('../gateway_commissioning/details/GatewayDetailsModal.tsx'),
  ),
  gatewayGuide: lazyComponent(
    'GatewayGuideModal',
    () => import('../gateway_commissioning/guide/GatewayGuideModal.tsx'),
  ),
};
