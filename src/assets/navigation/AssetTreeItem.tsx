import clsx from 'clsx';
import { type KeyboardEvent, memo, type RefObject, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type AppContext, useAppContext } from '../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { Icon } from '../../kit/index.ts';
import { SkipLink } from '../../widgets/buttons/SkipLink.tsx';
import { UnstyledBlockButton, UnstyledButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { VisuallyHidden } from '../../widgets/VisuallyHidden.tsx';
import { useSortedPositions } from '../details/use-sorted-positions.ts';
import { useShownPositions } from '../list/use-shown-positions.ts';
import { AssetStateIcon } from '../states/AssetStateIcon.tsx';
import { getAssetStateLabel } from '../states/asset-state-label.ts';
import { PositionStateBadge } from '../states/PositionStateBadge.tsx';
import { useListedAssetState } from '../states/use-listed-asset-state.ts';
import styles from './asset-tree.module.css';
import { isSameId } from './same-id.ts';

export type FocusedRecord = Partial<AppContext['currentVirtualAsset']>;

interface AssetTreeItemProps {
  asset: AssetItem;
  /** Whose row is marked: the open one, or the one that the keys have reached. */
  currentFocusedVirtualAsset: FocusedRecord;
  onSelectPreviousAsset: (asset: AssetItem) => void;
  onSelectNextAsset: (asset: AssetItem) => void;
}

/** An asset of the navigation, with its positions below it. */
export const AssetTreeItem = memo(function AssetTreeItem({
  asset,
  currentFocusedVirtualAsset: focused,
  onSelectPreviousAsset,
  onSelectNextAsset,
}: AssetTreeItemProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const positions = useSortedPositions(asset);
  const state = useListedAssetState(asset);
  const expansion = useTreeExpansion(asset, positions);

  const isFocused = isSameId(focused.position ?? focused.asset, asset);
  const isHighlighted = isFocused || (isSameId(focused.asset, asset) && positions.length === 0);
  const frame = useFocusWhen(isFocused);
  useOpenPositionInView(frame, asset, positions);
  const openAsset = () => history.push(PagePaths.assetDetails(asset));

  const keys: Partial<Record<string, () => void>> = {
    ArrowUp: () => onSelectPreviousAsset(asset),
    ArrowDown: () => onSelectNextAsset(asset),
    ArrowLeft: () => expansion.isExpanded && expansion.collapse(),
    ArrowRight: () => !expansion.isExpanded && expansion.expand(),
  };
  function onKeyDown(event: KeyboardEvent) {
    const act = keys[event.key];
    if (act) {
      event.preventDefault();
      act();
    }
    // The buttons in the frame answer to it themselves.
    if (event.key === 'Enter' && event.target === event.currentTarget) openAsset();
  }

  const stateLabel =
    state &&
    (getAssetStateLabel(t, state.assetState, state.connectivityState) || t('asset.no_sensor'));
  return (
    // biome-ignore lint/a11y/useSemanticElements: a group of links is no set of fields
    <div
      ref={frame}
      role="group"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys go from asset to asset
      tabIndex={0}
      className={styles.frame}
      aria-label={[t('asset.name'), asset.DisplayName, stateLabel].filter(Boolean).join(' ')}
      data-cy={`asset-tree-item-${asset.Id}`}
      onKeyDown={onKeyDown}
    >
      <div className={clsx(styles.asset, isHighlighted && styles.highlighted)}>
        {expansion.isExpandable ? (
          <UnstyledButton
            className={styles.caret}
            aria-expanded={expansion.isExpanded}
            aria-label={t(expansion.isExpanded ? 'common.collapse' : 'common.expand')}
            onClick={expansion.isExpanded ? expansion.collapse : expansion.expand}
          >
            <Icon name={expansion.isExpanded ? 'caret-down-filled' : 'caret-right-filled'} />
          </UnstyledButton>
        ) : (
          <span className={styles.caret} />
        )}
        {/* biome-ignore lint/a11y/useKeyWithClickEvents: the frame has the keys */}
        {/* biome-ignore lint/a11y/noStaticElementInteractions: a link unless its page is open */}
        <div
          className={styles.link}
          role={isHighlighted ? undefined : 'link'}
          aria-current={isHighlighted ? 'page' : undefined}
          onClick={openAsset}
        >
          <span className={styles.name} title={asset.DisplayName}>
            {asset.DisplayName}
          </span>
          <AssetStateIcon {...state} />
        </div>
      </div>
      {isHighlighted && <SkipTree />}
      {expansion.isExpanded && (
        <PositionRows
          asset={asset}
          positions={expansion.isExpandable ? positions : []}
          onFailure={expansion.giveUp}
        />
      )}
    </div>
  );
});

interface PositionRowsProps {
  asset: AssetItem;
  positions: PositionItem[];
  /** The positions can't be loaded. */
  onFailure: () => void;
}

function PositionRows({ asset, positions, onFailure }: PositionRowsProps) {
  useShownPositions(asset, onFailure);
  return positions.map((position) => <PositionRow key={position.Id} position={position} />);
}

function PositionRow({ position }: { position: PositionItem }) {
  const { t } = useTranslation();
  const history = useHistory();
  const current = useAppContext().currentVirtualAsset;
  const isOpen = isSameId(current.position ?? current.asset, position);
  return (
    <>
      <UnstyledBlockButton
        className={clsx(styles.position, isOpen && styles.highlighted)}
        aria-current={isOpen ? 'page' : undefined}
        data-cy={`position-tree-item-${position.Id}`}
        onClick={() => history.push(PagePaths.positionDetails(position))}
      >
        <VisuallyHidden>{t('position.name')} </VisuallyHidden>
        <span className={styles.name} title={position.DisplayName}>
          {position.DisplayName}
        </span>
        <PositionStateBadge position={position} />
      </UnstyledBlockButton>
      {isOpen && <SkipTree />}
    </>
  );
}

/** Leads from what is open into its page: there may be hundreds of rows in between. */
function SkipTree() {
  const { t } = useTranslation();
  return <SkipLink past={t('asset.name', { count: PluralTitleCount })} />;
}

/** A row opens by itself for the open position, and takes the user along when he closes it over that. */
function useTreeExpansion(asset: AssetItem, positions: PositionItem[]) {
  const history = useHistory();
  const { isFeatureFlagEnabled, currentVirtualAsset } = useAppContext();
  const [isExpanded, setIsExpanded] = useState(false);

  const { position } = currentVirtualAsset;
  const openPositionId = position?.AssetId === asset.Id ? position.Id : undefined;
  const [revealedId, setRevealedId] = useState<string>();
  if (openPositionId !== revealedId) {
    setRevealedId(openPositionId);
    if (openPositionId) setIsExpanded(true);
  }

  const count = isFeatureFlagEnabled('listAssetsRework') ? asset.PositionCount : positions.length;
  return {
    isExpandable: Boolean(count),
    isExpanded,
    expand: () => setIsExpanded(true),
    collapse: () => {
      setIsExpanded(false);
      if (openPositionId) history.push(PagePaths.assetDetails(asset));
    },
    /** Without positions to show. The row of the open one waits for them. */
    giveUp: () => setIsExpanded(openPositionId !== undefined),
  };
}

/** Takes the focus when nobody has it, or from another row. */
function useFocusWhen(isFocused: boolean) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const row = element.current;
    const { activeElement } = document;
    if (!isFocused || !row || row.contains(activeElement)) return;
    if (activeElement === document.body || row.parentElement?.contains(activeElement)) row.focus();
  }, [isFocused]);
  return element;
}

/**
 * Shows the position that opens in the open asset, and that asset again when it closes. What opens in another
 * one is the list's to show.
 */
function useOpenPositionInView(
  row: RefObject<Element | null>,
  asset: AssetItem,
  positions: PositionItem[],
): void {
  const current = useAppContext().currentVirtualAsset;
  const isOpen = isSameId(current.asset, asset);
  const openId = positions.find(({ Id }) => Id === current.position?.Id)?.Id;
  const before = useRef({ isOpen, openId });
  useEffect(() => {
    const { isOpen: wasOpen, openId: shownId } = before.current;
    before.current = { isOpen, openId };
    if (!wasOpen || !isOpen || openId === shownId) return;
    row.current?.querySelector('[aria-current]')?.scrollIntoView({ block: 'nearest' });
  }, [row, isOpen, openId]);
}
