import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isNativeApp } from '../../core/platform/platform.ts';
import { AndroidAppLogo, IosAppLogo } from '../../widgets/buttons/app-logos.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import styles from './asset-details.module.css';

/** Says how to pair sensors, which takes the phone app. */
export function NoSensorEmptyState() {
  const { t } = useTranslation();
  const { noSensorsTrl, helpLinks } = useAppContext().brandConfig;
  return (
    <>
      <AppContainer data-cy="no-sensor">
        <div className={styles.notice}>
          <b>{t('asset.no_sensor')}</b>
          <span>
            {t(noSensorsTrl)}{' '}
            <ExternalLink href={t(helpLinks.addSensorTrl)} text={t('asset.no_sensor_learn_more')} />
          </span>
        </div>
      </AppContainer>
      {!isNativeApp() && <AppInvitation />}
    </>
  );
}

function AppInvitation() {
  const { t } = useTranslation();
  const { pairSensor3Img, noSensorMultilineDescription2Trl, appLinks } =
    useAppContext().brandConfig;
  const stores = [
    { href: appLinks.android, logo: AndroidAppLogo, caption: t('asset.download_app.android') },
    { href: appLinks.ios, logo: IosAppLogo, caption: t('asset.download_app.ios') },
  ];
  return (
    <div className={styles.invitation}>
      <img className={styles.picture} src={pairSensor3Img} alt="" />
      <b>{t('asset.no_sensor_multiline_description_1')}</b>
      <p>{t(noSensorMultilineDescription2Trl)}</p>
      <div className={styles.stores}>
        {stores.map(({ href, logo, caption }) => (
          <a key={href} href={href} target="_blank" rel="noopener noreferrer">
            <img src={logo} alt={href} />
            {caption}
          </a>
        ))}
      </div>
    </div>
  );
}
