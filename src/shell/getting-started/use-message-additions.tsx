/*
 * Extends success messages while the guide is under way. A transformer is registered for the
 * contents of alerts; it compares the message with the step recorded in the store and adds a text,
 * a help link and, except after the sensor, a button to the next step. That button calls the
 * functions of the guided steps, which record the following state, so each message prepares the
 * match for the next one.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'react-redux';
import { addAlertContentTransformer } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import {
  type AlertContent,
  isPhraseContent,
  type PhraseContent,
} from '../../core/store/slices/alerts.ts';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import type { StoreState } from '../../core/store/state.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { UnderlinedExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import styles from './getting-started.module.css';
import type { GuidedSteps } from './use-guided-steps.ts';

interface MessageAddition {
  text: PhraseContent;
  link: string;
  /** Nothing after the last step. */
  nextStep?: NextStepButtonProps;
}

/** The message that a step is done also leads to the next one. */
export function useMessageAdditions({ addAsset, addPosition }: GuidedSteps): void {
  const { t } = useTranslation();
  const { brandNameTrl, helpLinks } = useAppContext().brandConfig;
  const { getState, dispatch } = useStore<StoreState>();

  // Step and phrase must both fit: 'asset.addSuccess' during EXECUTE_STEP1 yields undefined, and
  // the message stays as it is.
  function findAddition({ phrase, args }: PhraseContent): MessageAddition | undefined {
    // Read when a message arrives, so the hook needs no subscription to the state and cannot
    // compare with an old one.
    const state = getState().userSettings.gettingStartedState;
    if (state === 'EXECUTE_STEP1' && phrase === 'gateway.commissioning.successfully_commissioned') {
      return {
        text: { phrase: 'gettingstarted.alert_additions.gateway_added' },
        link: t(helpLinks.addAssetTrl),
        nextStep: { text: 'asset.add', dataCy: 'getting-started-step2', onClick: addAsset },
      };
    }
    // The arguments may be missing, and the cast checks nothing; the test for Asset below is what
    // guards addPosition.
    const { Asset } = (args ?? {}) as { Asset?: AssetItem };
    if (state === 'EXECUTE_STEP2' && phrase === 'asset.addSuccess' && Asset) {
      return {
        text: { phrase: 'gettingstarted.alert_additions.asset_added' },
        link: t(helpLinks.addSensorTrl),
        nextStep: {
          text: 'position.add',
          dataCy: 'getting-started-step3',
          onClick: () => addPosition(Asset),
        },
      };
    }
    // Choosing an asset records EXECUTE_STEP3 and addPosition then replaces it by
    // ADD_SENSOR_CLICKED, so success can arrive in either state.
    const isInstallingSensor = state === 'EXECUTE_STEP3' || state === 'ADD_SENSOR_CLICKED';
    if (isInstallingSensor && phrase === 'sensor.commissioning.success_msg') {
      const args = { product: t(brandNameTrl) };
      return {
        text: { phrase: 'gettingstarted.alert_additions.sensor_added', args },
        link: t(helpLinks.measurementTrainingResourcesTrl),
      };
    }
    return undefined;
  }

  // Only a message that consists of a single phrase is extended. An extended one has more parts,
  // so it would pass through here unchanged.
  const extend = useLatestCallback((content: AlertContent[], dismiss: () => void) => {
    const [message] = content;
    const addition =
      content.length === 1 && isPhraseContent(message) ? findAddition(message) : undefined;
    if (!addition) return content;

    const { text, link, nextStep } = addition;
    const extended = [message, ' ', text, ' ', <UnderlinedExternalLink key="link" href={link} />];
    // The sensor was the last step: DISMISSED ends the guide, and the next sensor's message
    // matches no state.
    if (!nextStep) {
      dispatch(setGettingStartedState('DISMISSED'));
      return extended;
    }
    // The message goes away before the next step changes the address.
    const goOn = () => {
      dismiss();
      nextStep.onClick();
    };
    // The onClick after the spread replaces the step's own, which goOn calls.
    return [...extended, <NextStepButton key="next" {...nextStep} onClick={goOn} />];
  });

  // What the registration returns is handed to React as the cleanup of the effect.
  useEffect(() => addAlertContentTransformer(extend), [extend]);
}

interface NextStepButtonProps {
  text: TranslationKey;
  dataCy: string;
  onClick: () => void;
}

function NextStepButton({ text, dataCy, onClick }: NextStepButtonProps) {
  const { t } = useTranslation();
  return (
    <span className={styles['next-step']}>
      <AppButton data-cy={dataCy} onClick={() => onClick()}>
        {t(text)}
      </AppButton>
    </span>
  );
}
