/*
 * Shows the form for a new location with its confirm button disabled for good, so nothing that is
 * typed here is sent. Whether a parent is given decides on the fields: without one, a choice of
 * the level appears as well. The name is the one value that can be edited, and it lives in local
 * state until the dialog is unmounted.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { Location } from '../../core/domain/locations.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { SpaceBetween } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';

/**
 * Both are optional, so the dialog can also be rendered when nothing is selected and nobody waits
 * for its closing.
 */
interface AddLocationModalProps {
  parentLocation?: Location;
  onDismiss?: () => void;
}

/** Shows what a location is made of. The service has no operation to add one yet. */
export function AddLocationModal({ parentLocation, onDismiss = () => {} }: AddLocationModalProps) {
  const { t } = useTranslation();
  const { helpLinks } = useAppContext().brandConfig;
  // Feeds the input alone; no handler for confirming is passed to the dialog.
  const [name, setName] = useState('');
  // In JSX a bare confirmDisabled means true, so no input enables the button. Both selects are
  // disabled with nothing selected, and the one for the location is shown with or without a
  // parent. The wrapper around onDismiss keeps the dialog's arguments from the caller.
  return (
    <ConfirmModal
      data-cy="location-edit"
      header={t('hierarchy.modals.add.title')}
      cancelText={t('common.cancel')}
      confirmText={t('common.update')}
      confirmDisabled
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        {!parentLocation && (
          <AppFormField
            label={t('hierarchy.modals.add.level')}
            description={
              <RichTranslation
                i18nKey="hierarchy.modals.add.level_description"
                components={{
                  ExternalLink: <ExternalLink href={t(helpLinks.documentationHomeTrl)} wordWrap />,
                }}
              />
            }
          >
            <ResponsiveSelect selectedOption={null} disabled />
          </AppFormField>
        )}
        <AppFormField
          label={t('hierarchy.modals.add.location')}
          description={t('hierarchy.modals.add.location_description')}
        >
          <ResponsiveSelect selectedOption={null} disabled />
        </AppFormField>
        <AppFormField
          label={t('hierarchy.modals.add.site')}
          description={t('hierarchy.modals.add.site_description')}
        >
          <AppInput
            data-cy="name-edit-input"
            autoFocus
            autoComplete={false}
            value={name}
            onChange={({ detail }) => setName(detail.value)}
          />
        </AppFormField>
      </SpaceBetween>
    </ConfirmModal>
  );
}
