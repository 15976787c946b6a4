import '../src/widgets/global.css';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { type ReactNode, useState } from 'react';
import { Provider } from 'react-redux';
import { AppContextProvider } from '../src/core/context/app-context.tsx';
import { useViewport } from '../src/core/context/start-up.ts';
import { HashRouter } from '../src/core/router/router.tsx';
import { updateUserConfig } from '../src/core/store/slices/user-config.ts';
import { rootReducer } from '../src/core/store/state.ts';
import { initTranslations } from '../src/i18n/translations.ts';
import styles from './pages/states.module.css';

initTranslations();

/** What the app's widgets need around them: a store of their own, texts, the size of the window. */
export function WidgetPage({ children }: { children: ReactNode }) {
  const [store] = useState(createStore);
  return (
    <Provider store={store}>
      <HashRouter>
        <AppContextProvider>
          <Viewport />
          <main className={styles.page}>{children}</main>
        </AppContextProvider>
      </HashRouter>
    </Provider>
  );
}

function createStore() {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  // Whatever a widget asks for stays on this machine.
  store.dispatch(updateUserConfig({ stage: 'local' }));
  return store;
}

function Viewport() {
  useViewport();
  return null;
}
