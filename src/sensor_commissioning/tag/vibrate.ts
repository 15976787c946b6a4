/** One vibration of so many ms, or vibrations and pauses in turn. */
export function vibrate(pattern: number | number[]): void {
  if (navigator.vibrate) navigator.vibrate(pattern);
  else console.log('Vibration not supported.');
}
