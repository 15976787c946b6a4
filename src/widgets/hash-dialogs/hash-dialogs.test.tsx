/*
 * Opens and closes dialogs through the address of a page in the browser, and checks what a dialog
 * is given and which address is left behind. One stub dialog prints its props as JSON, so a test
 * reads them from the element with the role "status". The latest `onDismiss` and the page's
 * `history` are kept outside the components, so that a test can still use them when a dialog or
 * its page has gone. Starting addresses are set before rendering, because `pushState` fires no
 * event that a mounted page could hear.
 */
import { lazy } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import type { HashHistory } from '../../core/router/hash-history.ts';
import { useHistory } from '../../core/router/router.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { AdapterButtonDropdown } from '../adapters/AdapterButtonDropdown.tsx';
import { ModalActionRegistry } from './definitions.ts';
import { splitDialogParameters } from './dialog-hashes.ts';
import type { HashDialogFrameProps } from './dialog-props.ts';
import { ModalButton } from './ModalButton.tsx';
import { type HashDialogs, HashDialogsContext } from './registered-dialogs.tsx';
import { useHashModal } from './use-hash-modal.tsx';
import { useModalMenuItem } from './use-modal-menu-item.ts';

initTranslations();

let dismiss: () => void;

/**
 * `JSON.stringify` drops undefined properties, so `params` is printed only if a comma follows the
 * id: "#addGateway" gives {"locationId":"//a"}, while "#addGateway," adds "params":"".
 */
function Dialog({ onDismiss, ...props }: HashDialogFrameProps) {
  dismiss = onDismiss;
  return (
    <div role="dialog">
      <output>{JSON.stringify(props)}</output>
      <button type="button" onClick={onDismiss}>
        Close
      </button>
    </div>
  );
}

/**
 * `addGateway` suspends when it is first rendered, so tests have to wait for it. `addProject` has
 * no entry: an address can name it, but `RegisteredDialog` then returns null.
 */
const dialogs: HashDialogs = {
  addGateway: lazy(async () => ({ default: Dialog })),
  editGateway: Dialog,
  removeProject: Dialog,
};
const dialog = page.getByRole('dialog');
const given = page.getByRole('status');
const button = (name: string) => page.getByRole('button', { name });

let history: HashHistory;
const onVisibilityChange = vi.fn();

/**
 * Sets `history`, so it must be rendered before a test uses that. `overrideShow` and
 * `onVisibilityChange` go to the gateway dialog alone; the recorded calls say nothing of the other
 * two.
 */
function Page({ overrideShow }: { overrideShow?: boolean }) {
  history = useHistory();
  const add = useHashModal({
    modalDefinition: ModalActionRegistry.addGateway,
    props: { locationId: '//a' },
    overrideShow,
    onVisibilityChange,
  });
  const edit = useHashModal({ modalDefinition: ModalActionRegistry.editGateway, props: {} });
  const unknown = useHashModal({ modalDefinition: ModalActionRegistry.addProject, props: {} });
  return (
    <HashDialogsContext value={dialogs}>
      <button type="button" onClick={add.showModal}>
        Add
      </button>
      {add.modal}
      {edit.modal}
      {unknown.modal}
    </HashDialogsContext>
  );
}

function Menu() {
  const add = useModalMenuItem(ModalActionRegistry.addGateway, { locationId: '//a' });
  const edit = useModalMenuItem(ModalActionRegistry.editGateway, {});
  return (
    <HashDialogsContext value={dialogs}>
      <AdapterButtonDropdown
        items={[add.item, edit.item]}
        onItemClick={(event) => {
          // Both handlers hear of the click and compare `detail.id` with their own id. `edit`
          // comes last: without that comparison the address would end at "#editGateway" whichever
          // item was clicked.
          add.onClick(event);
          edit.onClick(event);
        }}
      >
        Actions
      </AdapterButtonDropdown>
      {add.modal}
      {edit.modal}
    </HashDialogsContext>
  );
}

beforeEach(() => {
  saveFeatureFlags({});
  onVisibilityChange.mockReset();
  window.history.pushState(null, '', '#/a/@gateways');
});

test.each([
  ['#addGateway', { locationId: '//a' }],
  ['#addGateway,', { locationId: '//a', params: '' }],
  ['#editGateway,G1,Hall,L1', { params: 'G1,Hall,L1' }],
])('the address %s opens its dialog', async (hash, props) => {
  window.history.pushState(null, '', `#/a/@gateways${hash}`);
  await renderInApp(<Page />);
  await expect.element(given).toHaveTextContent(JSON.stringify(props));
});

// The name runs up to the first comma and must match exactly, case included, so "editGateway@YWJj"
// is one whole name. "#addProject" does match, but no dialog is registered for it.
test.each(['#addgateway', '#addGateways', '#editGateway@YWJj', '#addProject', ''])(
  'the address "%s" opens nothing',
  async (hash) => {
    window.history.pushState(null, '', `#/a/@gateways${hash}`);
    await renderInApp(<Page />);
    // `elements()` looks once and does not wait. Before the page is there, an empty result would
    // prove nothing.
    await expect.element(button('Add')).toBeVisible();
    expect(dialog.elements()).toEqual([]);
  },
);

