import type { ComponentProps } from 'react';

const groupRole = { role: 'group' };

/** A part of a drawing that readers may name. */
export function SvgGroup(props: ComponentProps<'g'>) {
  return <g {...groupRole} {...props} />;
}
