/*
 * Renames a site through a form that starts with the present name. EditSiteModal renders nothing
 * until it has a site and keys the form by its id, since the name is copied into state only at
 * mount and would otherwise stay that of the site before. Confirming sends the whole site with the
 * new name.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toLegacySite } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { requestUpdateSite } from '../../core/service/sites.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';

interface EditSiteModalProps {
  site: Location;
  onDismiss: () => void;
}

/** Gives a site another name. */
export function EditSiteModal({ site, onDismiss }: Partial<EditSiteModalProps>) {
  return site && <RenameForm key={site.Id} site={site} onDismiss={onDismiss ?? (() => {})} />;
}

function RenameForm({ site, onDismiss }: EditSiteModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('SITE');
  const [name, setName] = useState(site.DisplayName);
  // DisplayName has to come after the spread, or the old name would win: Hall A at /plant/a is
  // sent with the same Path and the DisplayName Assembly.
  const { loading, onConfirm } = useConfirmRequest({
    request: requestUpdateSite({ Site: { ...toLegacySite(site), DisplayName: name } }),
    successPhrase: 'site.editSuccess',
    successArgs: { name },
    onDismiss,
  });
  // An unchanged name can be saved too, as only its validity is tested.
  return (
    <ResponsiveModal
      header={t('site.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValidDisplayName(name)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <DisplayNameField
        data-cy="site-name-input"
        label={t('site.site_name')}
        description={t('site.edit_description')}
        placeholder={t('site.add.placeholder.name')}
        name={name}
        setName={setName}
        disabled={loading}
      />
    </ResponsiveModal>
  );
}
