/*
 * Shows one class in a ResponsiveModal: name, description, both thresholds and, under two
 * conditions, the positions that use it. The view keeps no state and leaves closing to its caller.
 * The modal and the layer both end in onDismiss, while closeModal is only handed on to the
 * positions.
 */
import { useTranslation } from 'react-i18next';
import {
  getAssetClassName,
  isIsoAssetClass,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { useLayer } from '../../core/router/use-layer.ts';
import { SpaceBetween } from '../../kit/index.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import styles from './asset-class-details-view.module.css';
import { ClassPositions } from './ClassPositions.tsx';
import { LabelledValue } from './LabelledValue.tsx';
import { useCanManageClasses } from './use-can-manage-classes.ts';
import { useClassThresholds } from './use-class-thresholds.ts';

interface AssetClassDetailsViewProps {
  assetClass: ListedAssetClass;
  /** Closes the settings, for who goes on to a position. */
  closeModal?: () => void;
  /**
   * Closes this view alone. It has to take the view away, as nothing in here hides it.
   */
  onDismiss: () => void;
}

/** All that is known of a class, on a phone. */
export function AssetClassDetailsView({
  assetClass,
  closeModal,
  onDismiss,
}: AssetClassDetailsViewProps) {
  const { t } = useTranslation();
  const canManage = useCanManageClasses();
  // Both thresholds come with one common unit, so the two values below can be compared as they
  // stand.
  const { warning, alarm, unit } = useClassThresholds(assetClass);
  // Back would close the settings below it first.
  useLayer(onDismiss);
  // The positions need both the right to manage and a class that is not ISO. If either fails, they
  // are not mounted at all, and nothing of theirs runs.
  return (
    <ResponsiveModal
      data-cy="asset-class-details-view"
      header={t('asset_class.name')}
      cancelText={t('common.close')}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <h2 className={styles.name}>{getAssetClassName(assetClass)}</h2>
        <h3 className={styles.section}>{t('asset_class.details_title')}</h3>
        <LabelledValue label={t('common.description')}>
          {assetClass.AssetClassDescription}
        </LabelledValue>
        <LabelledValue label={t('asset_class.min_warning_title')}>
          {t('asset_class.threshold_value', { value: warning, unit })}
        </LabelledValue>
        <LabelledValue label={t('asset_class.min_alarm_title')}>
          {t('asset_class.threshold_value', { value: alarm, unit })}
        </LabelledValue>
        {canManage && !isIsoAssetClass(assetClass) && (
          <ClassPositions assetClass={assetClass} closeModal={closeModal} />
        )}
      </SpaceBetween>
    </ResponsiveModal>
  );
}
