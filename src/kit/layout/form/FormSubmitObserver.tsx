/*
 * Puts an observer for button clicks around FormCore and passes the attributes of the funnel and
 * its step down to it. These are spread last, so they win over props of the same name.
 */
import { useMemo } from 'react';
import { useFunnelState, useFunnelStepState } from '../../foundation/analytics/funnel-contexts.ts';
import { ButtonClickObserverContext } from '../../foundation/base/button-click-observer.ts';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import type { FormProps } from './Form.tsx';
import { FormCore } from './FormCore.tsx';

/** Takes a click on any primary button inside for an attempt to submit the form. */
export function FormSubmitObserver(props: FormProps & InternalProps) {
  const { funnelProps, funnelNextOrSubmitAttempt, funnelSubmit } = useFunnelState();
  const { funnelStepProps } = useFunnelStepState();
  const onClick = useLatestCallback(({ variant }: { variant: string }) => {
    // Buttons of other variants inside the form come through here too and must not count.
    if (variant !== 'primary') return;
    funnelNextOrSubmitAttempt();
    funnelSubmit();
  });
  // Keeps the same object while onClick is the same, so a render of the form doesn't by itself
  // make the context's consumers render.
  const observer = useMemo(() => ({ onClick }), [onClick]);
  return (
    <ButtonClickObserverContext value={observer}>
      <FormCore {...props} {...funnelProps} {...funnelStepProps} />
    </ButtonClickObserverContext>
  );
}
