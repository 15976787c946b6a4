import { isSameUserConfig, isValidUserConfig } from '../domain/project-links.ts';
import type { PersistedState } from './persisted-slices.ts';
import type { StoreState } from './state.ts';

/**
 * How the session in the storage, which another tab may have written, stands to that of this tab:
 * - "same": it is the one, be it with a renewed token;
 * - "over": ours has ended, or somebody else has signed in;
 * - "elsewhere": the other tab has gone to another project, and both go on;
 * - "unclear": it does not say yet who has signed in, or will.
 */
export function compareSessions(
  stored: PersistedState,
  { identity, userConfig }: Pick<StoreState, 'identity' | 'userConfig'>,
): 'same' | 'over' | 'elsewhere' | 'unclear' {
  const { sessionToken, user } = stored.identity ?? {};
  const isSameUser = user?.Name === identity.user?.Name;
  const isOtherProject =
    isValidUserConfig(stored.userConfig) &&
    isValidUserConfig(userConfig) &&
    !isSameUserConfig(stored.userConfig, userConfig);

  if (user?.Name && identity.user?.Name && !isSameUser) return 'over';
  if (isOtherProject) return 'elsewhere';
  if (sessionToken === identity.sessionToken) return 'same';
  if (!identity.sessionToken) return 'over';
  // A user without a token is the one who was signed in when a tab began a new sign-in.
  if (!sessionToken) return user ? 'unclear' : 'over';
  return user?.Name && isSameUser ? 'same' : 'unclear';
}
