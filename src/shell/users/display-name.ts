import type { User } from '../../core/domain/people.ts';

/** Not every user has told more than the user name. */
export const getDisplayName = ({ DisplayName, Name }: User): string => DisplayName || Name;
