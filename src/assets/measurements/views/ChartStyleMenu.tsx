/*
 * Offers the choice between lines and dots as a dropdown in the header of a desktop chart. The
 * choice is kept as one boolean in the preferences of the app context, which is both read and
 * written here.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { AdapterButtonDropdown } from '../../../widgets/adapters/AdapterButtonDropdown.tsx';

/** Draws the total vibration of every position as a line, or as dots. */
export function ChartStyleMenu({ feature }: { feature: MeasurementFeature }) {
  const { t } = useTranslation();
  const { preferences, savePreference } = useAppContext();
  // Disables the entry of the style in use, so only a change can be picked: with true, the line
  // entry is disabled and the scatter entry can be clicked.
  const isLine = preferences.showLinePlotML;
  return (
    <AdapterButtonDropdown
      items={[
        {
          id: `${feature}-line`,
          text: t('measurement.features.chartDropdown.line'),
          disabled: isLine,
        },
        {
          id: `${feature}-scatter`,
          text: t('measurement.features.chartDropdown.scatter'),
          disabled: !isLine,
        },
      ]}
      onItemClick={({ detail }) =>
        savePreference({ showLinePlotML: detail.id === `${feature}-line` })
      }
    >
      {t('measurement.features.chartDropdown.title')}
    </AdapterButtonDropdown>
  );
}
