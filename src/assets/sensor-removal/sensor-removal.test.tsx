/*
 * Drives the delete dialog of one sensor through a real browser, and compares the requests it
 * sends and the store it leaves behind. The tests share one service, so its small plant is entered
 * anew before each of them. `requests` is emptied after the dialog has opened, which leaves just
 * what the click caused.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { AssetState } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { createTestService } from '../../core/service/testing.ts';
import { dialog, message } from '../../widgets/testing.tsx';
import { enterSmallPlant, motorItem, openDialog } from '../dialogs/testing.tsx';
import { DeleteSensorModal } from './DeleteSensorModal.tsx';

const service = await createTestService();
const { store, requests } = service;
const sensor = { PhysicalId: 'S1', SitePath: '/plant/a', AssetPath: '/pump1/de' } as Sensor;
const confirm = dialog.getByRole('button', { name: 'Delete', exact: true });

beforeEach(() => {
  enterSmallPlant(service);
});

test('a position without its sensor has no state any more', async () => {
  await openDialog({ Dialog: DeleteSensorModal, props: { sensor, position: motorItem } });
  // Emptied in place, because the service keeps adding to this same array.
  requests.length = 0;
  await userEvent.click(confirm);
  await expect.element(message('Sensor "S1" deleted successfully.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(requests.map(({ path }) => path.split('/').at(-1))).toEqual([
    'DeleteSensor',
    'GetProject',
  ]);
  // An array in `toMatchObject` must also match in length, so the position itself is still there.
  // It loses its state but keeps its connectivity.
  expect(store.getState().assetCache.positionLists['/plant/a/@assets/pump1']).toMatchObject([
    { State: 'UNKNOWN', ConnectivityState: 'ONLINE' },
  ]);
});

// A missing state does not block the removal.
test.each<[AssetState | undefined, boolean]>([
  ['NEEDS_MAINTENANCE', false],
  ['HEALTHY', true],
  [undefined, true],
])('in the state %s the sensor can be taken away: %s', async (State, isAllowed) => {
  const position = { ...motorItem, State };
  await openDialog({ Dialog: DeleteSensorModal, props: { sensor, position } });
  await (isAllowed
    ? expect.element(confirm).toBeEnabled()
    : expect.element(confirm).toBeDisabled());
});

test('a sensor that could not be removed stays', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Enters the plant a second time, so that DeleteSensor now answers with 500.
  enterSmallPlant(service, { DeleteSensor: () => ({ status: 500 }) });
  await openDialog({ Dialog: DeleteSensorModal, props: { sensor, position: motorItem } });
  requests.length = 0;
  await userEvent.click(confirm);
  await expect.element(dialog).not.toBeInTheDocument();
  expect(store.getState().sensors['/plant/a/@assets/pump1/de']).toHaveLength(1);
  // The failed deletion is neither repeated nor followed by other requests.
  expect(requests).toHaveLength(1);
});
