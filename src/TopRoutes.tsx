import { useLocation } from './core/router/router.tsx';
import { MainLayout } from './shell/layout/MainLayout.tsx';
import { ProjectsPage } from './signin/projects/ProjectsPage.tsx';
import { SignInFlow } from './signin/SignInFlow.tsx';
import { SignOutPage } from './signin/SignOutPage.tsx';
import { WelcomePage } from './signin/WelcomePage.tsx';

/** The few pages that need no session, and all others behind the sign-in. */
export function TopRoutes({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  const { pathname } = useLocation();
  switch (pathname) {
    case '/signout':
      return <SignOutPage />;
    case '/welcome':
      return <WelcomePage />;
    case '/projects':
      return <ProjectsPage />;
    default:
      return (
        <SignInFlow projectSwitchDisplayed={projectSwitchDisplayed}>
          <MainLayout />
        </SignInFlow>
      );
  }
}
