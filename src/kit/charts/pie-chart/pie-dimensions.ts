import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';

export type PieSize = 'small' | 'medium' | 'large';

/** In px. */
export interface PieDimensions {
  size: PieSize;
  innerRadius: number;
  outerRadius: number;
  /** From the circle to the labels. */
  innerLabelPadding: number;
  padding: number;
  /** Above and below, where there are labels. */
  paddingLabels: number;
  cornerRadius?: number;
}

const named: Record<PieSize, Omit<PieDimensions, 'size'>> = {
  small: { innerRadius: 33, outerRadius: 50, innerLabelPadding: 8, padding: 8, paddingLabels: 44 },
  medium: {
    innerRadius: 66,
    outerRadius: 100,
    innerLabelPadding: 12,
    padding: 12,
    paddingLabels: 44,
  },
  large: {
    innerRadius: 93,
    outerRadius: 140,
    innerLabelPadding: 12,
    padding: 12,
    paddingLabels: 44,
  },
};

/** The hole's share of a donut of any other size. */
const HoleShare = 0.66;

/** Those of a named size, or of the largest pie that fits into a square of so many px. */
export function getPieDimensions(size: PieSize | number, hasLabels: boolean): PieDimensions {
  const cornerRadius = isVisualRefreshTheme() ? 2 : undefined;
  if (typeof size === 'string') return { size, ...named[size], cornerRadius };
  const heightOf = (name: PieSize) => pieHeight({ size: name, ...named[name] }, hasLabels);
  const name = (['large', 'medium'] as const).find((it) => heightOf(it) <= size) ?? 'small';
  const outerRadius = Math.max(0, named[name].outerRadius + (size - heightOf(name)) / 2);
  return {
    ...named[name],
    size: name,
    outerRadius,
    innerRadius: outerRadius * HoleShare,
    cornerRadius,
  };
}

export const pieHeight = (
  { outerRadius, padding, paddingLabels }: PieDimensions,
  hasLabels: boolean,
) => 2 * (outerRadius + padding + (hasLabels ? paddingLabels : 0));
