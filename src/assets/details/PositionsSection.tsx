/*
 * Lists the positions of an asset in a section that can be folded, under a strip that counts their
 * states. A tap on a row goes to the page of that position. Besides showing what it is given, the
 * section requests the sensors of the asset at intervals, because the menus in the rows depend on
 * them.
 */
import { useTranslation } from 'react-i18next';
import type { AssetStateCounts } from '../../core/domain/asset-health.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { requestListSensors } from '../../core/service/sensors.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { ExpandableSection } from '../../kit/index.ts';
import { StateCountStrip } from '../states/StateCountStrip.tsx';
import { PositionListItem } from './PositionListItem.tsx';
import styles from './positions-section.module.css';
import { useScrollToTop } from './use-scroll-to-top.ts';

/**
 * In milliseconds, so every ten seconds.
 */
const PositionsRefreshInterval = 10_000;

interface PositionsSectionProps {
  asset: AssetItem;
  positions: PositionItem[];
  stateCount: AssetStateCounts;
}

/** The positions of an asset on a phone. */
export function PositionsSection({ asset, positions, stateCount }: PositionsSectionProps) {
  const { t } = useTranslation();
  const history = useHistory();
  // Returns nothing: the rows find their sensors in the store by the id of the position.
  usePositionSensors(asset);
  useScrollToTop([asset.Id]);
  // The number of positions is used twice: it picks the singular or plural of the title and stands
  // in brackets behind it, as in (3).
  return (
    <ExpandableSection
      variant="container"
      defaultExpanded
      headerText={t('position.name', { count: positions.length })}
      headerCounter={`(${positions.length})`}
      headingTagOverride="h2"
      data-cy="positions"
    >
      <StateCountStrip className={styles.counts} counts={stateCount} />
      <div className={styles.list}>
        {positions.map((position) => (
          <PositionListItem
            key={position.Id}
            asset={asset}
            position={position}
            showMachineClass
            onClick={() => history.push(PagePaths.positionDetails(position))}
          />
        ))}
      </div>
    </ExpandableSection>
  );
}

/** Whether there is a sensor to delete is for the menus of the positions to know. */
function usePositionSensors({ Id }: AssetItem): void {
  // Just the request is taken from the hook; its loading state is of no interest, so the list does
  // not change while sensors are fetched.
  const { doRequest } = useRequest(requestListSensors);
  useAutoRefresh(
    async () => {
      // An id that cannot be parsed skips the request.
      const paths = parseAssetId(Id);
      // Sensors belong to the positions below the asset, so the request has to reach deeper than
      // the asset itself, whatever the feature flags say.
      if (paths) await doRequest({ ...paths, Recursive: true });
    },
    { interval: PositionsRefreshInterval, restartOn: [Id] },
  );
}
