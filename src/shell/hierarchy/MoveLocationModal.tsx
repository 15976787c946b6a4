/*
 * Explains what moving a location entails, in a dialog whose confirm button and picker are both
 * disabled, so that all the user can do is dismiss it. The display name of the location goes into
 * the title and the subtitle, and without a location nothing is rendered.
 */
import { useTranslation } from 'react-i18next';
import type { Location } from '../../core/domain/locations.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';

interface MoveLocationModalProps {
  location?: Location;
  /**
   * Falls back to an empty function, so the dialog can be dismissed even when the parent passes no
   * handler.
   */
  onDismiss?: () => void;
}

/** Shows what a move means. The service has no operation for it yet. */
export function MoveLocationModal({ location, onDismiss = () => {} }: MoveLocationModalProps) {
  const { t } = useTranslation();
  // Stands after the hook, because React needs the same hooks in the same order on each render,
  // with or without a location.
  if (!location) return null;
  const name = location.DisplayName;
  return (
    <ConfirmModal
      data-cy="location-move"
      header={t('hierarchy.modals.move.title', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.move')}
      confirmDisabled
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <RichTranslation
          i18nKey="hierarchy.modals.move.subtitle"
          values={{ name }}
          components={{ b: <b /> }}
        />
        <Alert statusIconAriaLabel={t('common.info')}>{t('hierarchy.modals.move.note')}</Alert>
        <AppFormField
          label={t('hierarchy.modals.move.new_location')}
          description={t('hierarchy.modals.move.new_location_subtitle')}
        >
          <ResponsiveSelect selectedOption={null} disabled />
        </AppFormField>
      </SpaceBetween>
    </ConfirmModal>
  );
}
