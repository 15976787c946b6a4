import { useTranslation } from 'react-i18next';
import type { AssetStateCounts } from '../../core/domain/asset-health.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { Spinner } from '../../kit/index.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { AssetDetailsContainer } from './AssetDetailsContainer.tsx';
import { AssetDetailsHeader } from './AssetDetailsHeader.tsx';
import styles from './asset-details.module.css';
import { PositionsSection } from './PositionsSection.tsx';
import { useAwaitsPositions } from './use-awaits-positions.ts';
import { useScrollToTop } from './use-scroll-to-top.ts';

interface AssetDetailsContentMobileProps {
  asset: AssetItem;
  positions: PositionItem[];
  stateCount: AssetStateCounts;
}

export function AssetDetailsContentMobile({
  asset,
  positions,
  stateCount,
}: AssetDetailsContentMobileProps) {
  const { t } = useTranslation();
  const addPositionDisabled = useWriteDisabled('ASSET');
  const awaitsPositions = useAwaitsPositions(asset);
  useScrollToTop([asset.Id]);
  return (
    <>
      <AssetDetailsHeader {...{ asset, positions, addPositionDisabled }} />
      {awaitsPositions && (
        <div className={styles.waiting}>
          <Spinner size="large" />
        </div>
      )}
      {positions.length > 0 && <PositionsSection {...{ asset, positions, stateCount }} />}
      {!awaitsPositions && positions.length === 0 && (
        <AppContainer>
          <div>{t('asset.no_positions_help')}</div>
        </AppContainer>
      )}
      <AssetDetailsContainer asset={asset} />
    </>
  );
}
