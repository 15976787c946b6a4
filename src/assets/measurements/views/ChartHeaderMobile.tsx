/*
 * Renders the heading row above a measurement chart on a phone: title, description with unit, an
 * explanation popover and, for rmsVelocity alone, a menu for the drawing style. ChartHeaderMobile
 * decides from the feature where the info button goes, and InfoButton looks up its text in
 * ExplanationKeys. The style menu takes no props: it writes the choice to the app context as a
 * preference, so the choice is not tied to one chart.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { Icon } from '../../../kit/index.ts';
import { UnstyledInlineButton } from '../../../widgets/buttons/UnstyledButton.tsx';
import { ActionsMenu } from '../../../widgets/hash-dialogs/ActionsMenu.tsx';
import { AppPopover } from '../../../widgets/overlay/AppPopover.tsx';
import styles from './chart-header-mobile.module.css';

/**
 * A feature may be left out here, and InfoButton then renders nothing for it. The values are
 * translation keys rather than texts, so they are resolved in the current language at render time.
 */
const ExplanationKeys: Partial<Record<MeasurementFeature, TranslationKey>> = {
  rmsVelocity: 'measurement.features.mlVibrationDescription',
  isoRmsVelocity: 'measurement.features.isoRmsVelocityDescription',
  temperature: 'measurement.features.temperatureDescription',
};

interface ChartHeaderMobileProps {
  title: string;
  description?: string;
  feature: MeasurementFeature;
  /** The unit. */
  measurementType: string;
}

/** Says what the chart below it shows. */
export function ChartHeaderMobile({
  title,
  description,
  feature,
  measurementType,
}: ChartHeaderMobileProps) {
  // Of the features, this one alone has two ways of being drawn. Its style menu takes the last
  // place in the row, so the info button moves up beside the title; for other features the info
  // button takes that last place itself.
  const isStyled = feature === 'rmsVelocity';
  return (
    <div className={styles.header}>
      <div className={clsx(styles.texts, isStyled && styles.lines)}>
        <span className={styles.line}>
          <h2 className={styles.title}>{title}</h2>
          {isStyled && <InfoButton feature={feature} />}
        </span>
        <span className={styles.unit}>{`${description ?? ''} (${measurementType})`}</span>
      </div>
      {isStyled ? <ChartStyleSheet /> : <InfoButton feature={feature} />}
    </div>
  );
}

function InfoButton({ feature }: { feature: MeasurementFeature }) {
  const { t } = useTranslation();
  // Undefined for a feature without an entry, which makes the whole result below undefined, so no
  // popover without content appears.
  const explanation = ExplanationKeys[feature];
  return (
    explanation && (
      <AppPopover
        position="bottom"
        size="small"
        triggerType="custom"
        content={t(explanation)}
        dismissAriaLabel={t('common.close')}
      >
        <UnstyledInlineButton className={styles.info} aria-label={t('common.info')}>
          <Icon name="status-info" />
        </UnstyledInlineButton>
      </AppPopover>
    )
  );
}

/** Draws the total vibration of every position as a line, or as dots. */
function ChartStyleSheet() {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  return (
    <ActionsMenu
      id="chart-style"
      ariaLabel={t('measurement.features.chartDropdown.title')}
      iconName="settings"
      options={[
        { value: 'line', label: t('measurement.features.chartDropdown.line') },
        { value: 'scatter', label: t('measurement.features.chartDropdown.scatter') },
      ]}
      onClickActions={{
        // The keys must match the option values above. Both actions write the same boolean that
        // ChartStyleMenu reads on a desktop.
        line: () => savePreference({ showLinePlotML: true }),
        scatter: () => savePreference({ showLinePlotML: false }),
      }}
    />
  );
}
