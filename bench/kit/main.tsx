// What bench/kit.mjs measures: components as the kit draws them, beside the same markup in bare React.
import '../../src/kit/theme/index.css';
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { Alert, Button, ButtonDropdown } from '../../src/kit/index.ts';
import { FirstPage, ResizableAssets, SearchableAssets } from './assets.tsx';
import { measureChartPaint, measurePointerMoves } from './charts.tsx';
import { copyMarkup } from './copy-markup.ts';
import { FilteredSensors } from './filtered-sensors.tsx';
import { Frame, measurePanels } from './frame.tsx';

/**
 * The text is the one thing that differs between two renderings of a sample, in the kit's version
 * as in the bare one.
 */
type Render = (text: string) => ReactNode;

const list = (length: number, draw: (index: number) => ReactNode) =>
  Array.from({ length }, (_, i) => draw(i));

/**
 * Each sample must show the text as a text node of its own, for `copyMarkup` finds the place by
 * comparing whole text nodes with the word it is given.
 */
const samples: Record<string, Render> = {
  '200 buttons': (text) =>
    list(200, (index) => <Button key={index}>{index === 20 ? text : `Asset ${index}`}</Button>),
  '50 alerts': (text) =>
    list(50, (index) => (
      <Alert key={index} header={`Gateway ${index}`}>
        {index === 20 ? text : 'Offline since noon'}
      </Alert>
    )),
  'a table of 50 rows': (text) => <FirstPage text={text} />,
  'the same in a page frame': (text) => <Frame content={<FirstPage text={text} />} />,
};

const menuItems = Array.from({ length: 100 }, (_, index) => ({
  id: `${index}`,
  text: `Site ${index}`,
}));

/** Draws it and lays it out, on a page of its own. */
function onPage<Result>(
  measure: (place: HTMLElement, draw: (node: ReactNode) => number) => Result,
) {
  // Each call has its own element and root, so the first `draw` mounts everything and later ones
  // update it. The measurement must be over when `measure` returns, as the root is then unmounted
  // at once.
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const result = measure(place, (node) => time(place, () => root.render(node)));
  root.unmount();
  place.remove();
  return result;
}

function time(place: HTMLElement, change: () => void): number {
  const start = performance.now();
  // Without `flushSync`, React could render after the clock has been read. Asking for the
  // rectangle then makes the browser compute the layout within the measured time too; painting is
  // not part of it.
  flushSync(change);
  place.getBoundingClientRect();
  return performance.now() - start;
}

/** Ms to the first layout, and to that after one changed text. */
function measureOnce(render: Render) {
  return onPage((_, draw) => {
    const first = draw(render('first'));
    // The clock is too coarse for a single one.
    const changes = list(10, (index) => index).map((index) => draw(render(`changed ${index}`)));
    // Each of the ten texts differs from the one before, so no rendering is without a change. The
    // result is their mean: 12 ms for all ten gives 1.2.
    return { first, again: changes.reduce((sum, it) => sum + it) / changes.length };
  });
}

/**
 * For the kit, only the click that opens the menu is timed, not the drawing of the closed button.
 * The bare copy is drawn from nothing in its opened state.
 */
function measureMenu(renderBare: Render) {
  const kit = onPage((place, draw) => {
    draw(<ButtonDropdown items={menuItems}>Sites</ButtonDropdown>);
    return time(place, () => place.querySelector('button')?.click());
  });
  return { kit, bare: onPage((_, draw) => draw(renderBare(''))) };
}

/**
 * Sorts a copy, so the caller's order stays. Of 40 numbers it takes the 21st, the upper of the two
 * in the middle; of none it gives 0.
 */
const median = (numbers: number[]) =>
  numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

const round = (ms: number) => Math.round(ms * 10) / 10;

/**
 * The ratio comes from the medians before they are rounded: 1.26 and 0.44 ms are shown as 1.3 and
 * 0.4, but `times` is 2.9, not 3.3.
 */
function compare(pairs: { kit: number; bare: number }[]) {
  const kit = median(pairs.map((it) => it.kit));
  const bare = median(pairs.map((it) => it.bare));
  return { kit: round(kit), 'bare React': round(bare), times: round(kit / bare) };
}

async function measureKit(runs: number) {
  const rows: Record<string, Partial<ReturnType<typeof compare>>> = {};
  for (const [name, render] of Object.entries(samples)) {
    // The sample is drawn once to be copied. `copyMarkup` reads the elements right away and keeps
    // only strings, so its function still works after this page is gone.
    const renderBare = onPage((place, draw) => {
      draw(render('changing'));
      return copyMarkup(place, 'changing');
    });
    // Both versions take turns within a run, so a machine that slows down midway affects the two
    // alike.
    const pairs = list(runs, () => null).map(() => ({
      kit: measureOnce(render),
      bare: measureOnce(renderBare),
    }));
    rows[name] = compare(pairs.map(({ kit, bare }) => ({ kit: kit.first, bare: bare.first })));
    rows[`${name}, one text changed`] = compare(
      pairs.map(({ kit, bare }) => ({ kit: kit.again, bare: bare.again })),
    );
  }
  // The menu has to be open before it is copied, or the copy would lack what the click adds.
  const renderMenu = onPage((place, draw) => {
    draw(<ButtonDropdown items={menuItems}>Sites</ButtonDropdown>);
    flushSync(() => place.querySelector('button')?.click());
    return copyMarkup(place, '');
  });
  rows['a menu of 100 items, opened'] = compare(
    list(runs, () => null).map(() => measureMenu(renderMenu)),
  );
  rows['4 lines of 1,000 points, painted'] = compare(await measureChartPaint(runs));
  // The count is part of the row's name, so the moves must be over before the row can be added.
  // There is no bare counterpart, hence a row with `kit` alone.
  const { times, drawnAgain } = await measurePointerMoves(runs);
  rows[`a pointer move over them, ${drawnAgain} lines drawn again`] = { kit: round(median(times)) };
  const panels = measurePanels(runs);
  rows[`a panel opened or closed, content drawn ${panels.contentDrawn} times`] = {
    kit: round(median(panels.times)),
  };
  return rows;
}

/**
 * Nothing is rendered here until one of the functions below is called. `measureKit` puts its own
 * elements into the same body and removes them, and bench/kit.mjs runs it before the others.
 */
const page = createRoot(document.body);
const showAssets = () => page.render(<SearchableAssets />);
const showResizableAssets = () => page.render(<ResizableAssets />);
const showFilteredSensors = () => page.render(<FilteredSensors />);

// bench/kit.mjs calls these by name in strings, which see globals but not the names inside a
// module.
Object.assign(globalThis, { measureKit, showAssets, showResizableAssets, showFilteredSensors });
