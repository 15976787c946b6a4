/*
 * Exercises the dialogs that add a position, change its class and delete it, with the same small
 * plant and shared service as the tests for assets. The cases turn on what the dialog was given,
 * what the store holds and what the service answers, which often differ on purpose. Results are
 * read from the requests sent, the messages, the store and the address.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { IsoClassAssetClassIds } from '../../core/domain/iso-classes.ts';
import { ApiTargets } from '../../core/service/targets.ts';
import { createTestService } from '../../core/service/testing.ts';
import { AutoRefreshSwitch } from '../../core/service/use-auto-refresh.ts';
import { setPathContext } from '../../core/store/slices/path-context.ts';
import { setSensors } from '../../core/store/slices/sensors.ts';
import { setBulkUserSettings } from '../../core/store/slices/user-settings.ts';
import { button, dialog, message } from '../../widgets/testing.tsx';
import { AddPositionModal } from './AddPositionModal.tsx';
import { DeletePositionModal } from './DeletePositionModal.tsx';
import { EditPositionIsoClassModal } from './EditPositionIsoClassModal.tsx';
import { enterSmallPlant, motor, motorItem, openDialog, pumpItem, shownNames } from './testing.tsx';

const service = await createTestService();
const { store, sentTo } = service;

beforeEach(() => {
  enterSmallPlant(service);
});

/**
 * Matches the name of the button from its start, so that it may go on after the label. The option
 * is sought on the whole page and not just inside the dialog.
 */
async function choose(field: string, option: RegExp) {
  await userEvent.click(dialog.getByRole('button', { name: new RegExp(`^${field}`) }));
  await userEvent.click(page.getByRole('option', { name: option }));
}

test('a position needs a name, a type and a class, and a custom class is no ISO class', async () => {
  // The thresholds of the class are 0.003 and 0.006; with millimetres as the unit they have to
  // read 3 mm/s and 6 mm/s in the option chosen below.
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm' }));
  const onPositionCreateSuccess = vi.fn();
  const props = { parentAsset: pumpItem, confirmText: 'Next', onPositionCreateSuccess };
  const screen = await openDialog({ Dialog: AddPositionModal, props });
  // The switch is shared beyond this dialog, so the test also checks that unmounting releases it.
  // Otherwise refreshing would stay suspended after the dialog had gone.
  expect(AutoRefreshSwitch.isAutoRefreshSuspended).toBe(true);
  await userEvent.fill(dialog.getByRole('textbox'), 'Gearbox');
  await choose('Type', /Gearbox/);
  // The button says what is missing.
  const confirm = dialog.getByRole('button').last();
  await expect.element(confirm).toBeDisabled();
  await choose('Class', /Mills.*warning: 3 mm\/s.*alarm: 6 mm\/s/);
  // A click beside the dialog would take all that away again.
  await userEvent.click(dialog, { position: { x: 5, y: 5 } });
  await userEvent.click(button('Next'));

  await vi.waitFor(() => expect(onPositionCreateSuccess).toHaveBeenCalledOnce());
  // The comparison is of the whole body, so an ISO class sent along would make it fail. The custom
  // class goes out by its id and name alone.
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
  // Success does not close the dialog by itself; the callback is told, and the test removes the
  // dialog.
  await expect.element(dialog).toBeVisible();
  await screen.unmount();
  expect(AutoRefreshSwitch.isAutoRefreshSuspended).toBe(false);
});

test('a position changes from a custom class to a standard one, and keeps a name that is new', async () => {
  // The dialog is given the position as "Motor", while the service already calls it "Drive". The
  // update has to carry the newer name, or changing the class would undo the renaming.
  const renamed = { ...motor, DisplayName: 'Drive' };
  enterSmallPlant(service, { GetAsset: () => ({ body: { Asset: renamed } }) });
  await openDialog({ Dialog: EditPositionIsoClassModal, props: { position: motorItem } });
  await expect.element(dialog.getByRole('button', { name: 'Class' })).toHaveTextContent('Mills');
  await expect.element(button('Save changes')).toBeDisabled();
  // The word boundary keeps the pattern from matching "Class III" as well.
  await choose('Class', /^Class II\b/);
  await expect.element(dialog).toHaveTextContent('other thresholds apply');
  await userEvent.click(button('Save changes'));
  await expect.element(message(/changed from Mills to Class II/)).toBeVisible();
  expect(sentTo('UpdateAsset')).toMatchObject([
    {
      Asset: {
        DisplayName: 'Drive',
        IsoClass: 'CLASS2',
        AssetClassId: IsoClassAssetClassIds.CLASS2,
        AssetClassName: 'CLASS2',
      },
    },
  ]);
  await expect.element(dialog).not.toBeInTheDocument();
});

