import { type ReactNode, type RefCallback, useCallback, useEffect, useRef, useState } from 'react';
import { Transition } from 'react-transition-group';
import { isMotionReduced } from './visual-mode.ts';

export type TransitionPhase = 'enter' | 'entering' | 'entered' | 'exit' | 'exiting' | 'exited';

/** What a `TransitionGroup` sets on the children that it holds on to until they have left. */
interface GroupedProps {
  appear?: boolean;
  enter?: boolean;
  mountOnEnter?: boolean;
  unmountOnExit?: boolean;
  onEnter?: () => void;
  onEntering?: () => void;
  onEntered?: () => void;
  onExit?: () => void;
  onExiting?: () => void;
  onExited?: () => void;
}

interface PhasedTransitionProps extends GroupedProps {
  in?: boolean;
  /** The handle belongs on the element whose transition or animation ends each phase. */
  children: (phase: TransitionPhase, ref: RefCallback<HTMLElement>) => ReactNode;
  /** Without it the child leaves at once. */
  exit?: boolean;
  onStatusChange?: (phase: TransitionPhase) => void;
  /** Goes through the phases without waiting for any motion. */
  disabled?: boolean;
  /** How long, in ms, the child stays in "enter" before it moves. */
  transitionChangeDelay?: { entering?: number };
}

/** Leads a child through the phases of coming and going. */
export function PhasedTransition({
  in: isIn = false,
  children,
  exit = true,
  onStatusChange,
  disabled = false,
  transitionChangeDelay,
  ...grouped
}: PhasedTransitionProps) {
  const node = useRef<HTMLElement>(null);
  const ref = useCallback((element: HTMLElement | null) => {
    node.current = element;
  }, []);
  const [phase, setPhase] = useState<TransitionPhase>(isIn ? 'entered' : 'exited');
  const delay = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(delay.current), []);

  const change = (next: TransitionPhase) => {
    clearTimeout(delay.current);
    setPhase(next);
    onStatusChange?.(next);
  };
  const hasMotion = () => !disabled && !!node.current && !isMotionReduced(node.current);

  return (
    <Transition<HTMLElement>
      {...grouped}
      nodeRef={node}
      in={isIn}
      exit={exit}
      addEndListener={(done: () => void) => {
        if (node.current && hasMotion()) endWithMotion(node.current, done);
        else setTimeout(done, 0);
      }}
      onEnter={() => {
        change('enter');
        grouped.onEnter?.();
      }}
      onEntering={() => {
        // Makes the browser lay out "enter" first, so that there is something to move from.
        node.current?.offsetHeight;
        const wait = transitionChangeDelay?.entering;
        if (wait && hasMotion()) delay.current = setTimeout(change, wait, 'entering');
        else change('entering');
        grouped.onEntering?.();
      }}
      onEntered={() => {
        change('entered');
        grouped.onEntered?.();
      }}
      onExit={() => {
        change('exit');
        grouped.onExit?.();
      }}
      onExiting={() => {
        change('exiting');
        grouped.onExiting?.();
      }}
      onExited={() => {
        change('exited');
        grouped.onExited?.();
      }}
    >
      {() => children(phase, ref)}
    </Transition>
  );
}

/** Calls back once the element's own motion ends; that of its descendants doesn't count. */
function endWithMotion(element: HTMLElement, done: () => void) {
  const end = (event: Event) => {
    if (event.target !== element) return;
    element.removeEventListener('transitionend', end);
    element.removeEventListener('animationend', end);
    done();
  };
  element.addEventListener('transitionend', end);
  element.addEventListener('animationend', end);
}
