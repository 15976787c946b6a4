import { Suspense } from 'react';
import { useLocation } from './core/router/router.tsx';
import { lazyComponent } from './shell/lazy-component.ts';
import { SignInFlow } from './signin/SignInFlow.tsx';
import { SignOutPage } from './signin/SignOutPage.tsx';
import { WelcomePage } from './signin/WelcomePage.tsx';
import { Waiting } from './widgets/Waiting.tsx';

// What the way to the sign-in is quicker without.
const ProjectsPage = lazyComponent(
  'ProjectsPage',
  () => import('./signin/projects/ProjectsPage.tsx'),
);
/** The frame of the signed-in app, with its first pages. */
export const MainLayout = lazyComponent(
  'MainLayout',
  () => import('./shell/layout/MainLayout.tsx'),
);

/** The few pages that need no session, and all others behind the sign-in. */
export function TopRoutes({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  const { pathname } = useLocation();
  switch (pathname) {
    case '/signout':
      return <SignOutPage />;
    case '/welcome':
      return <WelcomePage />;
    case '/projects':
      return (
        <Suspense fallback={<Waiting isPage />}>
          <ProjectsPage />
        </Suspense>
      );
    default:
      return (
        <SignInFlow projectSwitchDisplayed={projectSwitchDisplayed}>
          <Suspense fallback={<Waiting isPage />}>
            <MainLayout />
          </Suspense>
        </SignInFlow>
      );
  }
}
