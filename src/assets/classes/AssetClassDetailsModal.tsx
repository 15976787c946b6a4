/*
 * Shows one class in a large modal, with its thresholds and description. The outer component
 * decides whether there is anything to show, and the inner one runs the hooks that need a class.
 * The positions follow only if useCanManageClasses agrees and the class is not an ISO one.
 */
import { useTranslation } from 'react-i18next';
import {
  getAssetClassName,
  isIsoAssetClass,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { ColumnLayout, SpaceBetween } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { ClassPositions } from './ClassPositions.tsx';
import { LabelledValue } from './LabelledValue.tsx';
import { useCanManageClasses } from './use-can-manage-classes.ts';
import { useClassThresholds } from './use-class-thresholds.ts';

interface AssetClassDetailsModalProps {
  assetClass: ListedAssetClass;
  onDismiss: () => void;
}

/** All that is known of a class. Phones have a view of their own for it. */
export function AssetClassDetailsModal({
  assetClass,
  onDismiss = () => {},
}: Partial<AssetClassDetailsModalProps>) {
  // Asked before the check for a class, since hooks must run in the same order at every render.
  const isMobile = useMobileView();
  // Without a class this gives undefined, on mobile false, and React draws nothing for either.
  return assetClass && !isMobile && <Details assetClass={assetClass} onDismiss={onDismiss} />;
}

/**
 * Relies on the check above: the class is never missing here, so useClassThresholds can be called
 * without a condition.
 */
function Details({ assetClass, onDismiss }: AssetClassDetailsModalProps) {
  const { t } = useTranslation();
  const canManage = useCanManageClasses();
  const { warning, alarm, unit } = useClassThresholds(assetClass);
  return (
    <ConfirmModal
      noFooter
      size="large"
      data-cy="asset-class-details-modal"
      header={t('asset_class.details', { assetClass: getAssetClassName(assetClass) })}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <ColumnLayout columns={2}>
          <LabelledValue label={t('asset_class.min_warning_title')}>
            {warning} {unit}
          </LabelledValue>
          <LabelledValue label={t('asset_class.min_alarm_title')}>
            {alarm} {unit}
          </LabelledValue>
          <LabelledValue label={t('common.description')}>
            {assetClass.AssetClassDescription}
          </LabelledValue>
        </ColumnLayout>
        {canManage && !isIsoAssetClass(assetClass) && <ClassPositions assetClass={assetClass} />}
      </SpaceBetween>
    </ConfirmModal>
  );
}
