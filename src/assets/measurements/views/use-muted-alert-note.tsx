/*
 * Builds the note that alerts by class thresholds are muted for a position, with a link to the
 * documentation and, behind the isoUnmute flag, a way to turn them on again. The hook derives a
 * level from the position, and that level selects the translation keys throughout. Unmute asks for
 * confirmation first, then sends the update and reports success.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../../core/alerts.ts';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { PositionItem } from '../../../core/domain/assets.ts';
import { parseAssetId } from '../../../core/domain/ids.ts';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { requestUpdateAsset } from '../../../core/service/assets.ts';
import { RichTranslation } from '../../../i18n/RichTranslation.tsx';
import { ExternalLink, ExternalLinkButton } from '../../../widgets/buttons/ExternalLink.tsx';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';

/** What is muted from this threshold on. */
const MutedLevels = { ALARM: 'alarm', WARNING: 'warning' } as const;
/**
 * Either 'alarm' or 'warning'. These become part of translation keys, as in
 * 'position.position_note.warning_text', so renaming one means renaming its keys.
 */
type MutedLevel = (typeof MutedLevels)[keyof typeof MutedLevels];

/** Says that a position no longer warns, or raises alarms, by the thresholds of its class. */
export function useMutedAlertNote(position: PositionItem, feature: MeasurementFeature): ReactNode {
  const { t } = useTranslation();
  const { brandConfig, isFeatureFlagEnabled } = useAppContext();
  // The muting concerns the ISO thresholds, so charts of other features get no note.
  const level = feature === 'isoRmsVelocity' ? getMutedLevel(position) : undefined;
  return (
    level && (
      <>
        <RichTranslation
          i18nKey={`position.position_note.${level}_text`}
          components={{
            ExternalLink: <ExternalLink href={t(brandConfig.helpLinks.documentationHomeTrl)} />,
          }}
        />
        {isFeatureFlagEnabled('isoUnmute') && (
          <>
            {' '}
            <Unmute key={position.Id} position={position} level={level} />
          </>
        )}
      </>
    )
  );
}

/**
 * Both the flag and a threshold are required: IsMuted with 'ALARM' gives 'alarm', while IsMuted
 * without a threshold gives undefined and hence no note.
 */
function getMutedLevel({ ModelProperties }: PositionItem): MutedLevel | undefined {
  const { IsMuted, MutedThreshold } = ModelProperties?.VibrationISOProperties ?? {};
  return IsMuted && MutedThreshold ? MutedLevels[MutedThreshold] : undefined;
}

/**
 * The caller sets the position's Id as key, so switching to another position discards an open
 * question instead of carrying it over.
 */
function Unmute({ position, level }: { position: PositionItem; level: MutedLevel }) {
  const { t } = useTranslation();
  const [isAsking, setIsAsking] = useState(false);

  async function unmute() {
    // Closes the dialog before the request starts, so it cannot be confirmed a second time while
    // waiting.
    setIsAsking(false);
    const paths = parseAssetId(position.Id);
    if (!paths) return;
    try {
      await requestUpdateAsset({
        Asset: {
          ...paths,
          DisplayName: position.DisplayName,
          ModelProperties: { VibrationISOProperties: { IsMuted: false } },
        },
      }).doRequest();
      // Reached only if the request did not throw, so a refused update is never reported as a
      // success.
      void showSuccessAlert(`position.position_note.${level}_unmuted_success_message`);
    } catch {
      // The user has been told.
    }
  }

  return (
    <>
      <RichTranslation
        i18nKey={`position.position_note.${level}_unmute_text`}
        components={{
          UnmuteButton: <ExternalLinkButton wordWrap onClick={() => setIsAsking(true)} />,
        }}
      />
      <ConfirmModal
        visible={isAsking}
        header={t(`position.position_note.${level}_unmute_modal_header`)}
        confirmText={t('common.confirm')}
        cancelText={t('common.cancel')}
        onConfirm={unmute}
        onDismiss={() => setIsAsking(false)}
      >
        {t(`position.position_note.${level}_unmute_modal_question`)}
      </ConfirmModal>
    </>
  );
}