test('who changes the class of a position that is gone hears of it', async () => {
  const refusal = { status: 400, headers: { 'x-hxqn-errortype': 'InvalidRequestException' } };
  // The look-up and the update are both refused. The expected error is that of the update, so the
  // dialog has to send it even though the look-up failed.
  enterSmallPlant(service, { GetAsset: () => refusal, UpdateAsset: () => refusal });
  await openDialog({ Dialog: EditPositionIsoClassModal, props: { position: motorItem } });
  await choose('Class', /^Class II\b/);
  await userEvent.click(button('Save changes'));
  await expect.element(dialog).not.toBeInTheDocument();
  // That of the question alone is only logged.
  expect(store.getState().apiErrors).toContainEqual(
    expect.objectContaining({ target: ApiTargets.UPDATE_ASSET }),
  );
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

  // The second half starts from a plant without sensors: both the answers and the store are
  // emptied, since the setup has just put the sensors back into the store.
  enterSmallPlant(service, { ListSensors: () => ({ body: { Sensors: [] } }) });
  store.dispatch(setSensors({ SitePath: '/plant/a', Recursive: true, sensors: [] }));
  const position = { ...motorItem, State: 'UNKNOWN' } as const;
  await openDialog({ Dialog: DeletePositionModal, props: { asset: pumpItem, position } });
  await userEvent.click(confirm);
  await expect.element(message('1 position has been deleted.')).toBeVisible();
  expect(window.location.hash).toBe('#/plant/a/@assets/pump1/@details');
  expect(shownNames()).toEqual(['Pump 1', 'Pump 10']);
});

// The position in the path context tells the two pages apart. Without it the page is that of the
// asset and keeps its dialog; with it the page goes, and the address ends at the parent asset.
test.each([
  [
    'stays open on the page of the asset',
    undefined,
    '#/plant/a/@assets/pump1/@details#addAssetClass',
  ],
  ['goes with the page of the position', motorItem.Id, '#/plant/a/@assets/pump1/@details'],
])('a dialog that is open when a deletion ends late %s', async (_, PositionId, end) => {
  let answerLate = () => {};
  service.answerWith(({ path }) =>
    path.endsWith('DeleteAsset')
      ? new Promise((resolve) => {
          answerLate = () => resolve({});
        })
      : { body: { Sensors: [] } },
  );
  store.dispatch(setPathContext({ PositionId }));
  const address = `/plant/a/@assets/pump1${PositionId ? '/de' : ''}/@details`;
  const position = { ...motorItem, State: 'UNKNOWN' } as const;
  await openDialog({ Dialog: DeletePositionModal, props: { asset: pumpItem, position }, address });
  // Includes the id of the dialog. Setting this hash again after Cancel therefore opens a new
  // dialog on the same page.
  const { hash } = window.location;
  await userEvent.click(dialog.getByRole('button', { name: 'Delete', exact: true }));
  await vi.waitFor(() => expect(sentTo('DeleteAsset')).toHaveLength(1));
  await userEvent.click(button('Cancel'));
  await expect.element(dialog).not.toBeInTheDocument();
  window.location.hash = hash;
  await expect.element(dialog).toBeVisible();
  answerLate();
  await expect.element(message('1 position has been deleted.')).toBeVisible();
  expect(window.location.hash).toBe(end);
});

test('a position whose sensor was just paired stays, though nothing is known of it yet', async () => {
  // UNKNOWN is also the state of a position without a sensor, yet S1 is still listed at this path.
  // The sensor has to decide, not the state.
  const position = { ...motorItem, State: 'UNKNOWN' } as const;
  await openDialog({ Dialog: DeletePositionModal, props: { asset: pumpItem, position } });
  await expect.element(button('Delete sensor')).toBeEnabled();
  await expect.element(dialog.getByRole('button', { name: 'Delete', exact: true })).toBeDisabled();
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
