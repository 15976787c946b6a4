// Shows the component kit and the widgets in all their states: one file in pages/ is one page, its
// name is the address after the "#", and its export `Page` draws it.
import '../src/kit/theme/index.css';
import { type ComponentType, type ContextType, lazy, Suspense, useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { useFocusVisibleTracking } from '../src/kit/foundation/base/public-component.ts';
import { KitI18nContext } from '../src/kit/foundation/base/strings.ts';
import styles from './gallery.module.css';

const pages = Object.entries(
  import.meta.glob<ComponentType>('./pages/*.tsx', { import: 'Page' }),
).map(([file, load]) => ({
  name: file.slice('./pages/'.length, -'.tsx'.length),
  Page: lazy(async () => ({ default: await load() })),
}));

/** For the pages that leave them out: a screen reader has nothing else to call these buttons by. */
const labels: Record<string, string> = {
  clearAriaLabel: 'Clear',
  'i18nStrings.scrollLeftAriaLabel': 'Earlier tabs',
  'i18nStrings.scrollRightAriaLabel': 'Later tabs',
  'ariaLabels.previousPageLabel': 'Previous page',
  'ariaLabels.nextPageLabel': 'Next page',
};
const i18n: ContextType<typeof KitI18nContext> = {
  locale: null,
  format: (_packageName, _namespace, key, provided) => provided ?? (labels[key] as typeof provided),
};

function Gallery() {
  useFocusVisibleTracking();
  const [name, setName] = useState(readPageName);
  useEffect(() => {
    const follow = () => setName(readPageName());
    addEventListener('hashchange', follow);
    return () => removeEventListener('hashchange', follow);
  }, []);

  const page = pages.find((it) => it.name === name);
  if (page) {
    return (
      <KitI18nContext value={i18n}>
        <Suspense>
          <page.Page />
        </Suspense>
      </KitI18nContext>
    );
  }
  return (
    <main className={styles.index}>
      <h1>Gallery</h1>
      <ul>
        {pages.map((it) => (
          <li key={it.name}>
            <a href={`#${it.name}`}>{it.name}</a>
          </li>
        ))}
      </ul>
    </main>
  );
}

/** Behind a second "#" stands the dialog that a widget has opened. */
function readPageName(): string {
  return /^#\/?([^#]*)/.exec(location.hash)?.[1] ?? '';
}

const root = document.getElementById('root');
if (root) createRoot(root).render(<Gallery />);
