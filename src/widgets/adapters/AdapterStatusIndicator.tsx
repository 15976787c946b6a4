import type { ReactNode } from 'react';
import { StatusIndicator, type StatusIndicatorProps } from '../../kit/index.ts';

interface AdapterStatusIndicatorProps {
  type?: StatusIndicatorProps['type'];
  /** An empty line that sets it off from the text around it. */
  addLineBreak?: 'none' | 'before' | 'after';
  'data-cy'?: string;
  children?: ReactNode;
}

/** A state in one line: an icon and its text. */
export function AdapterStatusIndicator({
  type,
  addLineBreak = 'none',
  'data-cy': dataCy,
  children,
}: AdapterStatusIndicatorProps) {
  const emptyLine = (
    <>
      <br />
      <br />
    </>
  );
  return (
    <>
      {addLineBreak === 'before' && emptyLine}
      <StatusIndicator type={type} data-cy={dataCy}>
        {children}
      </StatusIndicator>
      {addLineBreak === 'after' && emptyLine}
    </>
  );
}
