/*
 * Shows one feature of a position on a phone: the heading row, then a container with the chart and
 * the note about muted alerts. It reads the same feature settings and range as the desktop variant
 * but uses the mobile titles, and it leaves the explanation and style menu to ChartHeaderMobile.
 */
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { AppContainer } from '../../../widgets/containers/AppContainer.tsx';
import { MeasurementChart } from '../chart/MeasurementChart.tsx';
import type { MeasurementData } from '../loading/measurement-data.ts';
import { useMeasurementsRange } from '../ranges/ranges.ts';
import { ChartHeaderMobile } from './ChartHeaderMobile.tsx';
import { getOfflineStart, type MeasurementTabProps } from './measurement-tab.ts';
import { PositionNoteMobile } from './PositionNote.tsx';

interface FeatureChartMobileProps
  extends Pick<MeasurementTabProps, 'position' | 'sensor' | 'assetClass' | 'retryClicked'> {
  /**
   * The rawData of the tab, passed on under the name that MeasurementChart and getOfflineStart use
   * for it.
   */
  data: MeasurementData;
  feature: MeasurementFeature;
}

export function FeatureChartMobile({
  data,
  feature,
  position,
  sensor,
  assetClass,
  retryClicked,
}: FeatureChartMobileProps) {
  const { features } = useAppContext();
  const { measurementsRange } = useMeasurementsRange();
  // The unit goes to the header separately from the subtitle, because the header puts it in
  // parentheses itself.
  const { titleMobile, subtitleMobile, label } = features[feature];
  return (
    <>
      <ChartHeaderMobile
        title={titleMobile}
        description={subtitleMobile}
        feature={feature}
        measurementType={label.value}
      />
      <AppContainer noContentGutter>
        <MeasurementChart
          {...{ feature, data, assetClass, measurementsRange, retryClicked }}
          isoClass={position.IsoClass}
          offlineThreshold={getOfflineStart({ position, sensor, data, measurementsRange })}
        />
        <PositionNoteMobile position={position} feature={feature} />
      </AppContainer>
    </>
  );
}
