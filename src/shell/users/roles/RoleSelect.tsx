/*
 * Offers the roles in the store as a select. The choice belongs to the caller, who passes
 * roleName, hears of a new one through onChange and decides through isHeld which options are
 * disabled.
 */
import { useTranslation } from 'react-i18next';
import { useStoreSelector } from '../../../core/store/hooks.ts';
import {
  ResponsiveSelect,
  type ResponsiveSelectProps,
} from '../../../widgets/selects/ResponsiveSelect.tsx';
import { getRoleLabel } from './role-labels.ts';

interface RoleSelectProps
  extends Pick<ResponsiveSelectProps, 'className' | 'data-cy' | 'ariaLabel' | 'controlId'> {
  /**
   * Undefined, or a name that is not among the roles, leaves nothing selected, and the placeholder
   * is there for that.
   */
  roleName: string | undefined;
  onChange: (roleName: string) => void;
  /** The user has that role already. */
  isHeld: (roleName: string) => boolean;
}

/** Chooses one of the project's roles. */
export function RoleSelect({ roleName, onChange, isHeld, ...props }: RoleSelectProps) {
  const { t } = useTranslation();
  const roles = useStoreSelector((state) => state.roles);
  const options = roles.map((role) => ({
    value: role.Name,
    label: getRoleLabel(role, t),
    disabled: isHeld(role.Name),
  }));
  return (
    <ResponsiveSelect
      {...props}
      placeholder={t('user.add.placeholder.role')}
      options={options}
      selectedOption={options.find(({ value }) => value === roleName) ?? null}
      onChange={({ detail }) => onChange(detail.selectedOption.value ?? '')}
    />
  );
}
