import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { User } from '../../../core/domain/people.ts';
import { requestListUsers } from '../../../core/service/people.ts';
import { useRequest } from '../../../core/service/use-request.ts';
import { useLatestCallback } from '../../../kit/foundation/base/callbacks.ts';
import type { SelectOption } from '../../../kit/index.ts';
import {
  SelectedOptionField,
  type SelectedOptionFieldProps,
} from '../../../widgets/selects/SelectedOptionField.tsx';

interface UserNamePickerProps {
  controlId?: string;
  /** Nothing as long as the text is no user's name. */
  onChangeUser: (user: User | undefined) => void;
}

const MinSearchLength = 3;

/** Finds a user by the beginning of the user name. */
export function UserNamePicker({ controlId, onChangeUser }: UserNamePickerProps) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const { data, status, doRequest, cancel } = useRequest(requestListUsers);

  const user = data?.UserList.find(({ Name }) => Name === text);
  const reportUser = useLatestCallback(onChangeUser);
  useEffect(() => reportUser(user), [user, reportUser]);

  function search(prefix: string) {
    cancel();
    // The field shows a failure by the status.
    if (prefix.length >= MinSearchLength) doRequest({ UserNamePrefix: prefix }).catch(() => {});
  }

  const nothingFound = t(
    status === 'SUCCESS' ? 'user.add.selector.error.notFound' : 'user.add.selector.help',
  );
  return (
    <UserNamePickerInput
      data-cy="username-input"
      controlId={controlId}
      autoFocus
      disableBrowserAutocorrect
      placeholder={t('user.add.search_username')}
      ariaLabel={t('user.add.search_username')}
      clearAriaLabel={t('common.clear_search')}
      value={text}
      onChange={({ detail }) => setText(detail.value)}
      options={data?.UserList.map(toUserOption)}
      onLoadItems={({ detail }) => search(detail.filteringText)}
      statusType={fieldStatus[status]}
      loadingText={t('user.add.selector.loading')}
      errorText={t('user.add.selector.error.catchAll')}
      recoveryText={t('common.tryAgain')}
      empty={nothingFound}
      filteringResultsText={(count) => (count === 0 ? nothingFound : '')}
    />
  );
}

/** The text as typed is no suggestion: only a user who was found can be added. */
function UserNamePickerInput(props: SelectedOptionFieldProps) {
  return <SelectedOptionField {...props} hideEnteredTextLabel />;
}

const fieldStatus = {
  INITIALIZING: 'finished',
  LOADING: 'loading',
  SUCCESS: 'finished',
  ERROR: 'error',
  CANCELED: 'finished',
} as const;

function toUserOption({ Name, DisplayName = '', Email }: User): SelectOption {
  const hasOtherEmail = Email && Email !== Name;
  return {
    value: Name,
    label: DisplayName,
    description: hasOtherEmail ? `${Email} (${Name})` : Name,
  };
}
