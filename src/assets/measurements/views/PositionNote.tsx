/*
 * Wraps the note from useMutedAlertNote in the style of each screen. Where the hook has nothing to
 * tell, no wrapper is rendered either.
 */
import type { PositionItem } from '../../../core/domain/assets.ts';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import styles from './position-note.module.css';
import { useMutedAlertNote } from './use-muted-alert-note.tsx';

interface PositionNoteProps {
  position: PositionItem;
  feature: MeasurementFeature;
}

/** What there is to know about the alarms behind a chart. */
export function PositionNoteMobile({ position, feature }: PositionNoteProps) {
  const note = useMutedAlertNote(position, feature);
  return note && <div className={styles.mobile}>{note}</div>;
}

/**
 * The feature may be left out here; the default is the one feature for which the hook can return a
 * note.
 */
export function PositionNoteDesktop({
  position,
  feature = 'isoRmsVelocity',
}: Pick<PositionNoteProps, 'position'> & Partial<PositionNoteProps>) {
  const note = useMutedAlertNote(position, feature);
  return note && <div className={styles.desktop}>{note}</div>;
}
