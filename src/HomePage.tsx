/*
 * Greets the signed-in user under the icon and name of the brand, and offers signing out and the
 * way to the projects. The brand comes from the app context, the user from a request.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from './core/context/app-context.tsx';
import { useHistory } from './core/router/router.tsx';
import { requestGetCurrentUser } from './core/service/people.ts';
import { useRequest } from './core/service/use-request.ts';
import { navigateToSignOut } from './core/session/session.ts';
import styles from './home-page.module.css';
import { AppButton } from './widgets/buttons/AppButton.tsx';

/** Where people are once they have signed in. */
export function HomePage() {
  const { t } = useTranslation();
  const history = useHistory();
  const { productIconInvertedImg, brandNameTrl } = useAppContext().brandConfig;
  // There is no data before the answer arrives, so the optional chaining leaves the paragraph for
  // the name empty until then.
  const { data } = useRequest(requestGetCurrentUser, { IncludeUserDetails: true });
  return (
    <main className={styles.page}>
      <img className={styles.icon} src={productIconInvertedImg} alt="" />
      <h1>{t(brandNameTrl)}</h1>
      <p>{data?.User?.DisplayName}</p>
      <AppButton onClick={() => navigateToSignOut({ history })}>{t('login.sign_out')}</AppButton>
      <a href="#/projects">{t('projects.view')}</a>
    </main>
  );
}
