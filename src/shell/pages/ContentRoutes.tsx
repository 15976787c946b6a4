import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useLocation } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { NotFoundPage } from '../../widgets/not-found/NotFoundPage.tsx';
import { findAddressWithIds, findRoute } from './find-route.ts';
import { useNavigationMenuItems } from './navigation-items.ts';
import { PageWrapper } from './PageWrapper.tsx';
import { Redirect } from './Redirect.tsx';

/** The page that the address names. */
export function ContentRoutes({ isLoadingLocations }: { isLoadingLocations: boolean }) {
  const { pathname, search, hash } = useLocation();
  if (pathname === '/') return <Home />;

  const route = findRoute({ pathname, search });
  if (!route) return <UnknownPage key={pathname} />;
  const address = findAddressWithIds(pathname, route);
  if (address) return <Redirect to={address + hash} />;
  // Each page has a wrapper of its own: what crashed or was open on one is gone on the next.
  return <PageWrapper key={route.page.name} {...route} isLoadingLocations={isLoadingLocations} />;
}

/** The first page that the user may open. */
function Home() {
  const { t } = useTranslation();
  const { hash } = useLocation();
  const [first] = useNavigationMenuItems().items;
  // A dialog that opened meanwhile keeps its name in the address.
  if (first) return <Redirect to={first.href.slice(1) + hash} />;
  return (
    <AppContainer>
      <div>{t('common.access_denied')}</div>
    </AppContainer>
  );
}

/** While the program still loads it is too early to say that there is nothing. */
function UnknownPage() {
  const isLoading = useStoreSelector(({ loading }) => loading > 0);
  const [hasLoaded, setHasLoaded] = useState(!isLoading);
  if (!isLoading && !hasLoaded) setHasLoaded(true);
  return hasLoaded && <NotFoundPage />;
}
