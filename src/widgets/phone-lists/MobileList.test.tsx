/*
 * Runs the phone list and its rows in a browser, since scrolling, focus and the boxes of elements
 * are part of what is checked. SiteList holds the search text as a page would and hands the app
 * context out to the tests. Loader objects made from `idle` play the states of fetching, and a
 * rerender with another one plays the app's progress from page to page.
 */
import { useState } from 'react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { type AppContext, useAppContext } from '../../core/context/app-context.tsx';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import { idle } from '../testing.tsx';
import { MobileList, type MobileListProps } from './MobileList.tsx';
import { MobileListItem } from './MobileListItem.tsx';

initTranslations();

/**
 * Set anew whenever SiteList renders, so a test that waits on it reads the latest state.
 */
let context: AppContext;

type ListProps = Partial<MobileListProps<string>> & { search?: string };

/**
 * The props are spread last, so a test can replace the items, the row callback or the loader.
 * `search` is just the initial text; typing changes it afterwards.
 */
function SiteList({ search = '', ...props }: ListProps) {
  context = useAppContext();
  const [searchText, setSearchText] = useState(search);
  return (
    <div style={{ height: 500 }} data-testid="frame">
      <MobileList
        titleText="Sites"
        items={names}
        mapCallback={(name) => <MobileListItem key={name} main={name} />}
        filterCallback={(name) => name.includes(searchText)}
        searchText={searchText}
        setSearchText={setSearchText}
        empty="Add a site"
        loadingText="Loading sites"
        {...props}
      />
    </div>
  );
}

/**
 * "Hall 1" to "Hall 12". The text "Hall 1" is in four of them (1, 10, 11 and 12), and "Hall 13" is
 * in none.
 */
const names = Array.from({ length: 12 }, (_, index) => `Hall ${index + 1}`);

/**
 * Nothing is being loaded, but there is more to get.
 */
const open = { ...idle, canFetchMore: true };

// Puts the hash back, so that no test starts from the address another one has left.
beforeEach(() => window.history.pushState(null, '', '#/'));

// The number before the slash is there only when the search hides rows. The plus follows a list
// that is known to be cut short, a loader that can fetch more, or one that is loading a high
// volume; plain loading adds none.
test.each<[string, ListProps]>([
  ['12', {}],
  ['4/12', { search: 'Hall 1' }],
  ['4/12+', { search: 'Hall 1', listLoader: open }],
  ['12+', { couldNotLoadAll: true }],
  ['12+', { listLoader: open }],
  ['12', { listLoader: { ...idle, isLoading: true } }],
  ['12+', { listLoader: { ...idle, isLoading: true, isHighVolume: true } }],
])('the title counts %s', async (count, props) => {
  const screen = await renderInApp(<SiteList {...props} />);
  // Without `exact`, the name "Sites 12" would also match a counter called "Sites 12+".
  const counter = page.getByRole('status', { name: `Sites ${count}`, exact: true });
  await expect.element(counter).toHaveTextContent(`(${count})`);
  await expectAccessible(screen.container);
});

test('letters of twice the size keep the texts readable, and the buttons on the screen', async () => {
  await page.viewport(390, 844);
  const { style } = document.documentElement;
  style.fontSize = '20px';
  // The style sits on the root element, which outlives the test, so it has to be removed even when
  // an expectation fails.
  onTestFinished(() => void style.removeProperty('font-size'));
  const status = <span>Not connected</span>;
  await renderInApp(
    <SiteList
      actions={<AppButton>Standort hinzufügen und benennen</AppButton>}
      items={['Gateway']}
      mapCallback={(name) => (
        <MobileListItem key={name} main={name} status={status} statusPosition="center" />
      )}
    />,
  );
  const boxOf = (text: string) => page.getByText(text).element().getBoundingClientRect();
  await expect.element(page.getByText('Not connected')).toBeVisible();
  // The status has to start no higher than where the name ends, so the two do not share a line.
  expect(boxOf('Not connected').top).toBeGreaterThanOrEqual(boxOf('Gateway').bottom);
  const action = page.getByRole('button', { name: 'Standort' }).element().getBoundingClientRect();
  expect(action.right).toBeLessThanOrEqual(390);
});

// The list fetches when the need for more turns from false to true, so the loader has to pass
// through a state without `canFetchMore` before it is asked again.
test('a search asks for page after page until it finds something', async () => {
  const fetchMore = vi.fn(async () => {});
  const page1 = { ...open, fetchMore };
  const props = { search: 'Hall 13', items: names };
  const screen = await renderInApp(<SiteList {...props} listLoader={page1} />);
  await vi.waitFor(() => expect(fetchMore).toHaveBeenCalledTimes(1));
  await expect.element(page.getByText('Loading sites')).toBeVisible();

  await screen.rerender(<SiteList {...props} listLoader={{ ...idle, isLoading: true }} />);
  // A new object with the same `fetchMore`, as after a page that held no match: the need is back,
  // and the second call follows.
  await screen.rerender(<SiteList {...props} listLoader={{ ...page1 }} />);
  await vi.waitFor(() => expect(fetchMore).toHaveBeenCalledTimes(2));

  // Now there is nothing more to get: the loading text gives way to the message, and the count of
  // calls stays at two.
  await screen.rerender(<SiteList {...props} listLoader={idle} />);
  await expect.element(page.getByText('No matches')).toBeVisible();
  expect(page.getByText('Loading sites').elements()).toEqual([]);
  expect(fetchMore).toHaveBeenCalledTimes(2);
});

