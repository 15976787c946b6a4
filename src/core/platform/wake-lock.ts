/** Keeps the screen awake while the phone works with a device, which nobody touches meanwhile. */
export function acquireWakeLock(): void {
  globalThis.powermanagement?.acquire(
    () => console.log('Wake lock acquired'),
    () => console.warn('Failed to acquire wake lock!'),
  );
}

export function releaseWakeLock(): void {
  globalThis.powermanagement?.release(
    () => console.log('Wake lock released'),
    () => console.warn('Failed to release wake lock!'),
  );
}
