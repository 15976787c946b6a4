// Shows the component kit and the widgets in all their states: one file in pages/ is one page, its
// name is the address after the "#", and its export `Page` draws it.
import '../src/kit/theme/index.css';
import { type ComponentType, useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import styles from './gallery.module.css';

const pages = import.meta.glob<ComponentType>('./pages/*.tsx', { eager: true, import: 'Page' });
const pageByName = new Map(
  Object.entries(pages).map(([file, Page]) => [
    file.slice('./pages/'.length, -'.tsx'.length),
    Page,
  ]),
);

function Gallery() {
  const [name, setName] = useState(location.hash.slice(1));
  useEffect(() => {
    const follow = () => setName(location.hash.slice(1));
    addEventListener('hashchange', follow);
    return () => removeEventListener('hashchange', follow);
  }, []);

  const Page = pageByName.get(name);
  if (Page) return <Page />;
  return (
    <main className={styles.index}>
      <h1>Gallery</h1>
      <ul>
        {[...pageByName.keys()].map((it) => (
          <li key={it}>
            <a href={`#${it}`}>{it}</a>
          </li>
        ))}
      </ul>
    </main>
  );
}

const root = document.getElementById('root');
if (root) createRoot(root).render(<Gallery />);
