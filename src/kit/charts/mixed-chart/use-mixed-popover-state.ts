import { useEffect, useRef, useState } from 'react';

/** The end of a pinned popover makes the pointer move over the plot: that highlights nothing. */
const DeadTime = 25;

/** "open" follows the highlight; "pinned" stays, and the highlight with it. */
export function useMixedPopoverState() {
  const [state, setState] = useState<'closed' | 'open' | 'pinned'>('closed');
  const isPopoverPinned = state === 'pinned';

  const areHandlersDisabled = useRef(true);
  useEffect(() => {
    areHandlersDisabled.current = true;
    if (isPopoverPinned) return;
    const timer = setTimeout(() => {
      areHandlersDisabled.current = false;
    }, DeadTime);
    return () => clearTimeout(timer);
  }, [isPopoverPinned]);

  return {
    isPopoverOpen: state !== 'closed',
    isPopoverPinned,
    areHandlersDisabled,
    showPopover: () => setState('open'),
    pinPopover: () => setState('pinned'),
    dismissPopover: () => setState('closed'),
  };
}
