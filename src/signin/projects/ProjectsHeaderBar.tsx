/*
 * Draws the bar above the saved projects from the brand config: a logo, a text beside it, and the
 * brand's colours and sizes.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MobileHeaderHeight } from '../../core/context/layout-heights.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import styles from './projects-page.module.css';

export function ProjectsHeaderBar() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  // The defaults apply when the brand leaves a field undefined; a null would pass through.
  const {
    backgroundHeaderColor,
    textHeaderColor = 'white',
    desktopHeaderHeight,
    desktopHeaderFontSize,
    navigationDesktopSideBarImg,
    navigationDesktopSideBarTextTrl = '',
    headerDesktopImg,
  } = useAppContext().brandConfig;
  // Only the height depends on the mobile view. The side bar image takes precedence over
  // headerDesktopImg whenever the brand has one, on phones too.
  return (
    <header
      className={styles.header}
      style={{
        height: isMobile ? MobileHeaderHeight : desktopHeaderHeight,
        backgroundColor: backgroundHeaderColor,
        color: textHeaderColor,
        fontSize: desktopHeaderFontSize,
      }}
    >
      {navigationDesktopSideBarImg ? (
        <img className={styles.logo} src={navigationDesktopSideBarImg} alt="Hexmar Kelvaron Logo" />
      ) : (
        <img className={styles.logo} src={headerDesktopImg} alt="Dwo Logo" />
      )}
      {t(navigationDesktopSideBarTextTrl)}
    </header>
  );
}
