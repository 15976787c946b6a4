import { nativeDialogs } from '../native-dialogs.ts';

/** The user leaves the app for the phone's settings, switches something there, and comes back. */
export function visitSettings(name: string, set: (isOn: boolean) => void): void {
  const answer = (button: number) => {
    set(button === 2);
    document.dispatchEvent(new Event('resume'));
  };
  nativeDialogs.confirm("These are the phone's settings.", answer, name, ['Off', 'On']);
}
