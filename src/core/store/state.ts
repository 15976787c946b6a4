/*
 * Joins the slices into one state and decides what outlives a session. An action passes through
 * the root reducer, which first trims or overlays the incoming state and then hands the result,
 * with the same action, to the combined slices. Sign-out and an update of the user config drop all
 * but a few slices, while state from another tab is laid over the current one without a reset. A
 * slice added here is therefore cleared with the session unless the reset names it.
 */
import { combineReducers, createAction, type UnknownAction } from '@reduxjs/toolkit';
import { isSameUserConfig } from '../domain/project-links.ts';
import { keepingUnchanged } from './keep-unchanged.ts';
import { accessRights } from './slices/access-rights.ts';
import { alerts } from './slices/alerts.ts';
import { apiErrors } from './slices/api-errors.ts';
import { assetCache } from './slices/asset-cache.ts';
import { assetClassAssociations } from './slices/asset-class-associations.ts';
import { assetClasses } from './slices/asset-classes.ts';
import { assets } from './slices/assets.ts';
import { gateways } from './slices/gateways.ts';
import { identity, signOut } from './slices/identity.ts';
import { loading } from './slices/loading.ts';
import { locations } from './slices/locations.ts';
import { notifications } from './slices/notifications.ts';
import { pathContext } from './slices/path-context.ts';
import { policies } from './slices/policies.ts';
import { project } from './slices/project.ts';
import { projectConfig } from './slices/project-config.ts';
import { projects } from './slices/projects.ts';
import { roles } from './slices/roles.ts';
import { sensors } from './slices/sensors.ts';
import { siteInfo } from './slices/site-info.ts';
import { updateUserConfig, userConfig } from './slices/user-config.ts';
import { keepUserSettings, userSettings } from './slices/user-settings.ts';
import { view } from './slices/view.ts';

/**
 * A slice absent from the incoming state reaches its reducer as undefined and so takes its initial
 * value. The reset relies on this: it clears a slice by leaving it out.
 */
const combinedSliceReducer = combineReducers({
  accessRights: keepingUnchanged(accessRights),
  alerts,
  apiErrors,
  assetCache: keepingUnchanged(assetCache),
  assetClassAssociations: keepingUnchanged(assetClassAssociations),
  assetClasses: keepingUnchanged(assetClasses),
  assets: keepingUnchanged(assets),
  gateways: keepingUnchanged(gateways),
  identity: keepingUnchanged(identity),
  loading,
  locations: keepingUnchanged(locations),
  notifications: keepingUnchanged(notifications),
  pathContext,
  policies: keepingUnchanged(policies),
  project: keepingUnchanged(project),
  projectConfig,
  projects,
  roles: keepingUnchanged(roles),
  sensors: keepingUnchanged(sensors),
  siteInfo: keepingUnchanged(siteInfo),
  userConfig,
  userSettings,
  view,
});

/**
 * Derived from the reducers, so the type follows when a slice is added or removed above.
 */
export type StoreState = ReturnType<typeof combinedSliceReducer>;

/** Takes over slices as another tab has saved them. */
export const takeOver =
  createAction<Partial<Pick<StoreState, 'identity' | 'userSettings' | 'projects'>>>('takeOver');

export function rootReducer(
  state: Partial<StoreState> | undefined,
  action: UnknownAction,
): StoreState {
  // The merge is shallow: a payload with projects alone replaces that whole slice and leaves
  // identity and settings as they are. The slices still see the action afterwards.
  if (takeOver.match(action)) return combinedSliceReducer({ ...state, ...action.payload }, action);
  // On the very first call there is no state and nothing to reset.
  const isReset = state && (signOut.match(action) || updateUserConfig.match(action));
  // The reset runs before the slices handle the action, so the new config is compared with the old
  // one while that is still in the state.
  return combinedSliceReducer(isReset ? resetStateOnSessionChange(state, action) : state, action);
}

/** What does not belong to the session that ends. Every other slice starts anew. */
function resetStateOnSessionChange(
  { userConfig, projectConfig, view, projects, userSettings }: Partial<StoreState>,
  action: UnknownAction,
): Partial<StoreState> {
  // The link of the open project begins a new session, which is no change of project.
  const isSameProject =
    updateUserConfig.match(action) && isSameUserConfig(action.payload, userConfig);
  // The old user config is passed on, and its own slice then applies the action to it. A sign-out
  // never counts as the same project, so its settings go through the filter, which is told which
  // of the two events it was.
  return {
    userConfig,
    projectConfig,
    view,
    projects,
    userSettings: isSameProject
      ? userSettings
      : keepUserSettings(userSettings, signOut.match(action)),
  };
}
