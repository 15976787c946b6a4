/*
 * Starts the app, in a browser or inside the native shell. Guards, translations and telemetry are
 * set going while the module runs; rendering then begins at once in a browser, or on the shell's
 * `deviceready` event. Before React mounts, the store must have loaded, because its settings
 * choose the language and its project decides whether the main layout is fetched early.
 */
import './kit/theme/index.css';
import './widgets/global.css';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppRoot } from './AppRoot.tsx';
import { AppContextProvider } from './core/context/app-context.tsx';
import { resolveLanguage } from './core/context/languages.ts';
import { isValidUserConfig } from './core/domain/project-links.ts';
import { installOwnPlugins } from './core/platform/own-plugins.ts';
import { isNativeApp } from './core/platform/platform.ts';
import { HashRouter } from './core/router/router.tsx';
import { getStore } from './core/store/store.ts';
import { startTelemetry } from './core/telemetry.ts';
import { changeLanguage, initTranslations } from './i18n/translations.ts';
import { PauseGate } from './PauseGate.tsx';
import { StorageCheck } from './StorageCheck.tsx';
import { MainLayout } from './TopRoutes.tsx';
import { installDomParentGuards } from './widgets/dom-parent-guards.ts';

installDomParentGuards();
initTranslations();
/**
 * Kept as a promise instead of awaited, so that the `deviceready` listener is added in the same
 * synchronous run; `renderApp` waits for it later.
 */
const telemetryStarted = startTelemetry();

if (isNativeApp()) {
  installOwnPlugins();
  // The shell says so only once: nothing may be awaited before.
  document.addEventListener('deviceready', renderApp, { once: true });
} else {
  void renderApp();
  void unregisterServiceWorker();
}

async function renderApp(): Promise<void> {
  const root = document.getElementById('root');
  if (!root) throw new Error('The page has no element "root".');
  const store = await getStore();
  const { userConfig, userSettings } = store.getState();
  // Whoever has a project will see it next.
  const layoutLoaded = isValidUserConfig(userConfig) && MainLayout.load();
  const { language } = userSettings;
  // In English, where the texts of the user's language don't arrive.
  await changeLanguage(resolveLanguage(language ?? navigator.language)).catch(console.error);
  // Both were begun earlier, so they load alongside the language. Without a valid project
  // `layoutLoaded` is simply `false`, which `Promise.all` lets through.
  await Promise.all([layoutLoaded, telemetryStarted]);
  createRoot(root).render(
    <StorageCheck>
      <Provider store={store}>
        <HashRouter>
          <PauseGate>
            <AppContextProvider>
              <AppRoot />
            </AppContextProvider>
          </PauseGate>
        </HashRouter>
      </Provider>
    </StorageCheck>,
  );
}

/** An earlier version left one behind, which would go on to serve its old pages. */
async function unregisterServiceWorker(): Promise<void> {
  try {
    // `ready` stays pending for as long as no worker is registered, so the caller must not wait
    // for this function. Browsers without service workers give `undefined` here.
    const registration = await navigator.serviceWorker?.ready;
    await registration?.unregister();
  } catch (error) {
    console.error('Failed to unregister the service worker', (error as Error).message);
  }
}
