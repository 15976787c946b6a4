/*
 * Asks for a name and creates a site under the project's root location. The site's id is fixed
 * when the dialog mounts, the name follows the field, and each render puts both into a request for
 * onConfirm to send. Without a root location there is no request.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess, useProjectRootLocation } from '../../core/context/access.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { randomShortId } from '../../core/platform/platform.ts';
import { requestCreateSite } from '../../core/service/sites.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';

/** Adds a site right below the top of the project. */
export function AddSiteModal({ onDismiss = () => {} }: { onDismiss?: () => void }) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'SITE');
  const rootLocation = useProjectRootLocation();
  const isFirst = useStoreSelector(
    ({ locations }) => !locations.locationChildren[rootLocation?.Id ?? '']?.length,
  );
  // The function itself is passed, so React calls it for the first render only and later renders
  // keep the id. With the id k3 under //plant the path would be /plant/k3.
  const [shortId] = useState(randomShortId);
  const [name, setName] = useState('');
  const { loading, onConfirm } = useConfirmRequest({
    request:
      rootLocation &&
      requestCreateSite({
        Site: { Path: `${toSitePath(rootLocation.Id)}/${shortId}`, DisplayName: name },
      }),
    successPhrase: isFirst ? 'site.add.success_first_site' : 'site.add.success',
    successArgs: { siteName: name },
    onDismiss,
  });

  // The request holds this render's name, as setName shows only in the next one; the field can
  // therefore be emptied right after the start.
  const add = () => {
    void onConfirm();
    if (rootLocation) setName('');
  };
  // The name is empty while the request runs, so loading has to count as valid here, or the
  // emptied field would disable the button.
  return (
    <ResponsiveModal
      header={t('site.add.header')}
      cancelText={t('common.cancel')}
      confirmText={t('common.add')}
      confirmDisabled={!canWrite || !(loading || isValidDisplayName(name))}
      confirmLoading={loading}
      onConfirm={add}
      onDismiss={() => onDismiss()}
    >
      <DisplayNameField
        data-cy="site-name-input"
        label={t('site.add.label.name')}
        description={t('site.add.description')}
        placeholder={t('site.add.placeholder.name')}
        name={name}
        setName={setName}
        disabled={loading}
      />
    </ResponsiveModal>
  );
}
