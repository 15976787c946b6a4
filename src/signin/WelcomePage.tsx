/*
 * Shows the welcome page: the brand header, the footer and one of two bodies between them.
 * WelcomePage holds the one piece of state, a flag that Invitation turns on through onOpenForm,
 * whereupon ManualProjectLinkForm takes Invitation's place. The link that does this is rendered in
 * the native app alone, so a browser stays with the plain description.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { isNativeApp } from '../core/platform/platform.ts';
import { useRecordPageView } from '../core/telemetry.ts';
import { useAllowInAppUpdate } from '../core/updates/use-allow-in-app-update.ts';
import { RichTranslation } from '../i18n/RichTranslation.tsx';
import { Link } from '../kit/index.ts';
import projectLinkImg from './images/project-link.svg';
import { ManualProjectLinkForm } from './ManualProjectLinkForm.tsx';
import { WelcomeFooter } from './WelcomeFooter.tsx';
import { BrandHeader } from './WelcomeHeader.tsx';
import styles from './welcome-page.module.css';

/** For whoever opens the program without a project: where the link to one is found. */
export function WelcomePage() {
  // Nothing here sets it back to false, so the form stays until the page is unmounted.
  const [isFormOpen, setIsFormOpen] = useState(false);
  useRecordPageView('welcome');
  // Called on every platform, since React needs the same hooks in each render; the platform goes
  // in as an argument instead of a condition around the call.
  useAllowInAppUpdate(isNativeApp());
  return (
    <div className={styles.page}>
      <BrandHeader />
      <main className={styles.body}>
        {isFormOpen ? (
          <ManualProjectLinkForm />
        ) : (
          <Invitation onOpenForm={() => setIsFormOpen(true)} />
        )}
      </main>
      <WelcomeFooter displayBadges />
    </div>
  );
}

function Invitation({ onOpenForm }: { onOpenForm: () => void }) {
  const { t } = useTranslation();
  const { brandShortNameTrl } = useAppContext().brandConfig;
  const product = { productNameShort: t(brandShortNameTrl) };
  // The link's address is the welcome page itself, so it is onFollow that brings up the form.
  return (
    <>
      <p className={styles.text}>
        {isNativeApp() ? (
          <RichTranslation
            i18nKey="welcome.manual_sign_in.description"
            values={product}
            components={{ a: <Link fontSize="inherit" href="#/welcome" onFollow={onOpenForm} /> }}
          />
        ) : (
          t('welcome.description', product)
        )}
      </p>
      <img
        className={styles.picture}
        src={projectLinkImg}
        alt={t('login.welcome_description', product)}
      />
    </>
  );
}
