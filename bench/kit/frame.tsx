// A page in the frame: what the frame adds to it, and what a panel costs that opens or closes.
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { AppLayout, SplitPanel } from '../../src/kit/index.ts';
import { FirstPage } from './assets.tsx';

const labels = { navigationToggle: 'Open navigation', navigationClose: 'Close navigation' };

export function Frame({ content }: { content: ReactNode }) {
  return (
    <AppLayout
      ariaLabels={labels}
      navigation={<a href="#assets">Assets</a>}
      tools="An asset is a machine."
      breadcrumbs="Augsburg / Hall 2"
      splitPanel={<SplitPanel header="Details">No asset is selected.</SplitPanel>}
      content={content}
    />
  );
}

let contentDrawn = 0;

function CountedPage() {
  contentDrawn++;
  return <FirstPage text="" />;
}

/** Ms until the page is laid out again, and how often its content was drawn anew for that. */
export function measurePanels(runs: number) {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  flushSync(() => root.render(<Frame content={<CountedPage />} />));
  contentDrawn = 0;
  const times = Array.from({ length: runs }, (_, run) => {
    const name = run % 2 ? labels.navigationToggle : labels.navigationClose;
    const start = performance.now();
    flushSync(() => place.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click());
    place.getBoundingClientRect();
    return performance.now() - start;
  });
  root.unmount();
  place.remove();
  return { times, contentDrawn };
}
