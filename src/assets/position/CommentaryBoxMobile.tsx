/*
 * Derives the commentary from position, sensor and transition and shows it in a container of its
 * own, with a bold offline message.
 */
import { useTranslation } from 'react-i18next';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { Commentary } from './Commentary.tsx';
import type { CommentaryPanelProps } from './CommentaryPanelDesktop.tsx';
import { getPositionCommentary } from './position-commentary.ts';

/** Tells what is wrong with a position, if anything is. */
export function CommentaryBoxMobile({ position, sensor, transition }: CommentaryPanelProps) {
  const { t } = useTranslation();
  const commentary = getPositionCommentary(position, sensor, transition);
  // With neither flag set, Commentary would still return its outer div, and the container would
  // stand there empty.
  if (!commentary.isAnomalyDetected && !commentary.isSensorOffline) return null;
  return (
    <AppContainer>
      <Commentary
        {...{ commentary, transition }}
        offlineText={<b>{t('commentary_box.sensor_offline_mobile')}</b>}
      />
    </AppContainer>
  );
}
