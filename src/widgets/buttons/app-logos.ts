// The addresses of the pictures that lead to the phone app in its stores.
export { default as AndroidAppLogo } from './images/android-app-logo.svg';
export { default as IosAppLogo } from './images/ios-app-logo.svg';
