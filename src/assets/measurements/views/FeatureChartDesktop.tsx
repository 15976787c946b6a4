/*
 * Shows one feature of a position on a desktop: a container with a header, the chart and the note
 * about muted alerts. Texts and unit come from the app context by feature, the time range from
 * useMeasurementsRange, and the measurements from the props. From these getOfflineStart derives
 * when the chart should begin to show the position as offline. The description is plain text
 * except for isoRmsVelocity, where IsoDescription builds a sentence with a popover in it.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { Container, Header, Popover } from '../../../kit/index.ts';
import { MeasurementChart } from '../chart/MeasurementChart.tsx';
import { useMeasurementsRange } from '../ranges/ranges.ts';
import { ChartStyleMenu } from './ChartStyleMenu.tsx';
import styles from './feature-chart-desktop.module.css';
import { getOfflineStart, type MeasurementTabProps } from './measurement-tab.ts';
import { PositionNoteDesktop } from './PositionNote.tsx';

interface FeatureChartDesktopProps
  extends Pick<
    MeasurementTabProps,
    'position' | 'sensor' | 'assetClass' | 'rawData' | 'retryClicked'
  > {
  feature: MeasurementFeature;
}

export function FeatureChartDesktop({
  feature,
  position,
  sensor,
  assetClass,
  rawData: data,
  retryClicked,
}: FeatureChartDesktopProps) {
  const { features } = useAppContext();
  const { measurementsRange } = useMeasurementsRange();
  // Without subtitleMobile the counter would start with a space, hence the default and the trim
  // below: '' and a unit of 'mm/s' give '(mm/s)'.
  const { title, subtitle, subtitleMobile = '', label } = features[feature];
  return (
    <Container
      header={
        <Header
          className={styles.header}
          variant="h2"
          counter={`${subtitleMobile} (${label.value})`.trim()}
          description={feature === 'isoRmsVelocity' ? <IsoDescription /> : subtitle}
          actions={feature === 'rmsVelocity' && <ChartStyleMenu feature={feature} />}
        >
          {title}
        </Header>
      }
    >
      <MeasurementChart
        {...{ feature, data, assetClass, measurementsRange, retryClicked }}
        isoClass={position.IsoClass}
        offlineThreshold={getOfflineStart({ position, sensor, data, measurementsRange })}
      />
      <PositionNoteDesktop position={position} feature={feature} />
    </Container>
  );
}

/** The standard explains itself where it is named, or else behind the text. */
function IsoDescription(): ReactNode {
  const { t } = useTranslation();
  const standard = t('measurement.features.iso20816');
  // Cuts the sentence at each mention of the standard. 'selon l’ISO 20816 pour' gives before =
  // 'selon l’' and after = [' pour']; the article 'l’' is then taken off before and printed next
  // to the popover.
  const [before = '', ...after] = t('measurement.features.isoRmsVelocityDescription').split(
    standard,
  );
  // In French it stays on the line of its article: "l’ISO 20816".
  const article = before.match(/\S+’$/)?.[0] ?? '';
  // If a translation does not name the standard, after is empty and before holds the whole text,
  // so a space and the standard follow at the end. Further mentions are put back as plain text by
  // the join; only the first one opens the popover.
  return (
    <>
      {before.slice(0, before.length - article.length)}
      {after.length === 0 && ' '}
      <span className={styles.standard}>
        {article}
        <Popover
          position="bottom"
          size="medium"
          content={t('measurement.features.iso20816Description')}
          dismissAriaLabel={t('common.close')}
        >
          {standard}
        </Popover>
      </span>
      {after.join(standard)}
    </>
  );
}
