import type { TelemetryPageRecord, TelemetrySessionRecord } from '../records.ts';

/** The session as the text of its cookie. */
export function encodeSession(session: TelemetrySessionRecord): string {
  return btoa(escapeNonAscii(JSON.stringify(session)));
}

/** Nothing for a text that no client has written. */
export function decodeSession(text: string): TelemetrySessionRecord | undefined {
  try {
    const session: unknown = JSON.parse(atob(text));
    return isSession(session) ? session : undefined;
  } catch {
    return undefined;
  }
}

/** JSON in characters that base64 can take, whatever the page ids are written in. */
function escapeNonAscii(json: string): string {
  return json.replace(
    /[^\0-\x7f]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
}

function isSession(value: unknown): value is TelemetrySessionRecord {
  if (!isRecord(value)) return false;
  const { sessionId, record, eventCount, page } = value;
  return (
    typeof sessionId === 'string' &&
    sessionId !== '' &&
    typeof record === 'boolean' &&
    isCount(eventCount) &&
    (page === undefined || isPage(page))
  );
}

function isPage(value: unknown): value is TelemetryPageRecord {
  return (
    isRecord(value) &&
    typeof value.pageId === 'string' &&
    isCount(value.interaction) &&
    isCount(value.start)
  );
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const isCount = (value: unknown): value is number =>
  Number.isSafeInteger(value) && Number(value) >= 0;
