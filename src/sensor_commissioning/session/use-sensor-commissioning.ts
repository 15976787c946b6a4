/*
 * Connects the tag reader with one SensorPairing that lives as long as the component. Each tag
 * handed over starts a session for the current position, which sends its news back through update
 * and warn into the state that the hook returns.
 */
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { PositionItem } from '../../core/domain/assets.ts';
import { getFeatureFlagValue } from '../../core/domain/flags.ts';
import { useTagReader } from '../tag/use-tag-reader.ts';
import { useWarning } from '../tag/use-warning.ts';
import { type CommissioningState, InitialCommissioningProgress } from './run-session.ts';
import { SensorPairing } from './sensor-pairing.ts';

const initialState: CommissioningState = {
  nfcDetectionProgress: 0,
  progress: InitialCommissioningProgress,
  commissioningDone: false,
};

/**
 * Pairs the sensor that the phone is held to with the position, as often as it takes. Calls back when
 * there is nothing more to try.
 */
export function useSensorCommissioning(
  position: PositionItem,
  close: () => void = () => {},
): CommissioningState & { errorMessage?: string } {
  const { t: translate } = useTranslation();
  const { brandConfig } = useAppContext();
  const [state, setState] = useState(initialState);
  // Merges into the former state, so that a session can send one field alone: { commissioningDone:
  // true } leaves the progress as it was.
  const update = useCallback(
    (change: Partial<CommissioningState>) => setState((former) => ({ ...former, ...change })),
    [],
  );
  const [errorMessage, warn] = useWarning();
  // Created once by the lazy initialiser, so that all sessions share one attempt and its failure
  // count across renders.
  const [pairing] = useState(() => new SensorPairing());

  useTagReader({
    iosText: translate('sensor.nfc_instructions.no_nfc_register_help'),
    onTag: ({ tag }) => {
      const failAtStep = getFeatureFlagValue('failSensorCommissioningAtStep');
      const screen = { position, translate, brandConfig, failAtStep, update, warn, close };
      return pairing.pair(tag, screen);
    },
    onIgnoredTag: () => pairing.noteIgnoredTag(),
    onIosSheetClosed: close,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a session is for one position
  useEffect(
    () => () => {
      // Cancelling comes first, so that the old session can no longer write into the state that is
      // reset next.
      pairing.cancel();
      setState(initialState);
    },
    [pairing, position.Id],
  );
  // Kept apart from the effect above: a change of position only cancels the session, while
  // unmounting also runs the cleanups.
  useEffect(() => () => pairing.close(), [pairing]);

  return { ...state, errorMessage };
}
