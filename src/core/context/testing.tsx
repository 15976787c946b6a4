import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { render } from 'vitest-browser-react';
import { HashRouter } from '../router/router.tsx';
import { getStore } from '../store/store.ts';
import { AppContextProvider } from './app-context.tsx';

/** Shows a screen, or a component that only calls hooks, as the program does. */
export async function renderInApp(screen: ReactNode) {
  const store = await getStore();
  return render(screen, {
    wrapper: ({ children }) => (
      <Provider store={store}>
        <HashRouter>
          <AppContextProvider>{children}</AppContextProvider>
        </HashRouter>
      </Provider>
    ),
  });
}
