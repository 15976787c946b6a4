/*
 * Wraps the header and the content of a section in their outer element. The box variants go into
 * the funnel-aware container inside a funnel sub-step, the others into a bare div. It keeps no
 * state: the caller hands over the finished header and whether the section is open.
 */
import type { ReactNode } from 'react';
import { FunnelSubStepScope } from '../../foundation/analytics/funnel-scopes.tsx';
import type { BaseComponentProps, InternalProps } from '../../foundation/base/public-component.ts';
import { FunnelAwareContainer } from '../container/FunnelAwareContainer.tsx';
import type { ExpandableSectionProps } from './ExpandableSection.tsx';

interface ExpandableSectionContainerProps extends BaseComponentProps, InternalProps {
  variant: ExpandableSectionProps['variant'];
  expanded: boolean;
  disableContentPaddings: boolean | undefined;
  header: ReactNode;
  children: ReactNode;
}

/** The section's box, or a plain block for the variants without one. */
export function ExpandableSectionContainer({
  __internalRootRef,
  variant,
  expanded,
  disableContentPaddings,
  header,
  children,
  ...rootAttributes
}: ExpandableSectionContainerProps) {
  // A missing variant ends here too, without a box. The children are rendered whether open or not,
  // so hiding them is left to the classes they bring along.
  if (variant !== 'container' && variant !== 'stacked') {
    return (
      <div {...rootAttributes} ref={__internalRootRef}>
        {header}
        {children}
      </div>
    );
  }
  // A closed box drops its content paddings whatever the owner asked for, as they would take up
  // room around nothing. The children are still passed on while hidden, so they stay mounted.
  return (
    <FunnelSubStepScope>
      <FunnelAwareContainer
        {...rootAttributes}
        __internalRootRef={__internalRootRef}
        variant={variant === 'stacked' ? 'stacked' : 'default'}
        header={header}
        disableHeaderPaddings
        disableContentPaddings={disableContentPaddings || !expanded}
        __hiddenContent={!expanded}
      >
        {children}
      </FunnelAwareContainer>
    </FunnelSubStepScope>
  );
}
