import type { TranslationKey } from '../i18n/keys.ts';
import { AppConfig } from './domain/app-config.ts';
import {
  type AlertContent,
  type AlertMessage,
  type AlertType,
  addAlert,
  removeAlert,
} from './store/slices/alerts.ts';
import { getStore } from './store/store.ts';

type Dismiss = () => void;

interface AlertOptions {
  content: AlertContent[];
  alertType?: AlertType;
  /** In ms; 0 keeps the alert until it is closed. Each type has its own unless given. */
  ttl?: number;
  dismissible?: boolean;
  onUserDismiss?: () => void;
}

/** Shows a short message above the page. Resolves with a function that takes it away again. */
export async function showAlert({
  content,
  alertType = 'info',
  ttl = AppConfig.alertDuration[alertType],
  dismissible = true,
  onUserDismiss = () => {},
}: AlertOptions): Promise<Dismiss> {
  const key = String(Math.floor(Math.random() * Number.MAX_SAFE_INTEGER));
  const store = await getStore();
  const dismiss = () => {
    store.dispatch(removeAlert(key));
  };
  const alert: AlertMessage = {
    key,
    content: transformContent(content, dismiss),
    alertType,
    dismissible,
    onUserDismiss,
  };
  const newest = store.getState().alerts[0];
  if (newest && isSameError(alert, newest)) store.dispatch(removeAlert(newest.key));
  store.dispatch(addAlert(alert));
  if (ttl !== 0) setTimeout(dismiss, ttl);
  return dismiss;
}

export function showContentAlert(
  content: AlertContent[],
  alertType?: AlertType,
  ttl?: number,
  dismissible?: boolean,
  onUserDismiss?: () => void,
): Promise<Dismiss> {
  return showAlert({ content, alertType, ttl, dismissible, onUserDismiss });
}

function showPhraseAlert(
  phrase: TranslationKey,
  args: object = {},
  alertType?: AlertType,
  ttl?: number,
  dismissible?: boolean,
): Promise<Dismiss> {
  return showAlert({ content: [{ phrase, args }], alertType, ttl, dismissible });
}

export const showSuccessAlert = phraseAlertOf('success');
export const showErrorAlert = phraseAlertOf('error');
export const showWarningAlert = phraseAlertOf('warning');
export const showInfoAlert = phraseAlertOf('info');

function phraseAlertOf(alertType: AlertType) {
  return (phrase: TranslationKey, args?: object, ttl?: number, dismissible?: boolean) =>
    showPhraseAlert(phrase, args, alertType, ttl, dismissible);
}

type TransformContent = (content: AlertContent[], dismiss: Dismiss) => AlertContent[];

const AlertContentTransformers = new Set<TransformContent>();

/**
 * Lets a screen extend the alerts that it recognises, for instance by the next step. Returns a
 * function that ends this.
 */
export function addAlertContentTransformer(transform: TransformContent): () => void {
  AlertContentTransformers.add(transform);
  return () => {
    AlertContentTransformers.delete(transform);
  };
}

function transformContent(content: AlertContent[], dismiss: Dismiss): AlertContent[] {
  return [...AlertContentTransformers].reduce(
    (transformed, transform) => transform(transformed, dismiss),
    content,
  );
}

/** An error that comes again right away is shown once, with a fresh timer. */
function isSameError(alert: AlertMessage, newest: AlertMessage): boolean {
  if (alert.alertType !== 'error' || newest.alertType !== 'error') return false;
  try {
    return JSON.stringify(alert.content) === JSON.stringify(newest.content);
  } catch {
    // A mounted screen element has no JSON text.
    return false;
  }
}
