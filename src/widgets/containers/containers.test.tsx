/*
 * Renders the containers and the two hooks for write access in a browser, so that computed
 * margins, accessible names and descriptions can be checked as the user gets them. The tests share
 * one store, and those that depend on access rights dispatch them there themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { signOut } from '../../core/store/slices/identity.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { AppInput } from '../forms/AppInput.tsx';
import { showOn } from '../testing.tsx';
import { AppContainer } from './AppContainer.tsx';
import { LabeledField } from './LabeledField.tsx';
import { SectionList } from './SectionList.tsx';
import { TitleWithCount } from './TitleWithCount.tsx';
import { useOffersChanges } from './use-offers-changes.ts';
import { useWriteDisabled } from './use-write-disabled.ts';

initTranslations();

const store = await getStore();
// `void` drops what `showOn` returns, as Vitest would wait for a promise and take a function for a
// cleanup.
beforeEach(() => void showOn('desktop'));

test.each([
  [12, 'Gateways\u00a0(12)'],
  [0, 'Gateways'],
])('a title with the count %i reads "%s"', async (count, text) => {
  await renderInApp(<TitleWithCount title="Gateways" count={count} />);
  // The comparison is exact: the space has to be the non-breaking one, and a count of 0 may leave
  // neither space nor brackets behind.
  expect(page.getByRole('heading', { level: 2 }).element().textContent).toBe(text);
});

test('a container keeps its parts away from the edges, unless told not to', async () => {
  const texts = (noContentGutter: boolean) => (
    <AppContainer title="Gateways" noContentGutter={noContentGutter}>
      <p>Hall 1</p>
      <p>Hall 2</p>
    </AppContainer>
  );
  const screen = await renderInApp(texts(false));
  const frame = screen.container.firstElementChild as HTMLElement;
  // Computed paddings come in pixels, so "20px" is parsed to 20.
  const inset = (text: string) =>
    Number.parseFloat(getComputedStyle(page.getByText(text).element()).paddingLeft);
  expect([inset('Hall 1'), inset('Hall 2')]).toEqual([20, 20]);
  await screen.rerender(texts(true));
  expect([inset('Hall 1'), inset('Hall 2')]).toEqual([0, 0]);
  // The gutter concerns the inside only: the margin below the container is there even without it.
  expect(getComputedStyle(frame).marginBottom).toBe('20px');
});

test.each([
  [false, ['0px', '0px', '20px']],
  [true, ['0px', '0px', '0px']],
])('the parts of a section join; nothing follows: %s', async (noMargin, margins) => {
  const items = [<p key="docs">Documentation</p>, <p key="forum">Forum</p>];
  const screen = await renderInApp(
    <SectionList header={<TitleWithCount title="Help" />} items={items} noMargin={noMargin} />,
  );
  // The section renders a fragment, so its header and items lie side by side here instead of in an
  // element of their own.
  const containers = [...screen.container.children];
  expect(containers.map((it) => it.textContent)).toEqual(['Help', 'Documentation', 'Forum']);
  // With two items the index 0 is less than 1, so the first loses its margin. The last, with index
  // 1, keeps its 20px unless `noMargin` is set. The header has none in either case.
  expect(containers.map((it) => getComputedStyle(it).marginBottom)).toEqual(margins);
});

test('a labelled field names and describes the control in it', async () => {
  const screen = await renderInApp(
    <LabeledField label="Rename the site" hintTextAbove="Its name" hintTextBelow="64 characters">
      <AppInput value="Hall 2" onChange={() => {}} />
    </LabeledField>,
  );
  // No id is given to the field or the input, so finding the input by this name shows that both
  // use the one the field has made.
  const input = page.getByRole('textbox', { name: 'Rename the site' });
  await expect.element(input).toHaveAccessibleDescription('Its name 64 characters');
  await expectAccessible(screen.container);
});

const WriteState = () => <output>{String(useWriteDisabled('SITE'))}</output>;

// Either reason is enough to disable writing, so just the row with both connection and right
// expects false.
test.each<[online: boolean, AccessLevel, isDisabled: boolean]>([
  [true, 'WRITE', false],
  [true, 'READ', true],
  [false, 'WRITE', true],
])('online: %s, with the right to %s, writing is disabled: %s', async (online, right, disabled) => {
  // The hook takes `online` from the app context, so the getter is replaced before anything
  // renders.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online);
  store.dispatch(
    setAccessRights({ currentSitePath: toSitePath(''), accessRights: { SITE: right } }),
  );
  await renderInApp(<WriteState />);
  await expect.element(page.getByText(String(disabled))).toBeVisible();
});

function Offer() {
  return useOffersChanges('SITE') ? <button type="button">Edit</button> : 'Nothing to change';
}

test('a link to a dialog offers nothing to those who turn out to have no right to it', async () => {
  store.dispatch(signOut());
  // The address already names a dialog, which is the case where `useOffersChanges` would keep the
  // offer for someone who had the right and lost it.
  window.history.pushState(null, '', '#/sites#editSite');
  await renderInApp(<Offer />);
  await expect.element(page.getByRole('button', { name: 'Edit' })).toBeVisible();
  store.dispatch(
    setAccessRights({ currentSitePath: toSitePath(''), accessRights: { SITE: 'READ' } }),
  );
  // While the rights were unknown the button was offered, but that did not count as granted.
  // `wasGranted` therefore stayed false, and the open dialog cannot hold the offer.
  await expect.element(page.getByText('Nothing to change')).toBeVisible();
});
