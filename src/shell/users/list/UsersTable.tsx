/*
 * Shows role associations as a table with multiple selection, and puts the actions for the
 * selected rows into its header. The selection is state of UsersTable: the invitation button gets
 * the addresses in it, and SelectionActions gets the policies. From there useSelectionDialogs
 * takes a copy when a dialog is opened, and its three dialogs work on that copy, not on the live
 * selection.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type ListLoader, useAppContext } from '../../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../../core/domain/app-config.ts';
import { toLocationId } from '../../../core/domain/ids.ts';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../../core/updates/use-allow-in-app-update.ts';
import { AppButton } from '../../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../../widgets/containers/use-offers-changes.ts';
import {
  editUsersModalDefinition,
  ModalActionRegistry,
} from '../../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../../widgets/hash-dialogs/use-hash-modal.tsx';
import { LocationPath } from '../../../widgets/locations/LocationPath.tsx';
import { AppTable } from '../../../widgets/tables/AppTable.tsx';
import type { AppColumnDefinition } from '../../../widgets/tables/columns.tsx';
import { isListIncomplete } from '../../../widgets/tables/is-list-incomplete.ts';
import { TableHeader } from '../../../widgets/tables/TableHeader.tsx';
import { InvitationEmailButton } from '../invitation/InvitationEmailButton.tsx';
import { getRoleLabel } from '../roles/role-labels.ts';
import { useOwnAdminPolicyLock } from '../roles/use-own-admin-policy-lock.ts';

export interface UserListProps {
  policies: readonly ZophPolicy[];
  listLoader: ListLoader;
  addUsersButton: ReactNode;
  /** Shown without users. */
  empty: ReactNode;
}

export function UsersTable({ policies, listLoader, addUsersButton, empty }: UserListProps) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('ZOPH_POLICY');
  // This is a test applied to each row below. A row cannot be selected if its policy is inherited
  // or if the test holds for it.
  const isLocked = useOwnAdminPolicyLock();
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  const [selectedItems, setSelectedItems] = useState<readonly ZophPolicy[]>([]);
  const columnDefinitions = useUserColumns();
  useAllowInAppUpdate();

  // With 50 users loaded and the list still incomplete, the header counts "50+".
  const more = isListIncomplete(listLoader) ? '+' : '';
  // The empty array makes flatMap skip users without an address. A user with two roles can be
  // selected twice, so the Set in the header leaves each address once.
  const emails = selectedItems.flatMap(({ User }) => User?.Email || []);
  const title = t('user.name', { count: PluralTitleCount });
  return (
    <AppTable
      items={policies}
      columnDefinitions={columnDefinitions}
      listLoader={listLoader}
      trackBy="Path"
      hasPagination
      selectionType="multi"
      hasSelection
      selectedItems={selectedItems}
      setSelectedItems={setSelectedItems}
      isItemDisabled={(policy) => Boolean(policy.IsInherited) || isLocked(policy)}
      loading={policies.length === 0 && listLoader.isLoading}
      loadingText={t('user.loading')}
      ariaLabels={{
        tableLabel: title,
        allItemsSelectionLabel: () => t('table.select_all'),
        // Gives a label such as "Select cleo Viewer Hall A". Role and site are in it because one
        // user can have several rows. A site that the store does not know leaves its place empty,
        // as join turns undefined into nothing.
        itemSelectionLabel: (_, { SitePath, User, ZophRoleName }) =>
          [
            t('table.select'),
            User?.Name,
            getRoleLabel({ Name: ZophRoleName }, t),
            locationsById[toLocationId(SitePath)]?.DisplayName,
          ].join(' '),
      }}
      header={
        <TableHeader
          title={title}
          count={policies.length > 0 ? `${policies.length}${more}` : undefined}
        >
          {canWrite && <SelectionActions selected={selectedItems} />}
          <InvitationEmailButton emails={[...new Set(emails)]} />
          {addUsersButton}
        </TableHeader>
      }
      empty={empty}
    />
  );
}

/**
 * The definitions depend on t alone, and the memo keeps the same array for the table until t
 * changes.
 */
function useUserColumns() {
  const { t } = useTranslation();
  return useMemo<AppColumnDefinition<ZophPolicy>[]>(
    () => [
      {
        id: 'name',
        width: '40%',
        header: t('user.details.label.name'),
        isRowHeader: true,
        // The table shows the user name; the phone list prefers the display name.
        cell: ({ User }) => User?.Name,
      },
      {
        id: 'role',
        width: '25%',
        header: t('user.details.label.role'),
        cell: ({ ZophRoleName }) => getRoleLabel({ Name: ZophRoleName }, t),
      },
      {
        id: 'site',
        width: '35%',
        header: t('user.details.label.site'),
        cell: ({ SitePath }) => <LocationPath locationId={toLocationId(SitePath)} />,
      },
    ],
    [t],
  );
}

/** What can be done with the selected users. */
function SelectionActions({ selected }: { selected: readonly ZophPolicy[] }) {
  // Removal takes one or more users and needs a connection. A role change takes exactly one,
  // because its dialog edits a single policy.
  const { t } = useTranslation();
  const { online } = useAppContext();
  const dialogs = useSelectionDialogs();
  return (
    <>
      <AppButton
        data-cy="policy-delete"
        disabled={selected.length === 0 || !online}
        onClick={() => dialogs.showRemoval(selected)}
      >
        {t('common.remove')}
      </AppButton>
      <AppButton disabled={selected.length !== 1} onClick={() => dialogs.showRoleChange(selected)}>
        {t(editUsersModalDefinition.text)}
      </AppButton>
      {dialogs.modals}
    </>
  );
}

/** They are about the users who were selected when they opened, whatever happens to the list. */
function useSelectionDialogs() {
  // Filled when a dialog is opened from here. While it is empty, all three dialogs are marked as
  // stray, since they would have no policy to work on.
  const [policies, setPolicies] = useState<ZophPolicy[]>([]);
  const [first] = policies;
  // Forgetting the users on closing makes the dialogs stray again, and no earlier choice is left
  // for the next one.
  const onVisibilityChange = (isVisible: boolean) => {
    if (!isVisible) setPolicies([]);
  };
  const removal = useHashModal({
    modalDefinition: ModalActionRegistry.deleteUser,
    isStray: !first,
    props: { ZophPolicy: first },
    onVisibilityChange,
  });
  const batchRemoval = useHashModal({
    modalDefinition: ModalActionRegistry.deleteUsers,
    isStray: !first,
    props: { policies },
    onVisibilityChange,
  });
  // Only the first policy is passed on, which is why the button is disabled unless one user is
  // selected.
  const roleChange = useHashModal({
    modalDefinition: editUsersModalDefinition,
    isStray: !first,
    props: { ZophPolicy: first },
    onVisibilityChange,
  });

  return {
    showRemoval: (selected: readonly ZophPolicy[]) => {
      setPolicies([...selected]);
      // One selected user gets the dialog that names him, and three get the one that tells their
      // number. Both read the copy set just before.
      (selected.length === 1 ? removal : batchRemoval).showModal();
    },
    showRoleChange: (selected: readonly ZophPolicy[]) => {
      setPolicies([...selected]);
      roleChange.showModal();
    },
    modals: (
      <>
        {removal.modal}
        {batchRemoval.modal}
        {roleChange.modal}
      </>
    ),
  };
}
