/*
 * Shows a full navigation bar, a bar with just a title and two buttons, and the full bar again in
 * a narrow box. Both full bars get the same identity, search field and utilities, so they can be
 * compared at two widths.
 */
import { useState } from 'react';
import { Input } from '../../src/kit/inputs/input/Input.tsx';
import {
  TopNavigation,
  type TopNavigationProps,
} from '../../src/kit/layout/navigation/top-navigation/TopNavigation.tsx';
import styles from './states.module.css';

/**
 * The SVG must be encoded, because a bare `#` in a URL starts the fragment and would cut the image
 * off at its fill colour; encoded, it becomes `%23`.
 */
const logo = {
  src: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32"><circle cx="16" cy="16" r="14" fill="#6cc4f0"/></svg>',
  )}`,
  alt: 'Home',
};

const i18nStrings: TopNavigationProps['i18nStrings'] = {
  searchIconAriaLabel: 'Search',
  searchDismissIconAriaLabel: 'Close search',
  overflowMenuTriggerText: 'More',
  overflowMenuTitleText: 'All',
  overflowMenuBackIconAriaLabel: 'Back',
  overflowMenuDismissIconAriaLabel: 'Close menu',
};

/**
 * The entries mix a link out of the app, a button with an icon and no text, and two menus, one
 * with a nested group. `disableUtilityCollapse` is set on the notifications alone.
 */
const utilities: TopNavigationProps['utilities'] = [
  {
    type: 'button',
    text: 'Documentation',
    href: 'https://example.com',
    external: true,
    externalIconAriaLabel: 'opens in a new tab',
  },
  {
    type: 'button',
    iconName: 'notification',
    title: 'Notifications',
    ariaLabel: 'Notifications, with news',
    badge: true,
    disableUtilityCollapse: true,
  },
  {
    type: 'menu-dropdown',
    iconName: 'settings',
    text: 'Plant',
    items: [
      { id: 'sites', text: 'Sites', href: '#top-navigation' },
      {
        id: 'people',
        text: 'People',
        items: [
          { id: 'users', text: 'Users' },
          { id: 'roles', text: 'Roles', disabled: true },
        ],
      },
    ],
  },
  {
    type: 'menu-dropdown',
    iconName: 'user-profile',
    text: 'Ada Falk',
    description: 'ada.falk@example.com',
    items: [
      { id: 'profile', text: 'Profile' },
      { id: 'sign-out', text: 'Sign out' },
    ],
  },
];

export function Page() {
  // One text serves both full bars, so what is typed into one search field appears in the other as
  // well.
  const [text, setText] = useState('');
  const search = (
    <Input
      type="search"
      ariaLabel="Search"
      placeholder="Search assets"
      value={text}
      onChange={({ detail }) => setText(detail.value)}
    />
  );
  // The logo is part of this identity; the second bar builds its own without one.
  const identity = { href: '#top-navigation', title: 'Kelvaron', logo };
  // Spreading an object literal passes each variable as the prop of the same name, so renaming one
  // of these variables would also rename the prop.
  return (
    <div className={styles.column}>
      <TopNavigation {...{ identity, search, utilities, i18nStrings }} />
      <TopNavigation
        {...{ i18nStrings }}
        identity={{ href: '#top-navigation', title: 'Aldermoor bottling plant' }}
        utilities={[
          { type: 'button', text: 'Support', href: '#top-navigation' },
          { type: 'button', variant: 'primary-button', text: 'Sign in' },
        ]}
      />
      <div className={styles.narrow}>
        <TopNavigation {...{ identity, search, utilities, i18nStrings }} />
      </div>
    </div>
  );
}
