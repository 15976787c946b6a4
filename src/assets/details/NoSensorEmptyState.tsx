/*
 * Explains why an asset shows no positions, in one of three ways. Those who may add them and sit
 * at a desktop browser get a hint and an invitation to the phone app. On a phone or in the app
 * they get a short help text, and viewers are told on any device that there is no sensor.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { AssetStateBadge } from '../../widgets/asset-state/AssetStateBadge.tsx';
import { AndroidAppLogo, IosAppLogo } from '../../widgets/buttons/app-logos.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import styles from './asset-details.module.css';

/** Stands in for the positions of an asset. Tells those who can add them how, and others what is the case. */
export function NoSensorEmptyState() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const canAdd = useHasAccess('WRITE', 'ASSET');
  // Sensors are paired by the phone app: whoever uses it is not sent there.
  if (canAdd && !isMobile && !isNativeApp()) {
    return (
      <>
        <AppContainer data-cy="no-sensor">
          <AssetStateBadge assetState="UNKNOWN" showSensorPairingHint />
        </AppContainer>
        <AppInvitation />
      </>
    );
  }
  // A viewer on the desktop ends up here too, since the branch above asks for the right first.
  return (
    <AppContainer data-cy="no-sensor">
      <div>{t(canAdd ? 'asset.no_positions_help' : 'asset.no_sensor_multiline_description_1')}</div>
    </AppContainer>
  );
}

function AppInvitation() {
  const { t } = useTranslation();
  // The images, store links and second text depend on the brand. That text is a translation key,
  // so it still has to go through t below.
  const { pairSensor3Img, noSensorMultilineDescription2Trl, appLinks } =
    useAppContext().brandConfig;
  // The address of a store is also the React key of its link, so the two addresses have to differ.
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
