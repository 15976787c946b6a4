/*
 * Asks for a typed word before a location is deleted. The word comes from the translations and is
 * compared with the input on each render, and together with the write permission it decides
 * whether the delete button is enabled. The request is prepared from the project and the location
 * and handed to a shared hook, which supplies the loading flag and the confirm handler. While it
 * loads, the input is locked.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { Location } from '../../core/domain/locations.ts';
import { requestDeleteLocation } from '../../core/service/locations.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';

interface DeleteLocationModalProps {
  /**
   * Missing when nothing is selected, and also once the deleted location has left the store; the
   * dialog then renders nothing.
   */
  location?: Location;
  onDismiss?: () => void;
}

/** Deletes a location with all that is in it, once the user has typed the word for it. */
export function DeleteLocationModal({ location, onDismiss = () => {} }: DeleteLocationModalProps) {
  const { t } = useTranslation();
  const { helpLinks } = useAppContext().brandConfig;
  const isWriteDisabled = useWriteDisabled('SITE');
  // The fallback keeps the id a string when the store holds no project name.
  const ProjectId = useStoreSelector(({ userConfig }) => userConfig.projectName) ?? '';
  const [typed, setTyped] = useState('');
  // The same translated word is the placeholder, part of the label and the value to compare with,
  // so the three agree in whatever language is shown.
  const word = t('hierarchy.modals.delete.confirm_placeholder');
  const name = location?.DisplayName;
  // Hooks must run in the same order on each render, so this one stands before the early return
  // and has to cope with a missing location: the request is then undefined.
  const { loading, onConfirm } = useConfirmRequest({
    request: location && requestDeleteLocation({ ProjectId, Id: location.Id }),
    successPhrase: 'hierarchy.modals.delete.success',
    successArgs: { location: name },
    onDismiss,
  });
  // Once deleted it is gone before the dialog closes.
  if (!location) return null;
  // Case is ignored, but blanks count: if the word is "delete", then "DELETE" enables the button
  // and "delete " with a blank at its end does not. A missing write permission disables it
  // whatever is typed.
  return (
    <ConfirmModal
      data-cy="location-delete"
      header={t('hierarchy.modals.delete.title', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={isWriteDisabled || typed.toLowerCase() !== word.toLowerCase()}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <RichTranslation
          i18nKey="hierarchy.modals.delete.subtitle"
          values={{ name }}
          components={{ b: <b /> }}
        />
        <Alert type="warning" statusIconAriaLabel={t('common.info')}>
          <RichTranslation
            i18nKey="hierarchy.modals.delete.note"
            components={{
              ExternalLink: <ExternalLink href={t(helpLinks.documentationHomeTrl)} />,
            }}
          />
        </Alert>
        <AppFormField label={t('hierarchy.modals.delete.confirm_text', { word })}>
          <AppInput
            data-cy="delete-confirm-input"
            autoFocus
            autoComplete={false}
            placeholder={word}
            value={typed}
            disabled={loading}
            onChange={({ detail }) => setTyped(detail.value)}
          />
        </AppFormField>
      </SpaceBetween>
    </ConfirmModal>
  );
}
