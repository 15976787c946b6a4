import { resolveCssVarFallback } from '../../foundation/base/elements.ts';

const color = (name: string, fallback: string) => `var(--qorui-color-charts-${name}, ${fallback})`;

/** The theme's colours, each with what a browser without custom properties shows instead. */
const ChartCategoricalPalette = [
  '#688ae8',
  '#c33d69',
  '#2ea597',
  '#8456ce',
  '#e07941',
  '#3759ce',
  '#962249',
  '#096f64',
  '#6237a7',
  '#a84401',
  '#273ea5',
  '#780d35',
  '#03524a',
  '#4a238b',
  '#7e3103',
  '#1b2b88',
  '#ce567c',
  '#003e38',
  '#9469d6',
  '#602400',
  '#4066df',
  '#a32952',
  '#0d7d70',
  '#6b40b2',
  '#bc4d01',
  '#2c46b1',
  '#81143b',
  '#045b52',
  '#512994',
  '#8a3603',
  '#1f3191',
  '#da7596',
  '#01443e',
  '#a783e1',
  '#692801',
  '#5978e3',
  '#b1325c',
  '#1c8e81',
  '#7749bf',
  '#cc5f21',
  '#314fbf',
  '#8b1b42',
  '#06645a',
  '#59309d',
  '#983c02',
  '#23379b',
  '#6f062f',
  '#014b44',
  '#431d84',
  '#732c02',
].map((fallback, index) => color(`palette-categorical-${index + 1}`, fallback));

const ChartThresholdColor = color('threshold-neutral', '#687078');

/**
 * A colour for each series. Give it all series of a chart, not only those that show: then none
 * changes its colour when another one is hidden.
 */
export function assignSeriesColors<Series>(
  series: readonly Series[],
  isThreshold: (series: Series) => boolean = () => false,
  customColor: (series: Series) => string | undefined = () => undefined,
): string[] {
  let taken = 0;
  return series.map((it) => {
    const own = customColor(it) || (isThreshold(it) ? ChartThresholdColor : undefined);
    const fromPalette = () => ChartCategoricalPalette[taken++ % ChartCategoricalPalette.length];
    return resolveCssVarFallback(own ?? fromPalette() ?? ChartThresholdColor);
  });
}
