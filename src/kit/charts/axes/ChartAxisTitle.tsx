import { BoxCore } from '../../foundation/box/BoxCore.tsx';

interface ChartAxisTitleProps {
  title: string | undefined;
  position: 'left' | 'bottom';
}

/** It is seen only: the axis itself bears the title as its label. */
export function ChartAxisTitle({ title, position }: ChartAxisTitleProps) {
  if (!title) return null;
  const isLeft = position === 'left';
  return (
    <BoxCore
      fontWeight="bold"
      textAlign={isLeft ? 'left' : 'center'}
      margin={{ bottom: isLeft ? 'l' : 'n' }}
    >
      <span aria-hidden="true">{title}</span>
    </BoxCore>
  );
}
