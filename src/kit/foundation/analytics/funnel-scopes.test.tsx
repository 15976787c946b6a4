/*
 * Mounts small forms, wizards and sections made with the funnel scopes, and checks which reports
 * reach the page's hook and in what order. The hook pushes each report into `events`, which tests
 * empty between steps so that an expectation covers only what came after. Reports may come with a
 * delay, so expected ones are polled for, and a pause goes before a check that nothing more has
 * arrived. Checks right after an unmount don't wait, since those reports must be out by then.
 */
import { type ReactNode, StrictMode, useContext, useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Alert } from '../alert/Alert.tsx';
import { Button } from '../button/Button.tsx';
import { SubStepNameKey } from './funnel-attributes.ts';
import { FunnelContext, useFunnelState } from './funnel-contexts.ts';
import {
  FunnelScopeUnlessNested,
  FunnelSubStepScope,
  KeyedFunnelStepScope,
  useFunnelSubStepEvents,
} from './funnel-scopes.tsx';

interface SentEvent {
  funnelEventType: string;
  [field: string]: unknown;
}

const host = window as { vistrel?: unknown };
let events: SentEvent[];

// A new array for each test. The hook reads the variable at every call, so tests may also replace
// the array midway.
beforeEach(() => {
  events = [];
  host.vistrel = (_: string, record: { eventInteractionMetaData: SentEvent }) =>
    events.push(record.eventInteractionMetaData);
});

afterEach(() => {
  delete host.vistrel;
});

const types = () => events.map(({ funnelEventType }) => funnelEventType);
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * A one-page form with its own submit button, placed after the children. That position matters
 * where forms are nested.
 */
function Form({ children }: { children?: ReactNode }) {
  return (
    <FunnelScopeUnlessNested funnelType="single-page" totalFunnelSteps={1} optionalStepNumbers={[]}>
      <KeyedFunnelStepScope stepNumber={1}>
        {children}
        <SubmitButton />
      </KeyedFunnelStepScope>
    </FunnelScopeUnlessNested>
  );
}

function SubmitButton() {
  const { funnelNextOrSubmitAttempt, funnelSubmit } = useFunnelState();
  // The attempt is announced before the submit, so errors still shown report themselves again
  // first.
  const submit = () => {
    funnelNextOrSubmitAttempt();
    funnelSubmit();
  };
  return <Button onClick={submit}>Save</Button>;
}

function Wizard({ step, children }: { step: number; children?: ReactNode }) {
  // Read above the scope that this component renders, so the cell belongs to the form around the
  // wizard, not to the wizard itself.
  const { wizardCount } = useContext(FunnelContext);
  useEffect(() => {
    wizardCount.current++;
    // Undoes the count on unmount, which also keeps it right when StrictMode runs the effect
    // twice.
    return () => {
      wizardCount.current--;
    };
  }, [wizardCount]);
  return (
    <FunnelScopeUnlessNested funnelType="multi-page" totalFunnelSteps={2} optionalStepNumbers={[]}>
      <KeyedFunnelStepScope stepNumber={step}>{children}</KeyedFunnelStepScope>
    </FunnelScopeUnlessNested>
  );
}

function Section({ name, children }: { name: string; children?: ReactNode }) {
  return (
    <FunnelSubStepScope>
      <SectionBox name={name}>{children}</SectionBox>
    </FunnelSubStepScope>
  );
}

/**
 * Separate from Section because a hook sees only the providers above its own component. Called in
 * Section, it would miss the scope rendered there.
 */
function SectionBox({ name, children }: { name: string; children: ReactNode }) {
  const { subStepRef, funnelSubStepProps } = useFunnelSubStepEvents();
  return (
    <div {...funnelSubStepProps}>
      <div ref={subStepRef}>
        <h2 {...{ 'data-analytics-funnel-key': SubStepNameKey }}>{name}</h2>
        <input aria-label={name} />
        {children}
      </div>
    </div>
  );
}

test('a form is followed from section to section until it is left', async () => {
  // StrictMode mounts effects twice in development, so this also checks that the start is reported
  // once and no cancellation slips in.
  const screen = await render(
    <StrictMode>
      <Form>
        <Section name="Limits">
          <Section name="Alarm limits" />
        </Section>
        <Section name="Recipients" />
      </Form>
    </StrictMode>,
  );
  await expect.poll(types).toEqual(['funnelStart', 'funnelStepStart']);
  // Three sections are rendered, but the nested 'Alarm limits' belongs to 'Limits', so two are
  // counted.
  expect(events[1]).toMatchObject({
    totalSubSteps: 2,
    subStepConfiguration: [
      { name: 'Limits', number: 1 },
      { name: 'Recipients', number: 2 },
    ],
  });

  events = [];
  await screen.getByRole('textbox', { name: 'Limits', exact: true }).click();
  await expect.poll(types).toEqual(['funnelSubStepStart']);
  // The first Tab goes to the nested section's input, which must neither complete 'Limits' nor
  // start a section. The pause gives a wrong report time to appear before the second Tab moves on
  // to 'Recipients'.
  await userEvent.keyboard('{Tab}');
  await pause(20);
  await userEvent.keyboard('{Tab}');
  await expect
    .poll(types)
    .toEqual(['funnelSubStepStart', 'funnelSubStepComplete', 'funnelSubStepStart']);
  await screen.getByRole('textbox', { name: 'Limits', exact: true }).click();
  // Five reports by now: 'Limits' started and completed, 'Recipients' started and completed, and
  // 'Limits' started again.
  await expect
    .poll(() => events.map((it) => it.subStepName))
    .toEqual(['Limits', 'Limits', 'Recipients', 'Recipients', 'Limits']);

  events = [];
  await screen.unmount();
  // Leaving a form that was not submitted gives the cancellation alone, although a section still
  // had the focus.
  expect(types()).toEqual(['funnelCancelled']);
});

