/*
 * Takes a site through a check and then a confirmation before it is deleted. CheckedDeletion waits
 * for useCanDeleteSite and shows nothing, a refusal or one of two confirmations: on a phone a
 * plain question is enough, elsewhere a word must be typed. Both confirmations build the same
 * delete request and hand it to useConfirmRequest with their own success message.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { toLegacySite } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { requestDeleteSite } from '../../core/service/sites.ts';
import { useCurrentLocation, useMobileView } from '../../core/store/hooks.ts';
import { LabeledField } from '../../widgets/containers/LabeledField.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import styles from './delete-site-modal.module.css';
import { useCanDeleteSite } from './use-can-delete-site.ts';

interface DeleteSiteModalProps {
  site: Location;
  onDismiss: () => void;
}

/** Deletes a site on which nothing is left, or says that there still is something. */
export function DeleteSiteModal({ site, onDismiss }: Partial<DeleteSiteModalProps>) {
  const currentLocation = useCurrentLocation();
  if (!site || !currentLocation) return null;
  // The key remounts everything below for another site, so neither the state of the check nor a
  // typed word is carried over.
  return <CheckedDeletion key={site.Id} site={site} onDismiss={onDismiss ?? (() => {})} />;
}

function CheckedDeletion({ site, onDismiss }: DeleteSiteModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const canDelete = useCanDeleteSite(toLegacySite(site), onDismiss);
  // The answer has three states: undefined shows nothing, false the refusal, true a confirmation.
  // The test for undefined has to come first, as !canDelete would take it for a refusal.
  if (canDelete === undefined) return null;
  if (!canDelete) {
    return (
      <ConfirmModal
        noFooter
        header={t('site.cannot_delete_header', { name: site.DisplayName })}
        onDismiss={() => onDismiss()}
      >
        {t('site.cannot_delete_description')}
      </ConfirmModal>
    );
  }
  // Both are components of the module, so the choice is stable between renders. Crossing to the
  // other layout mounts the other one and drops what was typed.
  const Confirmation = isMobile ? DeleteSiteModalMobile : DeleteSiteModalDesktop;
  return <Confirmation site={site} onDismiss={onDismiss} />;
}

function DeleteSiteModalMobile({ site, onDismiss }: DeleteSiteModalProps) {
  const { t } = useTranslation();
  // The button's only condition here; it holds also while the device is offline.
  const isWriteDisabled = useWriteDisabled('SITE');
  const name = site.DisplayName;
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteSite(toLegacySite(site)),
    successPhrase: 'site.deleted',
    successArgs: { name },
    onDismiss,
  });
  return (
    <ConfirmModal
      header={t('common.delete_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={isWriteDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('site.delete_modal_body', { name })}
    </ConfirmModal>
  );
}

/** Asks for a word first. */
function DeleteSiteModalDesktop({ site, onDismiss }: DeleteSiteModalProps) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'SITE');
  const [typed, setTyped] = useState('');
  // The translated word serves as placeholder and as the thing to type, so the two agree in each
  // language.
  const word = t('site.delete.placeholder.name');
  const siteName = site.DisplayName;
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteSite(toLegacySite(site)),
    successPhrase: 'site.delete.success',
    successArgs: { siteName },
    onDismiss,
  });
  // Nothing is trimmed or folded before the comparison: where the word is delete, typing Delete,
  // adding a space or an accent keeps the button disabled. Unlike ===, localeCompare accepts an
  // accented letter in either of its Unicode forms.
  return (
    <ConfirmModal
      header={t('site.delete.header', { siteName })}
      cancelText={t('common.cancel')}
      confirmText={t('site.delete.confirm')}
      confirmDisabled={!canWrite || typed.localeCompare(word) !== 0}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <LabeledField label={t('site.delete.label.name')}>
        <AppInput
          className={styles.word}
          data-cy="site-delete-confirmation-input"
          autoFocus
          autoComplete={false}
          placeholder={word}
          value={typed}
          disabled={loading}
          onChange={({ detail }) => setTyped(detail.value)}
        />
      </LabeledField>
    </ConfirmModal>
  );
}
