// Tells what goes wrong because somebody moved the phone from what goes wrong by itself.

/** In this order: four of Android, three of iOS. */
const TagLostErrors = {
  TAG_WAS_LOST: 'Tag was lost.',
  NOT_CONNECTED: 'Not connected',
  CONNECTION_FAILED: 'Tag connection failed',
  ERROR_CONNECTING_TO_TAG: 'Error connecting to tag',
  IOS_TAG_CONNECTION_LOST: '100',
  IOS_TAG_RESPONSE_ERROR: '102',
  IOS_TAG_SESSION_INVALIDATED: '103',
};

export const NfcHumanError = {
  ...TagLostErrors,
  READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH: 'READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH',
  READ_MB_CTRL_DYN_INVALID_RESPONSE: 'READ_MB_CTRL_DYN_INVALID_RESPONSE',
};

/** The last sign, in the pairing under way, that the phone was moved. */
export const HumanErrorMemo: { humanError?: string } = {};

export function recordHumanError(error: unknown): void {
  const text = getErrorText(error);
  if (isTagLostError(text)) HumanErrorMemo.humanError = text;
}

/** Plugins fail with bare texts as well as with errors. */
export function getErrorText(error: unknown): string | undefined {
  if (typeof error === 'string') return error;
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : undefined;
}

export function isTagLostError(text: string | undefined): boolean {
  return Object.values<string | undefined>(TagLostErrors).includes(text);
}
