/** Passes on to the document what the phone's system tells its apps. */
export function sendSystemEvents(): void {
  const send = (type: 'online' | 'offline' | 'resume') => document.dispatchEvent(new Event(type));
  addEventListener('online', () => send('online'));
  addEventListener('offline', () => send('offline'));
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') send('resume');
  });
}
