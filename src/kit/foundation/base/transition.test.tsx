/*
 * Renders the transition in a real browser and records each reported phase in an array, which is
 * then compared as a whole. `Fading` moves its opacity by the phase, so that real `transitionend`
 * events lead from "entering" to "entered" and from "exiting" to "exited". The tests cover the
 * ways around that: reduced motion, no exit, an interrupted delay, and a `TransitionGroup` that
 * decides when a child is unmounted.
 */
import { StrictMode } from 'react';
import { TransitionGroup } from 'react-transition-group';
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { PhasedTransition, type TransitionPhase } from './transition.tsx';

// The motion marker sits on the body, which outlives each rendered tree; left there, it would take
// the motion out of the tests that follow.
afterEach(() => {
  document.body.className = '';
});

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test("a child comes and goes with its own motion, not with that of what's inside", async () => {
  const phases: TransitionPhase[] = [];
  const screen = await render(<Fading isOn={false} phases={phases} />);
  // The first render reports nothing, because a child that starts out or in has not changed its
  // phase.
  expect(phases).toEqual([]);

  await screen.rerender(<Fading isOn phases={phases} />);
  expect(phases).toEqual(['enter', 'entering']);
  const inner = screen.getByText('Pump').element();
  // The event bubbles from the paragraph up to the `div` that carries the handle, but its target
  // is the paragraph, so the phase must not end yet.
  inner.dispatchEvent(new TransitionEvent('transitionend', { bubbles: true }));
  expect(phases).toEqual(['enter', 'entering']);
  await vi.waitFor(() => expect(phases).toEqual(['enter', 'entering', 'entered']));

  // Empties the array in place, since `Fading` goes on pushing into this same one.
  phases.length = 0;
  await screen.rerender(<Fading isOn={false} phases={phases} />);
  await vi.waitFor(() => expect(phases).toEqual(['exit', 'exiting', 'exited']));
});

test('without motion the phases follow each other at once', async () => {
  document.body.className = 'qorui-motion-disabled';
  const phases: TransitionPhase[] = [];
  // With either of these 60 s waits in effect, "entered" could not come before `waitFor` gives up.
  const still = { duration: 60_000, delay: 60_000 };
  const screen = await render(<Fading isOn={false} phases={phases} {...still} />);
  await screen.rerender(<Fading isOn phases={phases} {...still} />);
  await vi.waitFor(() => expect(phases).toEqual(['enter', 'entering', 'entered']));
});

test('a child without an exit leaves at once', async () => {
  const phases: TransitionPhase[] = [];
  const screen = await render(<Fading isOn phases={phases} exit={false} />);
  await screen.rerender(<Fading isOn={false} phases={phases} exit={false} />);
  // Without an exit the phases "exit" and "exiting" are skipped, and no motion or timer stands
  // between the rerender and "exited".
  expect(phases).toEqual(['exited']);
});

test('a child that leaves while it still waits to enter does not enter any more', async () => {
  const phases: TransitionPhase[] = [];
  const screen = await render(<Fading isOn={false} phases={phases} delay={30} />);
  await screen.rerender(<Fading isOn phases={phases} delay={30} />);
  await screen.rerender(<Fading isOn={false} phases={phases} delay={30} exit={false} />);
  // Outlasts the 30 ms delay. If leaving did not clear that timer, "entering" would turn up here
  // after "exited".
  await pause(60);
  expect(phases).toEqual(['enter', 'exited']);
});

test('a list holds on to a child until it has left', async () => {
  // The group tells its children apart by their keys, so a name missing from the next list is a
  // child that has to leave.
  const list = (names: string[]) => (
    <StrictMode>
      <TransitionGroup component="ul">
        {names.map((name) => (
          <PhasedTransition key={name}>
            {(phase, ref) => (
              <li ref={ref} style={{ opacity: opacity[phase], transition: 'opacity 50ms' }}>
                {name}
              </li>
            )}
          </PhasedTransition>
        ))}
      </TransitionGroup>
    </StrictMode>
  );
  const screen = await render(list(['Alarm']));
  await screen.rerender(list(['Alarm', 'Warning']));
  await expect.element(screen.getByText('Warning')).toHaveStyle({ opacity: '1' });
  await screen.rerender(list(['Warning']));
  // Though no longer in the list, the item stays in the page for the 50 ms in which it fades out.
  expect(screen.getByText('Alarm').query()).not.toBeNull();
  await vi.waitFor(() => expect(screen.getByText('Alarm').query()).toBeNull());
  await expect.element(screen.getByText('Warning')).toBeVisible();
});

/**
 * A motion needs two values that differ: 0 to 1 between "enter" and "entering", 1 to 0 between
 * "exit" and "exiting". Equal values would start no transition, and no event would end the phase.
 */
const opacity = { enter: 0, entering: 1, entered: 1, exit: 1, exiting: 0, exited: 0 };

interface FadingProps {
  isOn: boolean;
  phases: TransitionPhase[];
  duration?: number;
  delay?: number;
  exit?: boolean;
}

function Fading({ isOn, phases, duration = 50, delay = 0, exit }: FadingProps) {
  return (
    <PhasedTransition
      in={isOn}
      exit={exit}
      onStatusChange={(phase) => phases.push(phase)}
      transitionChangeDelay={{ entering: delay }}
    >
      {(phase, ref) => (
        <div ref={ref} style={{ opacity: opacity[phase], transition: `opacity ${duration}ms` }}>
          <p>Pump</p>
        </div>
      )}
    </PhasedTransition>
  );
}
