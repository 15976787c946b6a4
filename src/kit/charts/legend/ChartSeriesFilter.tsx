/*
 * Offers the series as options of a multiselect and reports the choice as the owner's own records.
 * Options carry a string value for the multiselect and the record beside it, so a choice travels
 * from record to option and back. The component holds no selection itself: what is ticked follows
 * from `selectedSeries`.
 */
import { memo, useMemo } from 'react';
import { listSiblingKeys } from '../../foundation/base/ids.ts';
import type { BaseComponentProps } from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { FormFieldCore } from '../../inputs/form-field/FormFieldCore.tsx';
import { MultiselectCore } from '../../inputs/multiselect/MultiselectCore.tsx';
import { ChartSeriesMarker } from './ChartSeriesMarker.tsx';
import type { ChartSeriesItem } from './chart-series-item.ts';

export interface ChartFilterStrings {
  filterLabel?: string;
  filterPlaceholder?: string;
  filterSelectedAriaLabel?: string;
}

interface ChartSeriesFilterProps<Datum> extends BaseComponentProps {
  series: readonly ChartSeriesItem<Datum>[];
  selectedSeries: readonly Datum[];
  i18nStrings?: ChartFilterStrings;
  onChange: (selectedSeries: Datum[]) => void;
}

/** Chooses the series to show. */
export const ChartSeriesFilter = memo(function ChartSeriesFilter<Datum>({
  series,
  selectedSeries,
  i18nStrings,
  onChange,
  ...props
}: ChartSeriesFilterProps<Datum>) {
  const strings = useComponentStrings('[charts]');
  const options = useMemo(() => {
    // Keys are made from the whole list of labels, because options are told apart by their value
    // and two series may share a label.
    const keys = listSiblingKeys(series.map(({ label }) => label));
    return series.map(({ label, color, type, datum }, index) => ({
      label,
      value: keys[index],
      datum,
      __customIcon: <ChartSeriesMarker color={color} type={type} />,
    }));
  }, [series]);
  // Ticked options are found by identity, so an equal copy of a record counts as not selected.
  return (
    <FormFieldCore
      {...props}
      label={strings('i18nStrings.filterLabel', i18nStrings?.filterLabel)}
      stretch
    >
      <MultiselectCore
        options={options}
        selectedOptions={options.filter((it) => selectedSeries.includes(it.datum))}
        hideTokens
        placeholder={strings('i18nStrings.filterPlaceholder', i18nStrings?.filterPlaceholder)}
        selectedAriaLabel={i18nStrings?.filterSelectedAriaLabel}
        onChange={({ detail }) => {
          const chosen = new Set(detail.selectedOptions.map((it) => it.value));
          // Going through the options, not the choice, keeps the order of the series: ticking the
          // first one last still reports it first.
          onChange(options.filter((it) => chosen.has(it.value)).map((it) => it.datum));
        }}
      />
    </FormFieldCore>
  );
}) as <Datum>(props: ChartSeriesFilterProps<Datum>) => React.ReactNode;
