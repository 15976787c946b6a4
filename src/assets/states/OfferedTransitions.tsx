import { useTranslation } from 'react-i18next';
import { AppButton, type AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import type { StateTransitionActions } from './use-state-transition-actions.tsx';

interface OfferedTransitionsProps {
  actions: StateTransitionActions;
  buttonRef?: AppButtonProps['ref'];
}

/** A button for each way out of a position's state. */
export function OfferedTransitions({ actions, buttonRef }: OfferedTransitionsProps) {
  const { t } = useTranslation();
  return actions.transitions.map(({ state, action }, index) => (
    <AppButton
      // biome-ignore lint/suspicious/noArrayIndexKey: what was pressed becomes the next step, and keeps the focus
      key={index}
      ref={buttonRef}
      data-cy={`transition-${state}`}
      variant={action.primary ? 'primary' : 'normal'}
      disabled={actions.disabled}
      loading={actions.loading}
      onClick={() => actions.performTransitionAction(state)}
    >
      {t(action.label)}
    </AppButton>
  ));
}
