import { useRef } from 'react';
import { useFunnelSubStepEvents } from '../../foundation/analytics/funnel-scopes.tsx';
import { ContainerCore, type ContainerCoreProps } from './ContainerCore.tsx';
import { useInModalContext } from './in-modal.ts';

/** A container that counts as a section of the form around it, unless it stands in a dialog. */
export function FunnelAwareContainer(
  props: Omit<ContainerCoreProps, '__funnelSubStepProps' | '__subStepRef'>,
) {
  const { subStepRef, funnelSubStepProps } = useFunnelSubStepEvents();
  const { isInModal } = useInModalContext();
  const noSection = useRef<HTMLDivElement>(null);
  return (
    <ContainerCore
      {...props}
      __subStepRef={isInModal ? noSection : subStepRef}
      __funnelSubStepProps={isInModal ? {} : funnelSubStepProps}
    />
  );
}
