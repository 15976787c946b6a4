/*
 * Picks at most one update prompt and renders the variant for the phone app or the browser. The
 * context around it tells the components inside that they belong to an update prompt.
 */
import { UpdatePromptContext } from '../../core/context/open-dialogs.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { type UpdatePrompt, useUpdatePrompt } from '../../core/updates/use-update-prompt.ts';
import { MobileMandatoryUpdateScreen } from './MobileMandatoryUpdateScreen.tsx';
import {
  MobileRecommendedUpdateModal,
  WebRecommendedUpdateModal,
} from './RecommendedUpdateModal.tsx';
import { UpdateSuccessModal } from './UpdateSuccessModal.tsx';
import { WebMandatoryUpdateModal } from './WebMandatoryUpdateModal.tsx';

/**
 * `satisfies` makes the compiler demand an entry for each kind of prompt, so a new kind cannot be
 * forgotten in either table.
 */
const PhonePrompts = {
  success: UpdateSuccessModal,
  mandatory: MobileMandatoryUpdateScreen,
  recommended: MobileRecommendedUpdateModal,
} satisfies Record<UpdatePrompt, unknown>;

const BrowserPrompts = {
  success: UpdateSuccessModal,
  mandatory: WebMandatoryUpdateModal,
  recommended: WebRecommendedUpdateModal,
} satisfies Record<UpdatePrompt, unknown>;

/** Asks for an update when there is one, and confirms it when it has been made. */
export function UpdatePrompts() {
  const prompt = useUpdatePrompt();
  if (!prompt) return null;
  const Prompt = (isNativeApp() ? PhonePrompts : BrowserPrompts)[prompt];
  return (
    <UpdatePromptContext value>
      <Prompt />
    </UpdatePromptContext>
  );
}
