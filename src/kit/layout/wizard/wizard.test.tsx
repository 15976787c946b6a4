/*
 * Drives the whole wizard in a browser and checks what the user sees and what the owner hears of
 * it. `renderWizard` mounts it and notes each move as a reason and an index from 0, while `wizard`
 * builds the element for later renders with other props. Funnel reports gather in one array for
 * the file, which the analytics test empties between its stages.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { Form } from '../form/Form.tsx';
import { hearFunnelReports } from '../form/testing.ts';
import { i18nStrings, steps } from './testing.ts';
import { Wizard, type WizardProps } from './Wizard.tsx';

const reports = hearFunnelReports();

const wizard = (props: Partial<WizardProps> = {}) => (
  <Wizard {...{ steps, i18nStrings, ...props }} />
);

async function renderWizard(props: Partial<WizardProps> = {}) {
  // A test that passes its own `onNavigate` replaces this recorder, and `moves` then stays empty.
  const moves: string[] = [];
  const onNavigate: WizardProps['onNavigate'] = ({ detail }) =>
    moves.push(`${detail.reason} ${detail.requestedStepIndex}`);
  const screen = await render(wizard({ onNavigate, ...props }));
  // A name matches as a substring by default; `exact` keeps "Check" from also finding "Skip to 4.
  // Check".
  const press = (name: string) => screen.getByRole('button', { name, exact: true }).click();
  const title = () => screen.getByRole('heading', { level: 1 }).element().textContent;
  return { screen, press, title, moves };
}

test('a wizard leads from its first step to its end, and back to any that was seen', async () => {
  const onSubmit = vi.fn();
  const { screen, press, title, moves } = await renderWizard({ onSubmit });
  await expectAccessible(screen.container);
  expect(screen.getByRole('button', { name: 'Previous' }).query()).toBeNull();

  await press('Next');
  expect(title()).toBe('Network - optional');
  expect(document.activeElement?.textContent).toBe('Network - optional');
  await press('Previous');
  expect(document.activeElement?.textContent).toBe('Site');
  // Index 1 has been shown before, so the list still offers it after the way back.
  await press('Network');
  await press('Next');
  // From index 1 two moves reach index 3, the last step, where "Add" submits.
  await press('Next');
  await expectAccessible(screen.container);
  expect(screen.container).toHaveTextContent('All of it');
  expect(onSubmit).not.toHaveBeenCalled();
  await press('Add');
  expect(onSubmit).toHaveBeenCalledOnce();
  // The submit adds no move of its own.
  expect(moves).toEqual(['next 1', 'previous 0', 'step 1', 'next 2', 'next 3']);
});

test('optional steps can be skipped by the button or in the list', async () => {
  const { press, title, moves, screen } = await renderWizard({ allowSkipTo: true });
  // Both steps between are optional, so the skip goes from index 0 to 3, which the label counts as
  // 4.
  await press('Skip to 4. Check');
  expect(title()).toBe('Check');
  expect(screen.getByRole('button', { name: 'Skip to' }).query()).toBeNull();
  // Taking the wizard off the page drops its state, so the next one starts at the first step with
  // nothing visited.
  await screen.rerender(<div />);
  await screen.rerender(
    wizard({ allowSkipTo: true, onNavigate: ({ detail }) => moves.push(detail.reason) }),
  );
  await press('Name');
  expect(title()).toBe('Name - optional');
  expect(moves).toEqual(['skip 3', 'skip']);
});

test('an owner who holds the step decides on every move', async () => {
  // The index is given and never updated here, so the move is heard but the first step stays.
  const { screen, press, title, moves } = await renderWizard({ activeStepIndex: 0 });
  await press('Next');
  expect(title()).toBe('Site');
  expect(moves).toEqual(['next 1']);
  // Index 9 lies beyond the four steps, and the last one is shown.
  await screen.rerender(wizard({ activeStepIndex: 9 }));
  expect(title()).toBe('Check');
});

test('while the next step loads, there is no way on or back', async () => {
  const onNavigate = vi.fn();
  const { screen } = await renderWizard({ activeStepIndex: 1 });
  // Shows that the list has a button before loading starts, so that the empty result below means
  // something.
  await expect.element(screen.getByRole('button', { name: 'Site' })).toBeVisible();
  await screen.rerender(wizard({ activeStepIndex: 1, isLoadingNextStep: true, onNavigate }));
  expect(screen.getByRole('navigation').getByRole('button').elements()).toEqual([]);
  await expect.element(screen.getByRole('button', { name: 'Previous' })).toBeDisabled();
  // Clicks the element itself, which does not wait for the button to be ready as a locator may.
  (screen.getByRole('button', { name: 'Next' }).element() as HTMLElement).click();
  expect(onNavigate).not.toHaveBeenCalled();
  await expectAccessible(screen.container);
});

test('the focus of a button that goes is taken over by the one beside it', async () => {
  const { screen } = await renderWizard({ allowSkipTo: true });
  await userEvent.tab();
  const skip = screen.getByRole('button', { name: 'Skip to 4. Check' });
  (skip.element() as HTMLElement).focus();
  // The skip button goes while it holds the focus, which would otherwise be lost to the page.
  await screen.rerender(wizard({ allowSkipTo: false }));
  await expect.element(screen.getByRole('button', { name: 'Next' })).toHaveFocus();
});

test('in a narrow place the number of the step stands for the list', async () => {
  // 688 and 689 pixels are the two sides of the limit: the list appears only from the wider one.
  const screen = await render(<div style={{ width: 688 }}>{wizard()}</div>);
  await expect.element(screen.getByText('Step 1 of 4')).toBeVisible();
  expect(screen.getByRole('navigation').query()).toBeNull();
  await expectAccessible(screen.container);
  await screen.rerender(<div style={{ width: 689 }}>{wizard()}</div>);
  await expect.element(screen.getByRole('navigation', { name: 'Steps' })).toBeVisible();
  // The line is hidden by a class and not removed, so the check is for visibility.
  await expect.element(screen.getByText('Step 1 of 4')).not.toBeVisible();
});

test('analytics hear of the wizard, and nothing of the form around it', async () => {
  const types = () => reports.map((it) => it.funnelEventType).join(' ');
  const screen = await render(<Form>{wizard()}</Form>);
  // One `funnelStart` for two nested forms shows that the outer one keeps silent.
  await expect.poll(types).toBe('funnelStart funnelStepStart');
  // Step numbers count from 1: the optional steps lie at indexes 1 and 2.
  expect(reports[0]).toMatchObject({ funnelType: 'multi-page', optionalStepNumbers: [2, 3] });

  reports.length = 0;
  await screen.getByRole('button', { name: 'Next' }).click();
  expect(reports[0]).toMatchObject({
    funnelEventType: 'funnelStepNavigation',
    navigationType: 'next',
    originStepName: 'Site',
    originStepNumber: 1,
    destinationStepNumber: 2,
  });

  reports.length = 0;
  // With two steps left, index 1 becomes the last, so "Add" takes the place of "Next". The changed
  // titles cause the `funnelChange`.
  await screen.rerender(<Form>{wizard({ steps: steps.slice(0, 2) })}</Form>);
  expect(types()).toBe('funnelChange');
  await screen.getByRole('button', { name: 'Add' }).click();
  await expect.poll(types).toContain('funnelComplete');
  await screen.rerender(<div />);
  expect(types()).toBe('funnelChange funnelComplete funnelSuccessful funnelStepComplete');
});
