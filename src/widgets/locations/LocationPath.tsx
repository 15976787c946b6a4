/*
 * Draws the display names of a location and its known ancestors as inline text, topmost first,
 * with the divider before each name but the first. An id that the store does not know gives an
 * empty line, so nothing is drawn.
 */
import { Fragment, type ReactNode } from 'react';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AdapterIcon } from '../adapters/AdapterIcon.tsx';
import { getLocationLine } from './location-line.ts';
import styles from './location-path.module.css';

interface LocationPathProps {
  locationId: string;
  divider?: ReactNode;
}

/** Names a location together with those above it. */
export function LocationPath({
  locationId,
  divider = <AdapterIcon className={styles.divider} name="angle-right" variant="subtle" />,
}: LocationPathProps) {
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  return getLocationLine(locationsById, locationId).map(({ Id, DisplayName }, level) => (
    <Fragment key={Id}>
      {level > 0 && <> {divider} </>}
      <span>{DisplayName}</span>
    </Fragment>
  ));
}
