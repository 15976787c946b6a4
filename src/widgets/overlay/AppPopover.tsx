import { useReducer } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import { Popover, type PopoverProps } from '../../kit/index.ts';
import { BackButtonLayer } from '../dialogs/BackButtonLayer.tsx';

/** A popover that the Back button of a phone closes, instead of leaving the page below it. */
export function AppPopover({ content, ...props }: PopoverProps) {
  const isMobile = useMobileView();
  const [closings, close] = useReducer((count: number) => count + 1, 0);
  return (
    <Popover
      // A new one is closed.
      key={closings}
      {...props}
      content={
        <>
          {isMobile && <BackButtonLayer close={close} />}
          {content}
        </>
      }
    />
  );
}