test('a form is complete once no button loads and no error is shown', async () => {
  const done = vi.fn();
  document.addEventListener('qorui-creation-edit-flow-done', done);
  const form = (state: { loading?: boolean; error?: boolean }) => (
    <Form>
      <Button loading={state.loading}>Check</Button>
      <Alert type="error" visible={!!state.error}>
        Name is missing
      </Alert>
    </Form>
  );
  const screen = await render(form({ error: true }));
  const submit = () => screen.getByRole('button', { name: 'Save' }).click();
  await expect.poll(types).toContain('funnelError');

  events = [];
  // The error is still shown, so the attempt makes it report itself again, and the form must not
  // complete.
  await submit();
  await pause(100);
  expect(types()).toEqual(['funnelError']);

  events = [];
  // Now the error is gone but a button loads, which alone has to hold the completion back.
  await screen.rerender(form({ loading: true }));
  await submit();
  await pause(100);
  expect(types()).toEqual([]);
  // Nothing is submitted again here: the end of loading lets the earlier submission complete, and
  // the event on the document fires once.
  await screen.rerender(form({}));
  await expect.poll(types).toEqual(['funnelComplete']);
  expect(done).toHaveBeenCalledOnce();

  await screen.unmount();
  // After completion an unmount means success, so there is no cancellation.
  expect(types()).toEqual(['funnelComplete', 'funnelSuccessful', 'funnelStepComplete']);
  document.removeEventListener('qorui-creation-edit-flow-done', done);
});

test('a form that is left just after it was submitted counts as submitted', async () => {
  const screen = await render(<Form />);
  await expect.poll(types).toHaveLength(2);
  events = [];
  // Dispatched directly because the handlers have then run when the call returns. Awaiting a click
  // would leave the form time to complete before it is unmounted.
  screen
    .getByRole('button')
    .element()
    .dispatchEvent(new MouseEvent('click', { bubbles: true }));
  await screen.unmount();
  expect(types()).toEqual(['funnelComplete', 'funnelSuccessful', 'funnelStepComplete']);
  // Waits for anything still pending from the submission, which must not report the completion a
  // second time.
  await pause(60);
  expect(events).toHaveLength(3);
});

test('sections that come together are one change', async () => {
  const form = (names: string[]) => (
    <Form>
      {names.map((name) => (
        <Section key={name} name={name} />
      ))}
    </Form>
  );
  const screen = await render(form(['Limits']));
  // Lets the start reports go out before the list is emptied, so they can't be mistaken for the
  // change.
  await pause(80);
  events = [];
  // Two sections are added in one render, and one report must cover both with a total of 3.
  await screen.rerender(form(['Limits', 'Recipients', 'Notes']));
  await expect.poll(types).toEqual(['funnelStepChange']);
  expect(events[0]).toMatchObject({ totalSubSteps: 3, stepNumber: 1 });
});

test("a form on a wizard's page belongs to that page, and one around a wizard is silent", async () => {
  // A form around a wizard that has another form on its page. Only the wizard may report.
  const wizard = (step: number) => (
    <Form>
      <Wizard step={step}>
        <Form>
          <Section name="Limits" />
        </Form>
      </Wizard>
    </Form>
  );
  const screen = await render(wizard(1));
  await expect.poll(types).toEqual(['funnelStart', 'funnelStepStart']);
  expect(events[0]).toMatchObject({ funnelType: 'multi-page' });
  // The section lies in the inner form but is counted for the wizard's step.
  expect(events[1]).toMatchObject({ totalSubSteps: 1 });
  await pause(80);

  events = [];
  await screen.rerender(wizard(2));
  await expect.poll(types).toEqual(['funnelStepComplete', 'funnelStepStart']);
  // There are two Save buttons. The last in the page is that of the outer form, which renders its
  // button after its children, so pressing it must neither report anything nor submit the wizard.
  await screen.getByRole('button', { name: 'Save' }).last().click();
  await pause(80);
  await screen.unmount();
  // The first two reports were checked above. Since the wizard was never submitted, leaving it is
  // a cancellation.
  expect(types().slice(2)).toEqual(['funnelCancelled']);
});
