import { readVistrel } from './analytics-hook-client.ts';

/** A page without analytics must not fill its memory with what it never sends. */
const MostPendingEvents = 100;

let pendingEvents: object[] = [];

/** Whether this window or the topmost one has analytics. */
function isVistrelEnabled(): boolean {
  return !!findHook();
}

/** Sends the event to the analytics of the page, or keeps it while there are none. */
export function emitVistrelCustomEvent(event: object) {
  const hook = findHook();
  if (!hook) {
    keepEvent(event);
    return;
  }
  try {
    hook('trackCustomEvent', { ...event, timestamp: Date.now() });
  } catch {
    console.warn('Cannot access vistrel method, probably we are with in a cross origin iFrame.');
  }
}

function keepEvent(event: object) {
  pendingEvents = [...pendingEvents, event].slice(-MostPendingEvents);
  if (!isVistrelEnabled()) return;
  const events = pendingEvents;
  pendingEvents = [];
  for (const it of events) emitVistrelCustomEvent(it);
}

function findHook() {
  return (
    readFrom(() => window, 'Cannot identify if Vistrel is available') ??
    readFrom(
      () => window.top,
      'Cannot access window.top, probably we are with in a cross origin iFrame.',
    )
  );
}

function readFrom(getFrame: () => Window | null, complaint: string) {
  try {
    const frame = getFrame();
    return frame ? readVistrel(frame) : undefined;
  } catch {
    console.warn(complaint);
    return undefined;
  }
}
