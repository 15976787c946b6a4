/*
 * Shows the users as a searchable list for phones, from the same props as the table. The search
 * text is state of this component and goes to MobileList together with the filter that applies it.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { MobileList } from '../../../widgets/phone-lists/MobileList.tsx';
import { UserListItem } from './UserListItem.tsx';
import type { UserListProps } from './UsersTable.tsx';

export function UserListMobile({ policies, listLoader, addUsersButton, empty }: UserListProps) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState('');
  // Case does not count: "CL" finds "Cleo". Only the DisplayName is searched, so a user without
  // one drops out as soon as anything is typed.
  const hasSearchText = useCallback(
    ({ User }: ZophPolicy) =>
      !searchText || User?.DisplayName?.toLowerCase().includes(searchText.toLowerCase()) === true,
    [searchText],
  );
  return (
    <MobileList
      titleText={t('user.details.headerWithoutCount')}
      items={policies}
      mapCallback={toRow}
      filterCallback={hasSearchText}
      searchText={searchText}
      setSearchText={setSearchText}
      searchPlaceholder={t('user.add.search_username')}
      listLoader={listLoader}
      loadingText={t('user.loading')}
      actions={addUsersButton}
      empty={empty}
    />
  );
}

const toRow = (policy: ZophPolicy) => <UserListItem key={policy.Path} policy={policy} />;
