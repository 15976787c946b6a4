/*
 * Shows the form that must be filled in before an issue counts as resolved, and hands the finished
 * codes to its caller. The three fields share one choice, and the functions of closure-code.ts
 * decide what a new mode does to it, whether it is complete and what is sent. Two remarks depend
 * on that choice: one on alerts that will stop, taken from the position's past transitions, and
 * one on models that start anew.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { ClosureCode } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import {
  actionTakenOptions,
  ClosureCodeLists,
  type ClosureCodeOption,
  failureCauseOptions,
  failureModeOptions,
} from '../../core/domain/closure-codes.ts';
import { Alert, ColumnLayout, SpaceBetween } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';
import { chooseCommentaryTransition } from '../position/position-commentary.ts';
import {
  chooseFailureMode,
  getExceededThreshold,
  isChoiceComplete,
  isModeConclusive,
  resetsModels,
  toClosureCode,
} from './closure-code.ts';
import { useAssetStateTransitions } from './use-asset-state-transitions.ts';

interface ClosureCodeModalProps {
  position: PositionItem;
  /** Nothing can be sent now. */
  disabled: boolean;
  /**
   * Gets the codes with the implied ones filled in. For NO_ISSUE both cause and action arrive as
   * OTHER, although their fields are empty on the screen.
   */
  onSubmitClosureCode: (closureCode: ClosureCode) => Promise<unknown>;
  onDismiss: () => void;
}

/** Asks what had failed, why, and what was done about it. */
export function ClosureCodeModal({
  position,
  disabled,
  onSubmitClosureCode,
  onDismiss,
}: ClosureCodeModalProps) {
  const { t } = useTranslation();
  const { brandNameTrl, helpLinks } = useAppContext().brandConfig;
  // One object rather than three states, because choosing a mode can clear the cause and the
  // action in the same step.
  const [choice, setChoice] = useState({ FailureMode: '', FailureCause: '', ActionTaken: '' });
  // `toClosureCode` runs when the request is made, not while the user is still choosing.
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: () => onSubmitClosureCode(toClosureCode(choice)) },
    onDismiss,
  });
  // The transitions are asked for whatever the mode is. This is a hook, so it can't wait until
  // NO_ISSUE has been chosen.
  const anomaly = chooseCommentaryTransition(useAssetStateTransitions(position, 2));
  // False for other modes, and undefined when no VIBRATION_ISO model was in ALARM or WARNING.
  // Either way the remark is left out.
  const threshold = choice.FailureMode === 'NO_ISSUE' && getExceededThreshold(anomaly);

  const product = t(brandNameTrl);
  const helpLink = <ExternalLink wordWrap href={t(helpLinks.issueResolutionFeedbackTrl)} />;
  // Locks cause and action while the mode implies them. Going from IMBALANCE and WEAR to NO_ISSUE
  // empties the cause, and going on to BLOCKAGE unlocks it, still empty.
  const isCauseKnown = isModeConclusive(choice.FailureMode);
  return (
    <ResponsiveModal
      data-cy="closure-code-modal"
      header={t('asset.state.issue_resolution_feedback')}
      cancelText={t('common.cancel')}
      confirmText={t('asset.state.resolve')}
      confirmDisabled={disabled || !isChoiceComplete(choice)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <ColumnLayout borders="horizontal">
        <div>
          {t('asset.state.feedback_description')} {helpLink}
        </div>
        <SpaceBetween size="s">
          <CodeField
            label={t('asset.state.label.failure_mode')}
            placeholder={t('asset.state.placeholder.failure_mode')}
            options={failureModeOptions(ClosureCodeLists.failure_mode, t)}
            value={choice.FailureMode}
            onChoose={(mode) => setChoice(chooseFailureMode(choice, mode))}
          />
          {threshold && (
            <Note>
              {t(
                threshold === 'ALARM'
                  ? 'asset.state.alert_on_stop_iso_alarm_thresholds'
                  : 'asset.state.alert_on_stop_iso_warning_thresholds',
                { product },
              )}{' '}
              {helpLink}
            </Note>
          )}
        </SpaceBetween>
        <CodeField
          label={t('asset.state.label.failure_cause')}
          placeholder={t('asset.state.placeholder.failure_cause')}
          options={failureCauseOptions(ClosureCodeLists.failure_cause, t)}
          value={choice.FailureCause}
          disabled={isCauseKnown}
          onChoose={(FailureCause) => setChoice({ ...choice, FailureCause })}
        />
        <SpaceBetween size="s">
          <CodeField
            label={t('asset.state.label.action_taken')}
            placeholder={t('asset.state.placeholder.action_taken')}
            options={actionTakenOptions(ClosureCodeLists.action_taken, t)}
            value={choice.ActionTaken}
            disabled={isCauseKnown}
            onChoose={(ActionTaken) => setChoice({ ...choice, ActionTaken })}
          />
          {resetsModels(choice) && <Note>{t('asset.state.model_reset_note', { product })}</Note>}
        </SpaceBetween>
      </ColumnLayout>
    </ResponsiveModal>
  );
}

function Note({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  return <Alert statusIconAriaLabel={t('common.info')}>{children}</Alert>;
}

/**
 * The field keeps no value of its own: it shows `value` and reports a new one through `onChoose`.
 */
interface CodeFieldProps {
  label: string;
  placeholder: string;
  options: ClosureCodeOption[];
  /** Of the chosen option, or "". */
  value: string;
  disabled?: boolean;
  onChoose: (value: string) => void;
}

/**
 * `select` carries the placeholder and `disabled` through to the select. A value that matches no
 * option becomes null, so nothing is selected, and an option without a value is reported as "".
 * That keeps "" as the one sign of nothing chosen, on which `isChoiceComplete` relies.
 */
function CodeField({ label, value, options, onChoose, ...select }: CodeFieldProps) {
  const { t } = useTranslation();
  return (
    <AppFormField label={label}>
      <ResponsiveSelect
        {...select}
        na={t('common.na')}
        options={options}
        selectedOption={options.find((option) => option.value === value) ?? null}
        onChange={({ detail }) => onChoose(detail.selectedOption.value ?? '')}
      />
    </AppFormField>
  );
}
