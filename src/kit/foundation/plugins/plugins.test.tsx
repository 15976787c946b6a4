/*
 * Follows drawers and actions from their registration by outside code to the components that show
 * them. One test uses the shared object of the page with a real alert; the others install fresh
 * registries, so that nothing registered in one reaches the next. Listeners are told after a
 * delay, hence the polling.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Alert } from '../alert/Alert.tsx';
import {
  findPluginApi,
  installPluginRegistries,
  PluginApiSymbol,
  pluginApi,
} from './plugin-api.ts';
import { sortByPriorityThenId } from './registries.ts';

test('a registered action is drawn in every alert, can read it, and is taken out again', async () => {
  const unmountContent = vi.fn();
  pluginApi.qoruiPlugins.alert.registerAction({
    id: 'explain',
    mountContent: (container, { type, contentRef }) => {
      container.textContent = `Explain ${type}: ${contentRef.current?.textContent}`;
    },
    unmountContent,
  });
  const screen = await render(<Alert type="error">No answer</Alert>);
  await expect.element(screen.getByText('Explain error: No answer')).toBeVisible();
  await screen.unmount();
  expect(unmountContent).toHaveBeenCalledOnce();
  // The shared object outlives the test, and the action would turn up in later alerts.
  pluginApi.qoruiPluginsInternal.alert.clearRegisteredActions();
});

test('registrations of one turn arrive together, in their order', async () => {
  const { qoruiPlugins, qoruiPluginsInternal } = installPluginRegistries({});
  const listener = vi.fn();
  qoruiPluginsInternal.flashbar.onActionRegistered(listener);
  const content = { mountContent: () => {}, unmountContent: () => {} };
  qoruiPlugins.flashbar.registerAction({ id: 'a', ...content });
  qoruiPlugins.flashbar.registerAction({ id: 'b', orderPriority: 1, ...content });
  // Subscribing schedules an update as well, so three requests have come together in this single
  // call.
  await expect.poll(() => listener.mock.calls.length).toBe(1);
  expect(listener.mock.calls[0]?.[0].map((it: { id: string }) => it.id)).toEqual(['b', 'a']);
});

test('the order is by priority, none counts as 0, then by id', () => {
  const items = [{ id: 'd', orderPriority: 0 }, { id: 'b', orderPriority: 1 }, { id: 'a' }];
  const order = (list: { id: string }[]) => sortByPriorityThenId(list).map((it) => it.id);
  // "a" has no priority and counts as 0 like "d", so the id puts it first; "b" and "c" share 1.
  expect(order([...items, { id: 'c', orderPriority: 1 }])).toEqual(['b', 'c', 'a', 'd']);
});

test('a layout that goes leaves the drawers to the one that took over', async () => {
  const { qoruiPlugins, qoruiPluginsInternal } = installPluginRegistries({});
  vi.spyOn(console, 'warn').mockReturnValue();
  const [old, current] = [vi.fn(), vi.fn()];
  const stopOld = qoruiPluginsInternal.appLayout.onDrawersRegistered(old);
  qoruiPluginsInternal.appLayout.onDrawersRegistered(current);
  // Comes after the second layout has subscribed, so it must not remove the listener that is now
  // in place.
  stopOld();
  qoruiPlugins.appLayout.registerDrawer({ id: 'chat' });
  await expect.poll(() => current.mock.lastCall).toEqual([[{ id: 'chat' }]]);
  expect(old).not.toHaveBeenCalled();
});

test('a frame shares the registries of the frame around it', () => {
  const outer = { [PluginApiSymbol]: installPluginRegistries({}) };
  // Has no object of its own, so the search goes one step up to the parent. Installing on what it
  // finds keeps the functions already there.
  const inner = { parent: outer } as unknown as Window;
  const shared = findPluginApi(inner);
  const { registerAction } = outer[PluginApiSymbol].qoruiPlugins.alert;
  expect(installPluginRegistries(shared ?? {}).qoruiPlugins.alert.registerAction).toBe(
    registerAction,
  );
});
