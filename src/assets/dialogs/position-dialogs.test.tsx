import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { IsoClassAssetClassIds } from '../../core/domain/iso-classes.ts';
import { createTestService } from '../../core/service/testing.ts';
import { AutoRefreshSwitch } from '../../core/service/use-auto-refresh.ts';
import { setSensors } from '../../core/store/slices/sensors.ts';
import { button, dialog, message } from '../../widgets/testing.tsx';
import { AddPositionModal } from './AddPositionModal.tsx';
import { DeletePositionModal } from './DeletePositionModal.tsx';
import { EditPositionIsoClassModal } from './EditPositionIsoClassModal.tsx';
import { enterSmallPlant, motorItem, openDialog, pumpItem, shownNames } from './testing.tsx';

const service = await createTestService();
const { store, sentTo } = service;

beforeEach(() => {
  enterSmallPlant(service);
});

async function choose(field: string, option: RegExp) {
  await userEvent.click(dialog.getByRole('button', { name: new RegExp(`^${field}`) }));
  await userEvent.click(page.getByRole('option', { name: option }));
}

test('a position needs a name, a type and a class, and a custom class is no ISO class', async () => {
  const onPositionCreateSuccess = vi.fn();
  const props = { parentAsset: pumpItem, confirmText: 'Next', onPositionCreateSuccess };
  const screen = await openDialog({ Dialog: AddPositionModal, props });
  expect(AutoRefreshSwitch.isAutoRefreshSuspended).toBe(true);
  await userEvent.fill(dialog.getByRole('textbox'), 'Gearbox');
  await choose('Type', /Gearbox/);
  // The button says what is missing.
  const confirm = dialog.getByRole('button').last();
  await expect.element(confirm).toBeDisabled();
  await choose('Class', /Mills/);
  await userEvent.click(button('Next'));

  await vi.waitFor(() => expect(onPositionCreateSuccess).toHaveBeenCalledOnce());
  expect(sentTo('CreateAsset')).toEqual([
    {
      Asset: {
        SitePath: '/plant/a',
        AssetPath: expect.stringMatching(/^\/pump1\/\w{10}$/),
        DisplayName: 'Gearbox',
        Type: 'GEARBOX',
        AssetClassId: 'c1',
        AssetClassName: 'Mills',
      },
    },
  ]);
  await expect.element(dialog).toBeVisible();
  await screen.unmount();
  expect(AutoRefreshSwitch.isAutoRefreshSuspended).toBe(false);
});

test('a position changes from a custom class to a standard one', async () => {
  await openDialog({ Dialog: EditPositionIsoClassModal, props: { position: motorItem } });
  await expect.element(dialog.getByRole('button', { name: 'Class' })).toHaveTextContent('Mills');
  await expect.element(button('Save changes')).toBeDisabled();
  await choose('Class', /^Class II\b/);
  await expect.element(dialog).toHaveTextContent('other thresholds apply');
  await userEvent.click(button('Save changes'));
  await expect.element(message(/changed from Mills to Class II/)).toBeVisible();
  expect(sentTo('UpdateAsset')).toMatchObject([
    {
      Asset: {
        IsoClass: 'CLASS2',
        AssetClassId: IsoClassAssetClassIds.CLASS2,
        AssetClassName: 'CLASS2',
      },
    },
  ]);
  await expect.element(dialog).not.toBeInTheDocument();
});

test('a position is deleted once its sensor is gone', async () => {
  const props = { asset: pumpItem, position: motorItem };
  const healthy = await openDialog({ Dialog: DeletePositionModal, props });
  const confirm = dialog.getByRole('button', { name: 'Delete', exact: true });
  await userEvent.click(button('Delete sensor'));
  await expect.element(dialog).toHaveTextContent('Sensor deleted');
  expect(store.getState().assetCache.positionLists['/plant/a/@assets/pump1']).toMatchObject([
    { State: 'UNKNOWN' },
  ]);
  await healthy.unmount();

  enterSmallPlant(service, { ListSensors: () => ({ body: { Sensors: [] } }) });
  store.dispatch(setSensors({ SitePath: '/plant/a', Recursive: true, sensors: [] }));
  const position = { ...motorItem, State: 'UNKNOWN' } as const;
  await openDialog({ Dialog: DeletePositionModal, props: { asset: pumpItem, position } });
  await userEvent.click(confirm);
  await expect.element(message('1 position has been deleted.')).toBeVisible();
  expect(window.location.hash).toBe('#/plant/a/@assets/pump1/@details');
  expect(shownNames()).toEqual(['Pump 1', 'Pump 10']);
});

test.each(['ALARM', 'WARNING', 'NEEDS_MAINTENANCE'] as const)(
  'a sensor stays with a position in the state %s',
  async (State) => {
    const position = { ...motorItem, State };
    await openDialog({ Dialog: DeletePositionModal, props: { asset: pumpItem, position } });
    await expect.element(button('Delete sensor')).toBeDisabled();
    await expect.element(dialog).toHaveTextContent('resolve its issue first');
  },
);
