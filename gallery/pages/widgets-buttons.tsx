/*
 * Shows the buttons and links of the widgets: every kind of `AppButton` in three variants, icon
 * buttons, a narrow place, a header bar, links out of the app, store logos and bare clickable
 * areas. Nothing here has a click handler or state, so the page is about looks alone. Two style
 * modules are in use, `states` for layout shared with other pages and `styles` for this one, and
 * both have a `narrow` class, so the prefix matters.
 */
import { AppButton, type AppButtonProps } from '../../src/widgets/buttons/AppButton.tsx';
import { AndroidAppLogo, IosAppLogo } from '../../src/widgets/buttons/app-logos.ts';
import { ExternalLink, UnderlinedExternalLink } from '../../src/widgets/buttons/ExternalLink.tsx';
import { HeaderButton } from '../../src/widgets/buttons/HeaderButton.tsx';
import {
  UnstyledBlockButton,
  UnstyledInlineButton,
} from '../../src/widgets/buttons/UnstyledButton.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import states from './states.module.css';
import styles from './widgets-buttons.module.css';

/**
 * Each entry is drawn once per variant, which makes 3 × 6 = 18 buttons. The entry with an icon and
 * no text carries an `ariaLabel`, since it has no words to be named by.
 */
const kinds: AppButtonProps[] = [
  { children: 'Add gateway' },
  { children: 'Add gateway', iconName: 'add-plus' },
  { children: 'Next', iconName: 'angle-right', iconAlign: 'right' },
  { iconName: 'refresh', ariaLabel: 'Refresh' },
  { children: 'Refresh', iconName: 'refresh', loading: true, loadingText: 'Loading' },
  { children: 'Delete', iconName: 'remove', disabled: true },
];

/**
 * `as const` keeps the variants as literal types; as plain strings they would not fit the
 * `variant` prop. The key is the entry written as JSON, so two equal entries would clash, and so
 * would two that differ in a function alone, because JSON leaves functions out. An entry with a
 * `variant` of its own would win over the section's, as it is spread later.
 */
export function Page() {
  // The links go from the bare `href`, which leaves text and icon to the component, to a chosen
  // icon, no icon, and a long text with `wordWrap` inside a sentence. The badge in the header bar
  // is passed as a child of its button.
  return (
    <WidgetPage>
      <div className={states.column}>
        {(['normal', 'primary', 'link'] as const).map((variant) => (
          <section key={variant} className={styles.buttons}>
            <h2>{variant}</h2>
            {kinds.map((props) => (
              <AppButton key={JSON.stringify(props)} variant={variant} {...props} />
            ))}
          </section>
        ))}
        <section>
          <h2>icon</h2>
          <AppButton variant="icon" iconName="close" ariaLabel="Close" />
          <AppButton variant="icon" iconName="settings" ariaLabel="Settings" />
          <AppButton variant="icon" iconName="settings" ariaLabel="Settings" disabled />
        </section>
        <section className={styles.narrow}>
          <h2>in a narrow place</h2>
          <AppButton iconName="settings">Measurement frequency of the sensor</AppButton>
          <p>
            <AppButton fullWidth variant="primary">
              Confirm
            </AppButton>
          </p>
        </section>
        <section>
          <h2>in a header bar</h2>
          <div className={styles.header}>
            <HeaderButton variant="icon" iconName="menu" ariaLabel="Menu" />
            <HeaderButton iconName="caret-down-filled" iconAlign="right">
              Hall 2
            </HeaderButton>
            <HeaderButton variant="icon" iconName="notification" ariaLabel="Notifications">
              <span className={styles.badge}>12</span>
            </HeaderButton>
          </div>
        </section>
        <section className={states.narrow}>
          <h2>links out of the app</h2>
          <ExternalLink href="https://docs.example/" />
          <ExternalLink href="https://docs.example/" icon="envelope" text="Give feedback" />
          <ExternalLink href="https://docs.example/" showIcon={false} text="Forum" />
          <p>
            This gateway is not connected to the network. For more information, see{' '}
            <ExternalLink href="https://docs.example/" wordWrap>
              Troubleshooting of gateways and sensors
            </ExternalLink>
          </p>
          <p className={styles.coloured}>
            Gateway added. <UnderlinedExternalLink href="https://docs.example/" />
          </p>
        </section>
        <section>
          <h2>the phone app in its stores</h2>
          <img src={AndroidAppLogo} alt="Google Play" height="44" />{' '}
          <img src={IosAppLogo} alt="App Store" height="44" />
        </section>
        <section className={states.narrow}>
          <h2>bare areas</h2>
          <UnstyledBlockButton className={styles.card}>Pump 1, Hall 2</UnstyledBlockButton>
          <p>
            Series: <UnstyledInlineButton>Temperature</UnstyledInlineButton>
          </p>
        </section>
      </div>
    </WidgetPage>
  );
}
