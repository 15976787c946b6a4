/** Some web views report no online state; they count as online. */
export function isNavigatorOnline(): boolean {
  return navigator.onLine ?? true;
}
