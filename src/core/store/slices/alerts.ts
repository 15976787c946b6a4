import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';
import type { TranslationKey } from '../../../i18n/keys.ts';

export type AlertType = 'info' | 'success' | 'warning' | 'error';

export interface PhraseContent {
  phrase: TranslationKey;
  args?: object;
}

/** A text to translate, or something ready to be shown. */
export type AlertContent = PhraseContent | ReactNode;

export interface AlertMessage {
  key: string;
  content: AlertContent[];
  alertType: AlertType;
  dismissible: boolean;
  onUserDismiss: () => void;
}

export function isPhraseContent(content: AlertContent): content is PhraseContent {
  return typeof content === 'object' && content !== null && 'phrase' in content;
}

export const addAlert = createAction<AlertMessage>('alerts/addAlert');
/** By its key. */
export const removeAlert = createAction<string>('alerts/removeAlert');

/**
 * The newest alert comes first. `createSlice` would freeze all that an alert's elements refer to, and
 * these still change.
 */
export function alerts(messages: AlertMessage[] = [], action: UnknownAction): AlertMessage[] {
  if (addAlert.match(action)) return [action.payload, ...messages];
  if (removeAlert.match(action)) {
    const index = messages.findIndex(({ key }) => key === action.payload);
    return index < 0 ? messages : messages.toSpliced(index, 1);
  }
  return messages;
}
