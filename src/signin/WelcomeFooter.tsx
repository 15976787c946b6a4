/*
 * Draws the bottom of the signed-out pages: an optional logo, an invitation to the store apps and
 * three help links, with texts and addresses taken from the brand config. WelcomeFooter decides
 * which blocks appear and hands displayBadges on to AppInvitation, which uses StoreLink both
 * inside its translated sentence and around the badge images. No state is kept here; the output
 * follows from the props, the brand config, the platform and the mobile view.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { isNativeApp } from '../core/platform/platform.ts';
import { useMobileView } from '../core/store/hooks.ts';
import { RichTranslation } from '../i18n/RichTranslation.tsx';
import { AndroidAppLogo, IosAppLogo } from '../widgets/buttons/app-logos.ts';
import { ExternalLink } from '../widgets/buttons/ExternalLink.tsx';
import { PoweredByLogo } from './PoweredByLogo.tsx';
import styles from './welcome-footer.module.css';

interface WelcomeFooterProps {
  /**
   * Governs the badge images alone: the sentence with the same two store links stays when it is
   * false. In the native app it has no effect, as the whole invitation is left out there.
   */
  displayBadges: boolean;
  /** False only hides the links, so that nothing moves when they come. */
  displayLinks?: boolean;
}

/** What else the brand offers, below every page of signed-out users. */
export function WelcomeFooter({ displayBadges, displayLinks = true }: WelcomeFooterProps) {
  const { t } = useTranslation();
  // Link addresses go through t just like the texts, so a translation can lead to a page in its
  // own language.
  const { displayPoweredByQOR, helpLinks, brandNameTrl } = useAppContext().brandConfig;
  const isMobile = useMobileView();
  return (
    <footer className={styles.footer}>
      {displayPoweredByQOR && (
        <PoweredByLogo size={isMobile ? 'medium' : 'large'} margin="large" imageStyle="dark" />
      )}
      <div className={clsx(styles.links, !displayLinks && styles.unseen)}>
        {!isNativeApp() && <AppInvitation displayBadges={displayBadges} />}
        <p className={styles.help}>
          <ExternalLink
            showIcon={false}
            href={t(helpLinks.learnMoreTrl)}
            text={t('welcome.learn_more', { product: t(brandNameTrl) })}
          />
          <Separator />
          <ExternalLink
            showIcon={false}
            href={t(helpLinks.documentationHomeTrl)}
            text={t('welcome.documentation')}
          />
          <Separator />
          <ExternalLink showIcon={false} href={t(helpLinks.forumTrl)} text={t('welcome.forum')} />
        </p>
      </div>
    </footer>
  );
}

/**
 * Hidden from screen readers, which might otherwise read the bar out between two links.
 */
const Separator = () => <span aria-hidden="true">|</span>;

function AppInvitation({ displayBadges }: { displayBadges: boolean }) {
  const { t } = useTranslation();
  const { appLinks, brandShortNameTrl } = useAppContext().brandConfig;
  const isMobile = useMobileView();
  // The sentence is made of two separate translations, so the break or the space between them has
  // to be added here, or their words would run together.
  return (
    <>
      <p>
        {t('welcome.download_text_1', { productNameShort: t(brandShortNameTrl) })}
        {isMobile ? <br /> : ' '}
        <RichTranslation
          i18nKey="welcome.download_text_2"
          components={{
            GooglePlayLink: <StoreLink href={appLinks.android} />,
            AppStoreLink: <StoreLink href={appLinks.ios} />,
          }}
        />
      </p>
      {displayBadges && (
        <p className={styles.badges}>
          <StoreLink href={appLinks.android}>
            <img src={AndroidAppLogo} alt={appLinks.android} />
          </StoreLink>
          <StoreLink href={appLinks.ios}>
            <img src={IosAppLogo} alt={appLinks.ios} />
          </StoreLink>
        </p>
      )}
    </>
  );
}

/**
 * The children are optional because AppInvitation hands bare elements to RichTranslation, while
 * the badges bring an image. The rel values keep the opened page from reaching this one through
 * window.opener and from being told the referrer.
 */
function StoreLink({ href, children }: { href: string; children?: ReactNode }) {
  return (
    <a href={href} target="_blank" rel="noopener noreferrer">
      {children}
    </a>
  );
}
