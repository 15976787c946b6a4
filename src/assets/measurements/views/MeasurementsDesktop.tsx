/*
 * Lays out a measurement tab on a desktop: the range picker with a download button on top, and
 * below it one chart per feature of the selected tab. The range comes from useMeasurementsRange,
 * which the charts call as well, so it is not handed down to them. Where no first measurement is
 * known, Charts shows a failure, a loading state or a text instead.
 */
import { useTranslation } from 'react-i18next';
import type { AssetItem } from '../../../core/domain/assets.ts';
import { downloadMeasurementsModalDefinition } from '../../../widgets/hash-dialogs/definitions.ts';
import { ModalButton } from '../../../widgets/hash-dialogs/ModalButton.tsx';
import { ChartFailure, ChartLoading } from '../chart/ChartStatus.tsx';
import { MeasurementRangePicker } from '../ranges/MeasurementRangePicker.tsx';
import { useMeasurementsRange } from '../ranges/ranges.ts';
import { FeatureChartDesktop } from './FeatureChartDesktop.tsx';
import { type MeasurementTabProps, TabFeatures } from './measurement-tab.ts';
import styles from './measurements-desktop.module.css';

interface MeasurementsDesktopProps extends MeasurementTabProps {
  asset: AssetItem;
}

/** The charts of a tab below the range that they show. */
export function MeasurementsDesktop({ asset, ...tab }: MeasurementsDesktopProps) {
  const { t } = useTranslation();
  const { measurementsRange, setMeasurementsRange } = useMeasurementsRange();
  // The asset has been split off from the rest because only the download dialog needs it;
  // everything else goes on to Charts unchanged.
  const { position, firstMeasurement } = tab;
  return (
    <div className={styles.tab}>
      <div className={styles.range}>
        <span id={RangeLabelId} className={styles.label}>
          {t('measurement.date_range')}
        </span>
        <MeasurementRangePicker
          {...{ measurementsRange, setMeasurementsRange, firstMeasurement }}
          ariaLabelledby={RangeLabelId}
        />
        {firstMeasurement && (
          <div className={styles.download}>
            <ModalButton
              modalDefinition={downloadMeasurementsModalDefinition}
              modalProps={{ position, asset }}
              buttonProps={{ iconName: 'download', iconAlt: t('common.download') }}
            />
          </div>
        )}
      </div>
      <Charts {...tab} />
    </div>
  );
}

/**
 * Links the visible label to the picker for screen readers. It may stand below the component
 * because it is read only at render time, after the module has been evaluated.
 */
const RangeLabelId = 'date-range-label';

function Charts(tab: MeasurementTabProps) {
  const { t } = useTranslation();
  const { firstMeasurement, initialLoad, rawData, retryClicked, selectedTab } = tab;
  // Comes before the check for errors, so that a failed load of newer data keeps the charts on
  // screen. Each of them gets retryClicked and can offer the retry itself.
  if (firstMeasurement) {
    return TabFeatures[selectedTab].map((feature) => (
      <FeatureChartDesktop key={feature} feature={feature} {...tab} />
    ));
  }
  if (rawData.errorLoading) return <ChartFailure retryClicked={retryClicked} />;
  // Reached only without an error, so a failed first load shows the retry even if initialLoad is
  // still set.
  if (initialLoad) return <ChartLoading />;
  return <p>{t('measurement.no_measurements_description')}</p>;
}
