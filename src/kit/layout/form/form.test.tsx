/*
 * Renders forms in a browser and checks which reports they send to the analytics and which parts
 * they draw. The reports land in one shared array that is emptied before each test, so every count
 * begins at zero. Error reports are sent from an effect, so a count that has to rise is polled
 * for, while one that must stay as it is gets read directly.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Button } from '../../foundation/button/Button.tsx';
import { byKey, expectAccessible } from '../../testing.ts';
import { Header } from '../header/Header.tsx';
import { Form, type FormProps } from './Form.tsx';
import { hearFunnelReports } from './testing.ts';

/**
 * Called at the top level because it registers hooks for the tests below. The array is emptied in
 * place and not replaced, so this reference stays valid.
 */
const reports = hearFunnelReports();

const count = (type: string) => reports.filter((it) => it.funnelEventType === type).length;

/**
 * The props come after the header, so a test can replace it, and an explicit undefined takes it
 * away.
 */
function AssetForm({ children, ...props }: FormProps) {
  return (
    <Form header={<Header variant="h1">Add an asset</Header>} {...props}>
      <Button>Scan</Button>
      <Button variant="primary">Save</Button>
      {children}
    </Form>
  );
}

test('any primary button inside submits the form, but for an error that is still shown', async () => {
  const screen = await render(<AssetForm errorText="Name taken" />);
  await expect.poll(() => count('funnelError')).toBe(1);
  expect(reports[0]).toMatchObject({ funnelName: 'Add an asset', totalFunnelSteps: 1 });

  // Scan is not a primary button, so its click is no attempt to submit and the error is not
  // reported again.
  await screen.getByRole('button', { name: 'Scan' }).click();
  expect(count('funnelError')).toBe(1);
  await screen.getByRole('button', { name: 'Save' }).click();
  await expect.poll(() => count('funnelError')).toBe(2);
  // An attempt is judged by what is shown 50 ms after it.
  await new Promise((judged) => setTimeout(judged, 60));
  expect(count('funnelComplete')).toBe(0);

  // With the error gone the next attempt completes the funnel, and taking the form off the page
  // afterwards makes it successful.
  await screen.rerender(<AssetForm />);
  await screen.getByRole('button', { name: 'Save' }).click();
  await expect.poll(() => count('funnelComplete')).toBe(1);
  await screen.rerender(<div />);
  expect(count('funnelSuccessful')).toBe(1);
  expect(count('funnelError')).toBe(2);
});

test('a form inside another one belongs to it', async () => {
  const screen = await render(
    <AssetForm>
      <Form variant="embedded" actions={<Button variant="primary">Add a position</Button>} />
    </AssetForm>,
  );
  // One start and one step for two forms: the embedded one opens no funnel of its own, and its
  // primary button submits the outer form.
  await expect.poll(() => count('funnelStepStart')).toBe(1);
  await screen.getByRole('button', { name: 'Add a position' }).click();
  await expect.poll(() => count('funnelComplete')).toBe(1);
  expect(count('funnelStart')).toBe(1);
});

test('an error shows, and is read out at once with the name of its icon', async () => {
  const errorText = (
    <>
      Name taken. <a href="#other">See it</a>
    </>
  );
  const screen = await render(<AssetForm {...{ errorText }} errorIconAriaLabel="Error" />);
  const announced = screen.container.querySelector('[aria-live="assertive"]');
  await expect.poll(() => announced?.textContent).toBe('Error, Name taken. See it');
  await expect.element(screen.getByRole('link', { name: 'See it' })).toBeVisible();
  await expectAccessible(screen.container);
});

test.each<[string, FormProps]>([
  ['header content actions', { actions: 'Save' }],
  ['header content secondary-actions actions', { actions: 'Save', secondaryActions: 'Import' }],
  ['header content', { variant: 'embedded' }],
  ['content', { header: undefined }],
])('the parts "%s" follow from %o', async (parts, props) => {
  const { container } = await render(<AssetForm {...props} />);
  const keys = ['header', 'content', 'secondary-actions', 'actions'];
  // The filter keeps the order of the keys, so the string tells which parts exist, not where they
  // stand on the page.
  expect(keys.filter((key) => byKey(container, key)).join(' ')).toBe(parts);
});
