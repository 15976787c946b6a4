/*
 * Draws a location as a row with its name to choose and, where it has children, a toggle for the
 * list of them. The children are drawn by the same component, so the tree unfolds by recursion,
 * with one onClick handed down through the levels. Each item keeps for itself whether it is open.
 * Closing a branch unmounts the items in it, and they start from their first state when it opens
 * again.
 */
import clsx from 'clsx';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { sortByDisplayName } from '../../core/domain/asset-order.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useCurrentLocation, useStoreSelector } from '../../core/store/hooks.ts';
import { Icon } from '../../kit/index.ts';
import { UnstyledButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { getLocationLine } from '../../widgets/locations/location-line.ts';
import styles from './location-tree-item.module.css';

/**
 * onClick gets the location whose name was pressed, at whatever depth; the toggle only opens and
 * closes and does not call it.
 */
interface LocationTreeItemProps {
  location: Location;
  onClick: (location: Location) => void;
}

/** A location with those below it. The way to the current one is open at first. */
export function LocationTreeItem({ location, onClick }: LocationTreeItemProps) {
  const { t } = useTranslation();
  const { dropdownItemHighlightColor } = useAppContext().brandConfig;
  const { Id, DisplayName, Restricted } = location;
  const isCurrent = useCurrentLocation()?.Id === Id;
  // A location without an entry here counts as having no children and shows neither toggle nor
  // number.
  const children = useStoreSelector(({ locations }) => locations.locationChildren[Id]) ?? [];
  // useState takes its argument on the first render only. If the current location changes later,
  // branches stay as the user has set them.
  const [isExpanded, setIsExpanded] = useState(useIsAboveCurrentLocation(Id));

  const row = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the menu opens
  useEffect(() => {
    // 'nearest' scrolls no further than needed, and not at all if the row is already in view.
    if (isCurrent) row.current?.scrollIntoView({ block: 'nearest' });
  }, []);

  const hasChildren = children.length > 0;
  const listId = `${Id}-sublocations`;
  return (
    <li>
      <div ref={row} className={styles.row}>
        {hasChildren && (
          <UnstyledButton
            className={clsx(styles.toggle, !isExpanded && styles.collapsed)}
            aria-label={`${t(isExpanded ? 'common.collapse' : 'common.expand')} ${DisplayName}`}
            aria-expanded={isExpanded}
            aria-controls={listId}
            onClick={() => setIsExpanded(!isExpanded)}
          >
            <Icon name="angle-down" />
          </UnstyledButton>
        )}
        <UnstyledButton
          role="link"
          className={clsx(styles.name, isCurrent && styles.current)}
          style={{ '--highlight': dropdownItemHighlightColor } as CSSProperties}
          disabled={Restricted}
          aria-current={isCurrent || undefined}
          data-cy={`select-site-${Id}`}
          onClick={() => onClick(location)}
        >
          {DisplayName} {hasChildren && `(${children.length})`}
        </UnstyledButton>
      </div>
      {hasChildren && isExpanded && (
        <ul id={listId} className={styles.list}>
          {sortByDisplayName(children).map((child) => (
            <LocationTreeItem key={child.Id} location={child} onClick={onClick} />
          ))}
        </ul>
      )}
    </li>
  );
}

/**
 * Tells whether the id is on the line that getLocationLine gives for the current location. The
 * item uses the answer only for its first state, but as a hook this has to be called on each
 * render.
 */
function useIsAboveCurrentLocation(id: string): boolean {
  return useStoreSelector(({ locations: { locationsById, currentLocationId = '' } }) =>
    getLocationLine(locationsById, currentLocationId).some(({ Id }) => Id === id),
  );
}