test('an empty list says how to fill it', async () => {
  await renderInApp(<SiteList items={[]} listLoader={idle} />);
  await expect.element(page.getByText('Add a site')).toBeVisible();
  // The typed letter turns an empty list into a search without result, which has a message of its
  // own.
  await userEvent.type(page.getByRole('searchbox'), 'x');
  await expect.element(page.getByText('No matches')).toBeVisible();
  expect(page.getByText('Add a site').elements()).toEqual([]);
});

// The first loading of an empty list shows the loading text, while a refresh leaves the hint in
// place.
test.each([
  [false, 'Loading sites'],
  [true, 'Add a site'],
])('an empty list that is loading, only for news: %s, says "%s"', async (isRefreshing, text) => {
  const listLoader = { ...idle, isLoading: true, isRefreshing };
  const { container } = await renderInApp(<SiteList items={[]} listLoader={listLoader} />);
  // The `$` asks for the text at the very end of the container, where the list puts its message.
  expect(container).toHaveTextContent(new RegExp(`${text}$`));
});

test('the search stays at hand, and whoever types in it goes on typing while the list scrolls', async () => {
  await renderInApp(<SiteList />);
  const field = page.getByRole('searchbox');
  await userEvent.type(field, 'Ha');
  // Focus in the field holds back the notice of an update until the field is left.
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(false));
  const inList = document.activeElement;
  // The list's outer element is what scrolls, not the frame around it.
  const list = page.getByTestId('frame').element().firstElementChild as Element;

  list.scrollTop = 400;
  // Once the header is out of view, the focus moves to the second field, which takes the next
  // letters: "Ha" and "ll" make "Hall" in the text both fields share.
  await vi.waitFor(() => expect(document.activeElement).not.toBe(inList));
  await userEvent.keyboard('ll');
  await expect.element(page.getByText('Hall 9')).toBeInTheDocument();
  expect(document.activeElement).toHaveValue('Hall');
  // Neither the change of focus nor the typing may move the list.
  expect(list.scrollTop).toBe(400);

  // A tap on the second field scrolls to the top, and the first field then takes the focus back.
  await userEvent.click(document.activeElement as Element);
  await vi.waitFor(() => expect(list.scrollTop).toBe(0));
  await vi.waitFor(() => expect(document.activeElement).toBe(inList));
  // Both fields are still mounted, but just the one in view may be found by its role.
  expect(field.elements()).toEqual([inList]);

  await userEvent.keyboard('{Enter}');
  expect(document.activeElement).toBe(document.body);
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(true));
});

test('a row opens by a tap anywhere but on its actions', async () => {
  const onClick = vi.fn();
  const screen = await renderInApp(
    <MobileListItem
      main="Pump 1"
      subs={['Hall 2', 'Kiln']}
      status="Online"
      isExpandable
      expandableSection="Bearing"
      actionsButton={<button type="button">Options</button>}
      onClick={onClick}
    />,
  );
  await userEvent.click(page.getByText('Hall 2'));
  await userEvent.click(page.getByRole('button', { name: 'Expand' }));
  // One call is from the text and one from the caret: both have the same handler.
  expect(onClick).toHaveBeenCalledTimes(2);
  await userEvent.click(page.getByRole('button', { name: 'Options' }));
  expect(onClick).toHaveBeenCalledTimes(2);
  // The row does not open by itself: the section waits for `expanded` from the parent.
  expect(page.getByText('Bearing').elements()).toEqual([]);
  await expectAccessible(screen.container);

  await screen.rerender(
    <MobileListItem main="Pump 1" isExpandable expanded expandableSection="Bearing" />,
  );
  await expect.element(page.getByText('Bearing')).toBeVisible();
  await expect
    .element(page.getByRole('button', { name: 'Collapse', expanded: true }))
    .toBeVisible();
});

test('beside the button that adds an asset it says why there has to be a site', async () => {
  const actions = <button type="button">Add asset</button>;
  await renderInApp(<SiteList actions={actions} disallowAssetCreationPopover />);
  await userEvent.click(page.getByRole('button', { name: 'Info' }));
  await expect.element(page.getByText('first switch to the site')).toBeVisible();
  await expect.element(page.getByRole('link')).toBeVisible();
});
