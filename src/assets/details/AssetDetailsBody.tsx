import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { Waiting } from '../../widgets/Waiting.tsx';
import { NoSensorEmptyState } from './NoSensorEmptyState.tsx';
import { PositionsTable } from './PositionsTable.tsx';
import { useAwaitsPositions } from './use-awaits-positions.ts';

interface AssetDetailsBodyProps {
  asset: AssetItem;
  positions: PositionItem[];
}

/** The positions of an asset on the desktop. Its name and actions stand in the header above. */
export function AssetDetailsBody({ asset, positions }: AssetDetailsBodyProps) {
  if (useAwaitsPositions(asset)) return <Waiting />;
  if (positions.length === 0) return <NoSensorEmptyState />;
  // Another asset's table begins without a selection, a search or an order.
  return <PositionsTable key={asset.Id} asset={asset} positions={positions} />;
}
