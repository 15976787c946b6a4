/*
 * Covers the whole phone screen with a request to update. The close button and Back both hide the
 * reminder, while the main button goes to the app store and hands over the new version together
 * with the function that saves preferences. Whether anything is shown depends on the reminder's
 * own state and on the app context allowing it.
 */
import { useId } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { openAppStoreUpdate } from '../../core/updates/install.ts';
import { useMandatoryReminder } from '../../core/updates/use-update-prompt.ts';
import { FocusTrap } from '../../kit/foundation/base/focus.tsx';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { ClosedByBack } from './ClosedByBack.tsx';
import styles from './mobile-mandatory-update-screen.module.css';

/** An update that the phone's user can only put off. */
export function MobileMandatoryUpdateScreen() {
  const { t } = useTranslation();
  const { allowToShowInAppUpdate, inAppUpdateContext, savePreference, brandConfig } =
    useAppContext();
  const { newVersion } = inAppUpdateContext;
  const { isVisible, hide } = useMandatoryReminder();
  const titleId = useId();
  // The return comes after all the hooks, because React needs them to run in the same order in
  // each render.
  if (!isVisible || !allowToShowInAppUpdate) return null;
  // Rendering into the body frees the screen from the layout of its parents, and React context
  // still reaches it. The trap keeps the focus inside, as the page below is still there.
  return createPortal(
    <FocusTrap autoFocus restoreFocus>
      <div role="dialog" aria-modal aria-labelledby={titleId} className={styles.screen}>
        <ClosedByBack close={hide} />
        <AppButton
          className={styles.close}
          variant="icon"
          iconName="close"
          ariaLabel={t('common.close')}
          onClick={hide}
        />
        <div className={styles.content}>
          <img className={styles.icon} src={brandConfig.productIconInvertedImg} alt="" />
          <h1 id={titleId} className={styles.title}>
            {t('in_app_update.mobile.header', { version: newVersion })}
          </h1>
          <p className={styles.body}>{t('in_app_update.mobile.body')}</p>
          <AppButton
            variant="primary"
            onClick={() => openAppStoreUpdate(savePreference, newVersion)}
          >
            {t('in_app_update.mobile.action_button')}
          </AppButton>
        </div>
      </div>
    </FocusTrap>,
    document.body,
  );
}
