/*
 * Fills the height of the content area with a picture and a text for a location without assets.
 * The text depends on whether the user may add some.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import styles from './assets-page.module.css';
import machine from './images/no-assets.svg';

/** Says, in place of an asset, that the location has none. */
export function NoAssetsPlaceholder() {
  const { t } = useTranslation();
  const { appLayoutContentHeight } = useAppContext();
  // Chooses between two texts: the one for users with the right has bold parts and needs
  // `RichTranslation`, the other is plain.
  const canWrite = useHasAccess('WRITE', 'ASSET');
  return (
    <div className={styles.center} style={{ height: appLayoutContentHeight }} data-cy="no-assets">
      <img className={styles.picture} src={machine} alt={t('asset.no_assets')} />
      <p className={styles.text}>
        {canWrite ? (
          <RichTranslation i18nKey="asset.no_assets_applayout" components={{ b: <b /> }} />
        ) : (
          t('asset.no_assets_applayout_no_access')
        )}
      </p>
    </div>
  );
}
