import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';

export function SiteListItem({ site }: { site: Location }) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'SITE');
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
