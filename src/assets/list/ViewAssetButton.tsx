/*
 * Draws a row that leads to the asset's own page, for use above its listed positions, whose row
 * style it shares.
 */
import { useTranslation } from 'react-i18next';
import type { AssetItem } from '../../core/domain/assets.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import styles from '../details/position-list-item.module.css';
import { rememberOpenedAsset } from './opened-asset.ts';

/** Leads from an asset whose positions are listed to the asset itself. */
export function ViewAssetButton({ asset }: { asset: AssetItem }) {
  const { t } = useTranslation();
  const history = useHistory();
  return (
    <UnstyledBlockButton
      className={styles.row}
      data-cy="view-asset"
      onClick={() => {
        // Noted before the address changes, in the same order as in the asset's own row, so that
        // the list can start at this asset again.
        rememberOpenedAsset(asset);
        history.push(PagePaths.assetDetails(asset));
      }}
    >
      {t('common.view', { name: asset.DisplayName })}
    </UnstyledBlockButton>
  );
}
