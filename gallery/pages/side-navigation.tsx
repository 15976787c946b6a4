/*
 * Shows the side navigation with three combinations of header and items. Each sample keeps its own
 * active address: following an entry reports the address to the wrapper, which stops the browser
 * from going there and passes it back as the active one. A click therefore moves the highlight
 * within one sample and leaves the page where it is.
 */
import { useState } from 'react';
import { Badge } from '../../src/kit/inputs/badge/Badge.tsx';
import type { NavigationItem } from '../../src/kit/layout/navigation/side-navigation/navigation-items.ts';
import {
  SideNavigation,
  type SideNavigationProps,
} from '../../src/kit/layout/navigation/side-navigation/SideNavigation.tsx';
import styles from './side-panel.module.css';

/**
 * Derives the address from the text, so link('Fans') leads to #/Fans. The startsAt values in Page
 * rely on this; renaming an entry means changing the matching startsAt too.
 */
const link = (text: string): NavigationItem => ({ type: 'link', text, href: `#/${text}` });

const plant: NavigationItem[] = [
  link('Overview'),
  {
    type: 'expandable-link-group',
    text: 'Assets',
    href: '#/Assets',
    items: [link('Pumps'), link('Fans'), link('Gearboxes and couplings of the second hall')],
  },
  {
    type: 'link-group',
    text: 'Gateways',
    href: '#/Gateways',
    items: [link('Online'), link('Offline')],
  },
  { type: 'link', text: 'Alarms', href: '#/Alarms', info: <Badge color="red">3</Badge> },
  { type: 'divider' },
  {
    type: 'link',
    text: 'Documentation',
    href: 'https://example.com',
    external: true,
    externalIconAriaLabel: 'Opens in a new tab',
  },
];

/**
 * Nests sections inside a section and inside a section group, to show the deeper levels.
 * Vibration, the starting entry of its sample, lies two sections down.
 */
const administration: NavigationItem[] = [
  {
    type: 'section',
    text: 'Plant',
    items: [
      link('Sites'),
      link('Locations'),
      { type: 'section', text: 'Thresholds', items: [link('Vibration'), link('Temperature')] },
    ],
  },
  { type: 'section', text: 'People', defaultExpanded: false, items: [link('Users')] },
  { type: 'divider' },
  {
    type: 'section-group',
    title: 'Project',
    items: [
      link('Settings'),
      { type: 'section', text: 'Reports', items: [link('Monthly')] },
      { type: 'expandable-link-group', text: 'Logs', href: '#/Logs', items: [link('Errors')] },
    ],
  },
];

/**
 * The SVG must be percent-encoded because its fill colour contains a #, which would otherwise
 * begin the fragment of the data address and cut the image short.
 */
const logo = {
  src: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="14" fill="#0073bb"/></svg>',
  )}`,
  alt: 'Plant',
  width: 24,
  height: 24,
};

export function Page() {
  return (
    <main className={styles.page}>
      <Sample header={{ text: 'Aldermoor', href: '#/' }} items={plant} startsAt="#/Fans" />
      <Sample
        header={{ text: 'Administration', href: '#/', logo }}
        items={administration}
        startsAt="#/Vibration"
      />
      <Sample header={{ href: '#/', logo }} items={plant.slice(0, 1)} startsAt="#/" />
    </main>
  );
}

function Sample({ startsAt, ...props }: SideNavigationProps & { startsAt: string }) {
  // The starting address is read once per sample; later values come from followed entries.
  const [activeHref, setActiveHref] = useState(startsAt);
  return (
    <SideNavigation
      {...props}
      activeHref={activeHref}
      onFollow={(event) => {
        // Without this the browser would follow the link itself and change the address of the
        // gallery page.
        event.preventDefault();
        setActiveHref(event.detail.href);
      }}
    />
  );
}
