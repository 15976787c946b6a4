/*
 * Offers an update that the user may turn down, in one dialog for both the browser and the phone
 * app. The two exported components differ in the texts they pick and in how the update is
 * installed. Cancelling, dismissing and Back all skip this version.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { openAppStoreUpdate, reloadForUpdate } from '../../core/updates/install.ts';
import { useSkippableUpdate } from '../../core/updates/use-skippable-update.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { ClosedByBack } from './ClosedByBack.tsx';

export const WebRecommendedUpdateModal = () => (
  <RecommendedUpdateModal platform="webapp" install={reloadForUpdate} />
);

export const MobileRecommendedUpdateModal = () => (
  <RecommendedUpdateModal platform="mobile" install={openAppStoreUpdate} />
);

interface RecommendedUpdateModalProps {
  /**
   * This value becomes part of the translation keys, so a new platform also needs its own header,
   * body and button texts.
   */
  platform: 'webapp' | 'mobile';
  /**
   * Both installers are called in the same way, with the function that saves preferences and the
   * new version.
   */
  install: typeof reloadForUpdate;
}

/** An update that may be declined. */
function RecommendedUpdateModal({ platform, install }: RecommendedUpdateModalProps) {
  const { t } = useTranslation();
  const { allowToShowInAppUpdate, inAppUpdateContext, savePreference } = useAppContext();
  const { newVersion } = inAppUpdateContext;
  const { shouldAskToUpdate, skipVersion } = useSkippableUpdate(newVersion);
  if (!shouldAskToUpdate || !allowToShowInAppUpdate) return null;
  return (
    <ConfirmModal
      header={t(`in_app_update.${platform}.header`, { version: newVersion })}
      confirmText={t(`in_app_update.${platform}.action_button`)}
      cancelText={t('common.cancel')}
      onConfirm={() => install(savePreference, newVersion)}
      onDismiss={skipVersion}
    >
      <ClosedByBack close={skipVersion} />
      <p>{t(`in_app_update.${platform}.body`)}</p>
    </ConfirmModal>
  );
}
