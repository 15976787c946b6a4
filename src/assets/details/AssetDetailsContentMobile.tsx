/*
 * Puts together what a phone shows of an asset: the header, then its positions or what stands in
 * for them, and last its location and actions. The positions and their counts come from the page,
 * while the right to write and the waiting are asked for here.
 */
import type { AssetStateCounts } from '../../core/domain/asset-health.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { Waiting } from '../../widgets/Waiting.tsx';
import { AssetDetailsContainer } from './AssetDetailsContainer.tsx';
import { AssetDetailsHeader } from './AssetDetailsHeader.tsx';
import { NoSensorEmptyState } from './NoSensorEmptyState.tsx';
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
  const addPositionDisabled = useWriteDisabled('ASSET');
  // An empty list means two things: not loaded yet, or really none. The empty state therefore
  // needs the wait to be over as well.
  const awaitsPositions = useAwaitsPositions(asset);
  useScrollToTop([asset.Id]);
  return (
    <>
      <AssetDetailsHeader {...{ asset, positions, addPositionDisabled }} />
      {awaitsPositions && <Waiting />}
      {positions.length > 0 && <PositionsSection {...{ asset, positions, stateCount }} />}
      {!awaitsPositions && positions.length === 0 && <NoSensorEmptyState />}
      <AssetDetailsContainer asset={asset} />
    </>
  );
}
