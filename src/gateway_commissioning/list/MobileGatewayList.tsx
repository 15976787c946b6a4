/*
 * Lists the gateways on small screens as rows that can be searched by name, keeping just the
 * search text itself and leaving items, loading and empty state to its parent.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { MobileList } from '../../widgets/phone-lists/MobileList.tsx';
import { AddGatewayButton, useCanAddGateway } from './AddGatewayButton.tsx';
import { GatewayListItem } from './GatewayListItem.tsx';
import type { GatewayListProps } from './GatewaysTable.tsx';

export function MobileGatewayList({ gateways, listLoader, empty }: GatewayListProps) {
  const { t } = useTranslation();
  const canAdd = useCanAddGateway();
  const [searchText, setSearchText] = useState('');
  // Ignores case, so "HALL" finds "Hall 2". An empty search text matches all gateways, and one
  // without a name matches nothing else.
  const hasSearchText = useCallback(
    ({ DisplayName = '' }: GatewayItem) =>
      DisplayName.toLowerCase().includes(searchText.toLowerCase()),
    [searchText],
  );
  return (
    <MobileList
      titleText={t('gateway.name', { count: PluralTitleCount })}
      items={gateways}
      mapCallback={toRow}
      filterCallback={hasSearchText}
      searchText={searchText}
      setSearchText={setSearchText}
      listLoader={listLoader}
      actions={canAdd && <AddGatewayButton variant="primary" />}
      loadingText={t('gateway.loading')}
      empty={empty}
    />
  );
}

/**
 * Standing outside the component, it is the same function at each render. The key is the
 * PhysicalId, which stays with a gateway when it is renamed.
 */
const toRow = (gateway: GatewayItem) => (
  <GatewayListItem key={gateway.PhysicalId} gateway={gateway} />
);
