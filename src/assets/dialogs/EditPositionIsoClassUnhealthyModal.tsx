/*
 * Renders a notice in the form of a confirm dialog whose confirm button stays disabled, so
 * dismissing is the only callback it passes on. The display name of the position goes into the
 * header, and the body is a fixed warning text.
 */
import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

interface EditPositionIsoClassUnhealthyModalProps {
  position?: PositionItem;
  onDismiss: () => void;
}

/** Says why a position keeps its class for now. */
export function EditPositionIsoClassUnhealthyModal({
  position,
  onDismiss,
}: EditPositionIsoClassUnhealthyModalProps) {
  const { t } = useTranslation();
  // The check follows the hook because React needs the same hooks on every render, with or without
  // a position.
  if (!position) return null;
  return (
    <ConfirmModal
      data-cy="edit-position-class-notice"
      header={t('position.edit_iso_class_unhealthy_modal_header', { name: position.DisplayName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.done')}
      confirmDisabled
      onDismiss={() => onDismiss()}
    >
      <AdapterStatusIndicator type="warning">
        {t('position.edit_iso_class_unhealthy_modal_body')}
      </AdapterStatusIndicator>
    </ConfirmModal>
  );
}
