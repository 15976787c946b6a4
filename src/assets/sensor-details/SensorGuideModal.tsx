/*
 * Shows a three-step guide in a dialog without a footer: getting the app, placing the sensor and
 * pairing it. Pictures, links and some of the texts come from the brand's configuration, the
 * others from fixed translation keys.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { GuideStep, GuideSteps } from '../../widgets/devices/GuideSteps.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import styles from './sensor-guide-modal.module.css';

/** What sensors are for, and how to pair one. */
export function SensorGuideModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  // The names ending in Trl hold translation keys, not finished text, so they go through t first.
  // That includes the two help links, whose address can thus differ by language, while the app
  // links are used as they are. The rest of the configuration is kept as brand for its pictures
  // and texts.
  const { appLinks, helpLinks, ...brand } = useAppContext().brandConfig;
  return (
    <ConfirmModal
      noFooter
      size="large"
      header={t('sensor.sensor_guide.title')}
      onDismiss={() => onDismiss()}
    >
      <p className={styles.description}>{t(brand.sensorGuideDescriptionTrl)}</p>
      <GuideSteps>
        <GuideStep
          isPictureLarge
          picture={brand.sensorGuide1Img}
          text={t(brand.sensorGuideStep1Trl)}
        >
          <ExternalLink href={appLinks.android} text={t('common.android_app')} />
          <ExternalLink href={appLinks.ios} text={t('common.ios_app')} />
        </GuideStep>
        <GuideStep
          isPictureLarge
          picture={brand.sensorGuide2Img}
          text={t('sensor.sensor_guide.step2')}
        >
          <ExternalLink href={t(helpLinks.sensorPositioningTrl)} text={t('common.user_guide')} />
        </GuideStep>
        <GuideStep
          isPictureLarge
          picture={brand.sensorGuide3Img}
          text={t(brand.sensorGuideStep3Trl)}
        >
          <ExternalLink href={t(helpLinks.sensorPairingTrl)} />
        </GuideStep>
      </GuideSteps>
    </ConfirmModal>
  );
}
