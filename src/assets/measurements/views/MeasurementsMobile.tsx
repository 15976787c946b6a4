/*
 * Lays out a measurement tab on a phone: a range bar, then one chart per feature of the selected
 * tab. Nothing but the loading state appears until it is known whether there are measurements.
 * After that Charts picks between the charts, a failure with a retry, and NoMeasurements, which
 * words its text by the state of the sensor.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../../core/domain/app-config.ts';
import { AppContainer } from '../../../widgets/containers/AppContainer.tsx';
import { ChartFailure, ChartLoading } from '../chart/ChartStatus.tsx';
import { MeasurementRangeBar } from '../ranges/MeasurementRangeBar.tsx';
import { useMeasurementsRange } from '../ranges/ranges.ts';
import { FeatureChartMobile } from './FeatureChartMobile.tsx';
import { type MeasurementTabProps, TabFeatures } from './measurement-tab.ts';
import styles from './measurements-mobile.module.css';

/** The charts of a tab below the range that they show. */
export function MeasurementsMobile(tab: MeasurementTabProps) {
  const { features } = useAppContext();
  const { measurementsRange, setMeasurementsRange } = useMeasurementsRange();
  const { rawData, firstMeasurement, initialLoad, selectedTab } = tab;
  // Returns before the range bar is rendered, unlike the desktop view, which keeps its picker
  // while loading. The hooks above must stay above this line, since React needs them called in the
  // same order on each render.
  if (initialLoad) return <ChartLoading />;
  return (
    <>
      <MeasurementRangeBar
        {...{ measurementsRange, setMeasurementsRange, firstMeasurement, features }}
        measurements={rawData.measurements}
        tabFeatures={TabFeatures[selectedTab]}
      />
      <Charts {...tab} />
    </>
  );
}

function Charts(tab: MeasurementTabProps) {
  const { position, sensor, assetClass, selectedTab, rawData: data, retryClicked } = tab;
  // Measurements in hand are enough to draw charts, even when firstMeasurement is missing. As this
  // comes before the error check, a failed reload does not take away charts that already have
  // data.
  if (tab.firstMeasurement || data.measurements.length > 0) {
    return TabFeatures[selectedTab].map((feature) => (
      <FeatureChartMobile
        key={feature}
        {...{ data, feature, position, sensor, assetClass, retryClicked }}
      />
    ));
  }
  if (data.errorLoading) return <ChartFailure retryClicked={retryClicked} />;
  return <NoMeasurements sensor={sensor} />;
}

/** A new sensor takes its time; a position without one has nothing to show. */
function NoMeasurements({ sensor }: Pick<MeasurementTabProps, 'sensor'>) {
  const { t } = useTranslation();
  // The status is a string, so it is compared with 'true'. A sensor with no Properties counts as
  // starting too; no sensor, or a commissioned one, gets the text about no sensor being connected.
  const isStarting = sensor && sensor.Properties?.commissionStatus !== 'true';
  return (
    <AppContainer title={t('measurement.name', { count: PluralTitleCount })}>
      <div className={styles.empty}>
        <b>{t(isStarting ? 'measurement.no_measurements_mobile' : 'sensor.no_sensor_connected')}</b>
        <div>
          {t(
            isStarting
              ? 'measurement.no_measurements_description_mobile'
              : 'sensor.no_sensor_connected_details',
          )}
        </div>
      </div>
    </AppContainer>
  );
}
