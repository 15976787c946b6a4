/*
 * Lists the sites on a phone and narrows them to those whose name matches the search text, which
 * is kept here and handed to MobileList.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { Location } from '../../core/domain/locations.ts';
import { hasInName } from '../../widgets/locations/LocationsTable.tsx';
import { MobileList } from '../../widgets/phone-lists/MobileList.tsx';
import { SiteListItem } from './SiteListItem.tsx';
import type { SiteListProps } from './SitesTable.tsx';

export function SiteListMobile({ sites, empty, actions }: SiteListProps) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState('');
  // The filter gets a new identity only when the text changes.
  const hasSearchText = useCallback((site: Location) => hasInName(site, searchText), [searchText]);
  return (
    <MobileList
      titleText={t('site.name', { count: PluralTitleCount })}
      items={sites}
      mapCallback={toRow}
      filterCallback={hasSearchText}
      searchText={searchText}
      setSearchText={setSearchText}
      searchPlaceholder={t('site.filtering.placeholder')}
      empty={empty}
      actions={actions}
    />
  );
}

/**
 * Defined outside the component, so it is the same function on each render; being read only at
 * render time, it may stand below its use.
 */
const toRow = (site: Location) => <SiteListItem key={site.Id} site={site} />;
