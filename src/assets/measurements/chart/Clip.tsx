import type { ReactNode } from 'react';

/** Half of a line, or of a dot, that lies right on the edge. */
const Bleed = 4;

interface ClipProps {
  width: number;
  height: number;
  children: ReactNode;
}

/** Cuts off what lies outside the plot. */
export function Clip({ width, height, children }: ClipProps) {
  return (
    <svg
      aria-hidden="true"
      x={-Bleed}
      y={-Bleed}
      width={width + 2 * Bleed}
      height={height + 2 * Bleed}
    >
      <g transform={`translate(${Bleed} ${Bleed})`}>{children}</g>
    </svg>
  );
}