test('closing a dialog is a step of its own, and one step back opens it again', async () => {
  await renderInApp(<Page />);
  expect(onVisibilityChange).not.toHaveBeenCalled();
  await userEvent.click(button('Add'));
  await userEvent.click(button('Close'));
  await expect.element(dialog).not.toBeInTheDocument();
  expect(location.hash).toBe('#/a/@gateways');
  // Closing has added an entry to the history, so the one before it still names the dialog.
  history.goBack();
  await expect.element(dialog).toBeVisible();
  expect(onVisibilityChange.mock.calls).toEqual([[true], [false], [true]]);
});

test.each([
  ['1', '#/gateways?location-id=a', '#/gateways?location-id=a#addGateway'],
  ['', '#/gateways', '#/gateways#addGateway'],
])('with the flag "apiv2" set to "%s" the page stays at %s', async (apiv2, closed, open) => {
  saveFeatureFlags({ apiv2 });
  window.history.pushState(null, '', '#/gateways?location-id=a');
  await renderInApp(<Page />);
  await userEvent.click(button('Add'));
  expect(location.hash).toBe(open);
  await userEvent.click(button('Close'));
  expect(location.hash).toBe(closed);
});

test('a dialog that shows itself does so once in the life of its page', async () => {
  const screen = await renderInApp(<Page overrideShow />);
  await expect.element(dialog).toBeVisible();
  await userEvent.click(button('Close'));
  // The address names the dialog again, but `wasDismissed` outweighs both the address and
  // `overrideShow`. Rendering without `overrideShow` does not reset it either.
  await userEvent.click(button('Add'));
  expect(location.hash).toBe('#/a/@gateways#addGateway');
  expect(dialog.elements()).toEqual([]);
  await screen.rerender(<Page />);
  expect(dialog.elements()).toEqual([]);
});

test('a dialog that closes after its page has gone changes nothing', async () => {
  const screen = await renderInApp(<Page overrideShow />);
  await expect.element(dialog).toBeVisible();
  await screen.unmount();
  // This address names the same dialog, so a dismissal that got through would visibly strip
  // "#addGateway" from it. The unmounted `RegisteredDialog` holds it back.
  history.push('/b#addGateway');
  dismiss();
  expect(location.hash).toBe('#/b#addGateway');
});

test.each([
  ['another one', '/a/@gateways#editGateway,G1,Hall,L1'],
  ['the same one again', '/a/@gateways#addGateway'],
])('what a closed dialog has begun ends late, and %s stays open', async (_, next) => {
  await renderInApp(<Page />);
  await userEvent.click(button('Add'));
  await expect.element(dialog).toBeVisible();
  // Must be taken now, as the next dialog overwrites `dismiss`. Even the same dialog opened again
  // is a new mount with its own `isMounted`, so this callback stays without effect.
  const endLate = dismiss;
  history.goBack();
  await expect.element(dialog).not.toBeInTheDocument();
  history.push(next);
  await expect.element(dialog).toBeVisible();
  endLate();
  expect(location.hash).toBe(`#${next}`);
});

// Left as it is, the comma in the first name would make four parameters of three. "%2C" travels as
// "%252C" and must be decoded exactly once, since a second time would turn it into a comma.
test.each(['Hall 1, South', '50%', 'Süd #2 "a?b"', '%2C'])(
  'a gateway called %s keeps its name on the way to its dialog',
  async (DisplayName) => {
    await renderInApp(<Page />);
    const gateway = { PhysicalId: 'G1', DisplayName, LocationId: '/a//b' };
    history.push(ModalActionRegistry.editGateway.path({ LocationId: '//a', gateway }));
    await expect.element(dialog).toBeVisible();
    const { params } = JSON.parse(given.element().textContent ?? '');
    expect(splitDialogParameters(params)).toEqual(['G1', DisplayName, '/a//b']);
  },
);

test('a button opens the dialog that it is named after', async () => {
  const props = { locationId: '//a' };
  await renderInApp(
    <HashDialogsContext value={dialogs}>
      <ModalButton modalDefinition={ModalActionRegistry.addGateway} modalProps={props} />
    </HashDialogsContext>,
  );
  await userEvent.click(button('Add gateway'));
  await expect.element(given).toHaveTextContent(JSON.stringify(props));
});

test('an item of a menu opens its own dialog', async () => {
  await renderInApp(<Menu />);
  await userEvent.click(button('Actions'));
  await userEvent.click(page.getByRole('menuitem', { name: 'Add gateway' }));
  await expect.element(given).toHaveTextContent('{"locationId":"//a"}');
  expect(location.hash).toBe('#/a/@gateways#addGateway');
});
