// What the native shell puts on the page for the program to call. In a browser none of it is there,
// and a bare name that is not there throws: write `globalThis.inAppBrowser?.open(...)`.

declare global {
  /** The bridge to the phone. The page belongs to the phone app exactly when it is there. */
  var nativeShell: NativeShell | undefined;
  var deviceInfo: DeviceInfoPlugin | undefined;
  var deepLinks: DeepLinksPlugin | undefined;
  var hideScreenPlugin: HideScreenPlugin | undefined;
  var secureStoragePlugin: SecureStoragePlugin | undefined;
  var inAppBrowser: InAppBrowser | undefined;
  var nativeDialogs: NativeDialogs | undefined;
  var qrScanner: QrScanner | undefined;
  var powermanagement: PowerManagementPlugin | undefined;
  /** On Android only. */
  var FCM: FcmPlugin | undefined;
  /** On iOS only. */
  var apnsPlugin: ApnsPlugin | undefined;

  interface DocumentEventMap {
    /** The plugins may be called from now on. */
    deviceready: Event;
    /** The app is back in the foreground. */
    resume: Event;
    online: Event;
    offline: Event;
  }
}

export interface NativeShell {
  platformId: 'android' | 'ios';
  /** Calls one action of a service on the phone's side. */
  exec(
    success: (answer: unknown) => void,
    failure: (error: unknown) => void,
    service: string,
    action: string,
    args: unknown[],
  ): void;
}

interface DeviceInfoPlugin {
  manufacturer: string;
  model: string;
  /** The name of the phone's system, and its version. */
  platform: string;
  version: string;
  shellVersion: string;
}

export interface DeepLinksPlugin {
  /** Delivers each link that opens the app; with an empty table all of them to `notMatched`. */
  route(
    table: Record<string, object>,
    matched: (link: DeepLink) => void,
    notMatched: (link: DeepLink) => void,
  ): void;
}

export interface DeepLink {
  url: string;
}

export interface HideScreenPlugin {
  /** Whether the task switcher shows a blank in the place of the app's screen. */
  setHideScreenInBackground(
    hideBackground: boolean,
    success?: () => void,
    failure?: (error: unknown) => void,
  ): void;
}

export interface SecureStoragePlugin {
  create(
    namespace: string,
    success: (storage: SecureKeyValues) => void,
    failure: (error: unknown) => void,
  ): void;
}

export interface SecureKeyValues {
  /** A missing key is a failure. */
  get(key: string, success: (text: string) => void, failure: (error: unknown) => void): void;
  set(key: string, text: string, success: () => void, failure: (error: unknown) => void): void;
  remove(key: string, success: () => void, failure: (error: unknown) => void): void;
}

export interface InAppBrowser {
  /** Hands the address to the phone: its browser, or its mail program for "mailto:". */
  open(address: string, target: '_system'): void;
  /** Opens a window over the app. */
  open(address: string, target: '_blank', options: InAppWindowOptions): InAppWindow;
}

interface InAppWindowOptions {
  addressBar: boolean;
  clearCache: boolean;
  clearSessionCache: boolean;
  /** Whether the phone's back button goes back in the window's own history. */
  hardwareBack: boolean;
}

export interface InAppWindow {
  addEventListener(type: 'loadstart', listener: (event: { url: string }) => void): void;
  addEventListener(type: 'loaderror' | 'exit', listener: () => void): void;
  close(): void;
}

export interface NativeDialogs {
  alert(message: string, closed: () => void, title: string, button: string): void;
  /** Answers with the number of the button, counted from 1. */
  confirm(
    message: string,
    answered: (button: number) => void,
    title: string,
    buttons: string[],
  ): void;
}

export interface QrScanner {
  /** Asks for the camera. */
  prepare(done: (error: unknown, status: { authorized: boolean; denied: boolean }) => void): void;
  /** Shows the camera's picture behind the page. */
  show(): void;
  scan(done: (error: unknown, text?: string) => void): void;
  destroy(): void;
  /** Opens the app's page in the phone's settings. */
  openSettings(): void;
}

/** Keeps the screen awake from `acquire` to `release`. */
export interface PowerManagementPlugin {
  acquire(success: () => void, failure: (error: unknown) => void): void;
  release(success: () => void, failure: (error: unknown) => void): void;
}

export interface FcmPlugin {
  getToken(): Promise<string>;
  onTokenRefresh(listener: (token: string) => void): void;
  onNotification(listener: (message: FcmMessage) => void): void;
}

export interface FcmMessage {
  type: string;
  uuid: string;
  /** In ms, as text. */
  date: string;
  /** JSON text of `{ resource }`. */
  origin: string;
  /** JSON text. */
  arguments: string;
  wasTapped: boolean;
}

export interface ApnsPlugin {
  getToken(success: (token: string) => void, failure: (error: unknown) => void): void;
  /** The newest callback replaces the one before; a tap that opened the app reaches it as well. */
  onNotification(callback: (push: ApnsPush) => void): void;
}

export interface ApnsPush {
  payload: {
    data: {
      type: string;
      uuid: string;
      /** In ms, as text. */
      date: string;
      origin: { resource: string };
      arguments: Record<string, string>;
    };
  };
  wasTapped: boolean;
}
