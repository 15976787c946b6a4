/*
 * Drives the hook through a small button whose request stays open until the test settles it. That
 * makes the time between click and answer a state to check: a second click, a closed dialog, a
 * failure. Mocks and store are shared, so both are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { setRoles } from '../../core/store/slices/roles.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { useConfirmRequest } from './use-confirm-request.ts';

initTranslations();
const store = await getStore();

let answer: { resolve: () => void; reject: (error: Error) => void };
const doRequest = vi.fn(
  () =>
    new Promise<void>((resolve, reject) => {
      // Hands the ends of the latest promise to the test, so "answer" is only set once a click has
      // sent a request.
      answer = { resolve, reject };
    }),
);
const onSuccess = vi.fn();
const onDismiss = vi.fn();

function Dialog({ hasRequest = true }: { hasRequest?: boolean }) {
  const { loading, onConfirm } = useConfirmRequest({
    request: hasRequest ? { doRequest } : undefined,
    successPhrase: 'user.removed',
    successArgs: { name: 'Ada' },
    action: setRoles([{ Name: 'viewer' }]),
    onSuccess,
    onDismiss,
  });
  return (
    <button type="button" onClick={onConfirm}>
      {loading ? 'Sending' : 'Remove'}
    </button>
  );
}

const button = page.getByRole('button');

beforeEach(() => {
  // Forgets the calls but keeps the implementation of doRequest.
  vi.clearAllMocks();
  store.dispatch(setRoles([]));
});

test('a double click sends once, and success closes the dialog', async () => {
  await renderInApp(<Dialog />);
  await userEvent.dblClick(button);
  await expect.element(button).toHaveTextContent('Sending');
  // The second click arrives while the first request is still open and must not send another.
  expect(doRequest).toHaveBeenCalledOnce();
  expect(onDismiss).not.toHaveBeenCalled();
  answer.resolve();
  await vi.waitFor(() => expect(onDismiss).toHaveBeenCalledOnce());
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(store.getState().roles).toEqual([{ Name: 'viewer' }]);
  await vi.waitFor(() =>
    expect(store.getState().alerts[0]).toMatchObject({
      alertType: 'success',
      content: [{ phrase: 'user.removed', args: { name: 'Ada' } }],
    }),
  );
});

test('a failure closes the dialog, and nothing else', async () => {
  // The success alert of an earlier test may still be in the store, so the list is compared with
  // what it was before, not with an empty one.
  const { alerts } = store.getState();
  await renderInApp(<Dialog />);
  await userEvent.click(button);
  answer.reject(new Error('Refused'));
  await vi.waitFor(() => expect(onDismiss).toHaveBeenCalledOnce());
  expect(onSuccess).not.toHaveBeenCalled();
  expect(store.getState()).toMatchObject({ alerts, roles: [] });
});

test('a dialog that was closed meanwhile does not close the next one', async () => {
  const { unmount } = await renderInApp(<Dialog />);
  await userEvent.click(button);
  // The request outlives the dialog. Its success still counts, but onDismiss might by now close a
  // different dialog.
  await unmount();
  answer.resolve();
  // The hook decides about onDismiss right after onSuccess, so waiting for the one makes the check
  // of the other meaningful.
  await vi.waitFor(() => expect(onSuccess).toHaveBeenCalledOnce());
  expect(onDismiss).not.toHaveBeenCalled();
});

test('without a request nothing happens', async () => {
  await renderInApp(<Dialog hasRequest={false} />);
  await userEvent.click(button);
  // The hook returns before it would call onDismiss, so the dialog stays open as well.
  await expect.element(button).toHaveTextContent('Remove');
  expect(onDismiss).not.toHaveBeenCalled();
});
