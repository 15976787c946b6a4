/*
 * Turns the alerts in the store into two bars, with those the user can dismiss at the bottom and
 * the others at the top. Dismissing one removes it from the store, and the bars follow from there.
 */
import { useTranslation } from 'react-i18next';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { type AlertMessage, isPhraseContent, removeAlert } from '../../core/store/slices/alerts.ts';
import type { FlashbarItem } from '../../kit/index.ts';
import { AdapterFlashbar } from '../adapters/AdapterFlashbar.tsx';
import { selectFlashItems } from './select-flash-items.ts';

/** Where the program says what has happened: see core/alerts.ts. */
export function AlertFlashbar({ 'data-cy': dataCy }: { 'data-cy'?: string }) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const alerts = useStoreSelector((state) => state.alerts);

  // Phrases are translated on each render rather than when the alert is raised, so a message
  // follows the current language. Parts that are no phrase are shown as they are.
  const toFlashItem = (alert: AlertMessage): FlashbarItem => ({
    id: alert.key,
    type: alert.alertType,
    content: alert.content.map((part, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a message never change
      <span key={index}>{isPhraseContent(part) ? t(part.phrase, { ...part.args }) : part}</span>
    )),
    dismissible: alert.dismissible,
    dismissLabel: t('common.close'),
    ariaRole: 'status',
    // The alert leaves the store before its own callback runs, so that callback already finds it
    // gone.
    onDismiss: () => {
      dispatch(removeAlert(alert.key));
      alert.onUserDismiss();
    },
  });
  const { nonDismissibleItems, dismissibleItems } = selectFlashItems(alerts, toFlashItem);
  return (
    <div data-cy={dataCy}>
      <AdapterFlashbar position="top" items={nonDismissibleItems} />
      <AdapterFlashbar position="bottom" items={dismissibleItems} />
    </div>
  );
}
