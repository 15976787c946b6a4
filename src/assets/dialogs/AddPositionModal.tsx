/*
 * Collects a name, a type and a class for a new position and creates it as a child of the given
 * asset. The exported component only fills in defaults and waits for a parent asset; PositionForm
 * does the work. The created record is converted to a position item and handed to the caller, who
 * decides what comes next and closes the dialog. Automatic refreshing is suspended through a hook
 * in the form.
 */
import { useTranslation } from 'react-i18next';
import {
  type AssetItem,
  type ComponentType,
  type PositionItem,
  toPositionItem,
} from '../../core/domain/assets.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { preventOverlayDismiss } from '../../core/platform/platform.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { SpaceBetween } from '../../kit/index.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';
import { AssetClassSelectField } from '../classes/AssetClassSelectField.tsx';
import { useCreateAssetForm } from './use-create-asset-form.ts';
import { useSuspendedAutoRefresh } from './use-suspended-auto-refresh.ts';

interface AddPositionModalProps {
  parentAsset: AssetItem;
  /** Tells what follows. */
  confirmText: string;
  /** Decides what follows; the dialog stays until then. */
  onPositionCreateSuccess: (position: PositionItem) => void;
  onDismiss: () => void;
}

/** Adds a place on an asset where a sensor measures. */
export function AddPositionModal({
  parentAsset,
  onDismiss = () => {},
  onPositionCreateSuccess = () => {},
  confirmText = '',
}: Partial<AddPositionModalProps>) {
  // Without a parent asset nothing is rendered. The hooks sit in PositionForm, so neither the form
  // state nor the suspended refresh exists until there is one.
  return (
    parentAsset && (
      <PositionForm {...{ parentAsset, confirmText, onPositionCreateSuccess, onDismiss }} />
    )
  );
}

function PositionForm({
  parentAsset,
  confirmText,
  onPositionCreateSuccess,
  onDismiss,
}: AddPositionModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('ASSET');
  useSuspendedAutoRefresh();
  // An Id that cannot be parsed leaves both paths undefined instead of throwing here.
  const { SitePath, AssetPath } = parseAssetId(parentAsset.Id) ?? {};
  // Type and class live in this form next to the name, and its assetLoading locks all three fields
  // while the request runs.
  const form = useCreateAssetForm({
    parentAssetPath: AssetPath,
    SitePath,
    // onDismiss is not called after a success: a caller that passes no onPositionCreateSuccess
    // keeps an open dialog.
    onSuccess: ({ Asset }) => onPositionCreateSuccess(toPositionItem(Asset)),
  });
  // The chain yields the first falsy value or the class id, not a boolean, so it is only used
  // negated. With a valid name and a type but no class yet, it is falsy and the confirm button
  // stays disabled.
  const isComplete =
    isValidDisplayName(form.DisplayName) && form.Type && form.assetClass.AssetClassId;
  return (
    <ResponsiveModal
      data-cy="add-position-modal"
      header={t('position.add')}
      cancelText={t('common.cancel')}
      confirmText={confirmText}
      confirmDisabled={isWriteDisabled || !isComplete}
      confirmDisabledReason={t('sensor.add_sensor_disabled_reason')}
      confirmLoading={form.assetLoading}
      onConfirm={form.onConfirm}
      onDismiss={(event) => {
        // A truthy result lets the dismissal through. On a falsy one the dialog stays open and
        // keeps what was entered.
        if (preventOverlayDismiss(event)) onDismiss();
      }}
    >
      <SpaceBetween size="l">
        {isMobile && <div>{t('position.add_modal_subheader')}</div>}
        <DisplayNameField
          label={t('position.position_name')}
          description={t('position.position_name_help')}
          placeholder={t('position.placeholder.name')}
          name={form.DisplayName}
          setName={form.setDisplayName}
          disabled={form.assetLoading}
        />
        <AppFormField
          label={t('position.position_type_form')}
          description={t('position.position_type_help')}
        >
          <ResponsiveSelect
            data-cy="position-type-select"
            placeholder={t('position.position_type_placeholder')}
            options={form.componentTypesOptions}
            selectedOption={
              form.componentTypesOptions.find(({ value }) => value === form.Type) ?? null
            }
            disabled={form.assetLoading}
            onChange={({ detail }) => form.setType(detail.selectedOption.value as ComponentType)}
          />
        </AppFormField>
        <AssetClassSelectField
          assetClass={form.assetClass}
          onChoose={form.setAssetClass}
          disabled={form.assetLoading}
        />
      </SpaceBetween>
    </ResponsiveModal>
  );
}
