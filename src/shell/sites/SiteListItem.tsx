/*
 * Shows a site as one row of the phone list, with a menu for renaming and deleting when changes
 * are offered to the user.
 */
import { useTranslation } from 'react-i18next';
import { toSitePath } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';

export function SiteListItem({ site }: { site: Location }) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('SITE');
  // Each option's value is the key of its dialog in actionModals, so both have to be changed
  // together. The dialogs get the row's own site; without canWrite the row has no menu at all.
  return (
    <MobileListItem
      dataCy={`site-item-${toSitePath(site.Id)}`}
      main={site.DisplayName}
      actionsButton={
        canWrite && (
          <ActionsMenu
            id={site.Id}
            variant="overflow"
            ariaLabel={t('mobile_options.site')}
            options={[
              { value: 'edit', label: t('site.edit') },
              { value: 'delete', label: t('site.delete.delete') },
            ]}
            actionModals={{
              edit: createDialogEntry('editSite', { site }),
              delete: createDialogEntry('deleteSite', { site }),
            }}
          />
        )
      }
    />
  );
}
