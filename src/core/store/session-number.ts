import type { Middleware } from '@reduxjs/toolkit';
import { signOut } from './slices/identity.ts';
import { updateUserConfig } from './slices/user-config.ts';

let sessionNumber = 0;

/**
 * Rises when the user signs out or changes the project. What was asked for under another number
 * belongs to somebody else, or to another project.
 */
export const getSessionNumber = () => sessionNumber;

export const countSessions: Middleware = () => (next) => (action) => {
  if (signOut.match(action) || updateUserConfig.match(action)) sessionNumber++;
  return next(action);
};
