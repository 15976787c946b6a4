import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton, type AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { UserListMobile } from './list/UserListMobile.tsx';
import { UsersTable } from './list/UsersTable.tsx';
import { usePolicies } from './list/use-policies.ts';
import { useFreshRoles } from './roles/use-fresh-roles.ts';

/** Who has which role on the current site, be it from a site above. */
export function UsersPage() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { online } = useAppContext();
  const canWrite = useHasAccess('WRITE', 'ZOPH_POLICY');
  const SitePath = toSitePath(
    useStoreSelector(({ locations }) => locations.currentLocationId) ?? '',
  );
  const { policies, listLoader, onListChanged } = usePolicies(SitePath);
  useFreshRoles();
  const addition = useHashModal({
    modalDefinition: ModalActionRegistry.addUser,
    props: { SitePath },
  });

  const renderAddButton = (variant?: AppButtonProps['variant']) =>
    canWrite && (
      <AppButton
        data-cy="add-user-button"
        variant={variant}
        disabled={!online}
        onClick={addition.showModal}
      >
        {t('user.add.header')}
      </AppButton>
    );
  const list = {
    policies,
    listLoader,
    addUsersButton: renderAddButton('primary'),
    empty: (
      <EmptyState title={t('user.empty-title')} description={t('user.empty-description')}>
        {renderAddButton()}
      </EmptyState>
    ),
  };
  return (
    <ListChangedContext value={onListChanged}>
      {isMobile ? <UserListMobile {...list} /> : <UsersTable {...list} />}
      {addition.modal}
    </ListChangedContext>
  );
}
