import type { ReactNode } from 'react';
import { Box } from '../../kit/index.ts';

/** One thing that is known, below its name. */
export function LabelledValue({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <Box variant="qorui-key-label">{label}</Box>
      <div>{children || '-'}</div>
    </div>
  );
}
