import type { TFunction } from 'i18next';
import type { AccessRole } from '../../../core/domain/people.ts';
import { RoleNames } from '../../../core/domain/roles.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';

const RoleLabelKeys: Partial<Record<string, TranslationKey>> = {
  [RoleNames.ADMIN]: 'user.roles.reliability_manager',
  [RoleNames.TECHNICIAN]: 'user.roles.maintenance_technician',
  [RoleNames.VIEWER]: 'user.roles.viewer',
};

/** Empty for a role that the program does not know. */
export function getRoleLabel({ Name, DisplayName }: AccessRole, t: TFunction): string {
  const key = RoleLabelKeys[Name];
  return key ? t(key, { defaultValue: DisplayName }) : '';
}

/** Empty for a role that the project does not have. */
export function getRoleLabelByName(name = '', roles: readonly AccessRole[], t: TFunction): string {
  const role = roles.find(({ Name }) => Name === name);
  return role ? getRoleLabel(role, t) : '';
}
