// What the tests of the dialogs share: a small plant, and a page that opens a dialog on it.
import type { ComponentType } from 'react';
import { page } from 'vitest/browser';
import { useAppContext } from '../../core/context/app-context.tsx';
import { type Asset, toAssetItem, toPositionItem } from '../../core/domain/assets.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import type { TestRequest, TestService } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setAssets } from '../../core/store/slices/asset-lists.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { setSensors } from '../../core/store/slices/sensors.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import type { HashDialogs } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { type Device, enterPlant, hallA, plant, renderPage } from '../../widgets/testing.tsx';

const SitePath = '/plant/a';
export const pump: Asset = { SitePath, AssetPath: '/pump1', DisplayName: 'Pump 1' };
/** Its path begins like that of pump 1. */
const pump10: Asset = { SitePath, AssetPath: '/pump10', DisplayName: 'Pump 10' };
/**
 * The one position of the plant. Its path continues that of pump 1, which makes it a part of that
 * pump, and its class id points to the class defined further down.
 */
export const motor: Asset = {
  SitePath,
  AssetPath: '/pump1/de',
  DisplayName: 'Motor',
  Type: 'MOTOR',
  IsoClass: 'CUSTOM',
  AssetClassId: 'c1',
  AssetClassName: 'Mills',
  State: 'HEALTHY',
};

export const pumpItem = toAssetItem(pump);
export const motorItem = toPositionItem(motor);

/**
 * One sensor for each pump. The store gets both, while the service lists only the first, S1. The
 * cast allows records that leave out the other fields of a sensor.
 */
const sensors = [
  { PhysicalId: 'S1', SitePath, AssetPath: '/pump1/de' },
  { PhysicalId: 'S10', SitePath, AssetPath: '/pump10/de' },
] as Sensor[];

/** Goes by the last part of the path. Nothing stands for an answer that changes nothing. */
export type Answers = Record<string, (body: never) => { status?: number; body?: unknown }>;

/**
 * Installs the answers and fills the store. A test may call it again to change the answers, but
 * that also dispatches the initial lists and the right to write once more, so its own changes to
 * the store belong after the call.
 */
export function enterSmallPlant(service: TestService, answers: Answers = {}) {
  const { store } = service;
  enterPlant(service, ({ path, body }: TestRequest) => {
    const operation = path.split('/').at(-1) ?? '';
    const ownAnswer = answers[operation];
    // An answer given by the test goes before the defaults, so a single operation can be made to
    // fail while the others keep working.
    if (ownAnswer) return ownAnswer(body as never);
    if (operation === 'CreateAsset' || operation === 'UpdateAsset') return { body };
    if (operation === 'asset-class') return { body: { AssetClassList: [mills] } };
    if (operation === 'ListAssets') return { body: { AssetList: [motor] } };
    // One body serves whatever is left: it carries S1 and the project together. The project is
    // read from the store at the time of the answer, so it matches what is held by then.
    return { body: { Sensors: sensors.slice(0, 1), Project: store.getState().project } };
  });
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  store.dispatch(setCurrentLocationId({ locationId: toLocationId(SitePath) }));
  store.dispatch(setAssets({ SitePath, AssetList: [pump, pump10, motor] }));
  store.dispatch(setSensors({ SitePath, Recursive: true, sensors }));
  setRight('WRITE');

  // Sets the same right for assets and sensors, at the project and at the site, so that dialogs
  // opened on either level find it. It is returned for tests that need less than WRITE.
  function setRight(right: AccessLevel) {
    const accessRights = { ASSET: right, SENSOR: right };
    for (const currentSitePath of ['/plant', SitePath]) {
      store.dispatch(setAccessRights({ currentSitePath, accessRights }));
    }
  }
  return { setRight };
}

/**
 * Declared below the function that uses it, which works because the answer reads it only once a
 * request arrives, after the module has loaded.
 */
const mills = {
  AssetClassId: 'c1',
  AssetClassName: 'Mills',
  AssetClassThresholds: { WarningThreshold: 0.003, AlarmThreshold: 0.006 },
};

/**
 * Tests give just the props of their own case; the dialog must also accept onDismiss, which is not
 * among them.
 */
interface DialogPageOptions<Props> {
  Dialog: ComponentType<Props & { onDismiss: () => void }>;
  props: Props;
  device?: Device;
  /** The page below the dialog. */
  address?: string;
}

/** Opens the dialog over a page that lists what the store holds. */
export function openDialog<Props extends object>({
  Dialog,
  props,
  device,
  address = `${SitePath}/@assets`,
}: DialogPageOptions<Props>) {
  return renderPage(<ListPage dialogProps={props} />, {
    address: `${address}#${definition.id}`,
    device,
    dialogs: { [definition.id]: Dialog } as HashDialogs,
  });
}

/** Any will do. */
const definition = ModalActionRegistry.addAssetClass;

function ListPage({ dialogProps }: { dialogProps: object }) {
  // Assets and positions are kept in separate groups of lists. Both are flattened into one, so a
  // rename or deletion in the store shows up in the names that tests read from this page.
  const { assetLists, positionLists } = useAppContext().assetsSlice;
  const { modal } = useHashModal({ modalDefinition: definition, props: dialogProps });
  const records: { Id: string; DisplayName: string }[] = [assetLists, positionLists].flatMap(
    (lists) => Object.values(lists).flat(),
  );
  return (
    <>
      <ul aria-label="Plant">
        {records.map(({ Id, DisplayName }) => (
          <li key={Id}>{DisplayName}</li>
        ))}
      </ul>
      {modal}
    </>
  );
}

/** The names on the page behind the dialog. */
export const shownNames = () =>
  page
    .getByRole('list', { name: 'Plant', includeHidden: true })
    .getByRole('listitem', { includeHidden: true })
    .elements()
    .map((item) => item.textContent);
