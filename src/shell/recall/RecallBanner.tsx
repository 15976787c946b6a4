import { useTranslation } from 'react-i18next';
import { isAssetNavigationPath, PagePathTests } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { Alert } from '../../kit/index.ts';
import { RecallText } from './RecallText.tsx';

/** Warns on the asset pages of a project that has recalled sensors. */
export function RecallBanner() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { pathname } = useLocation();
  const hasRecall = useStoreSelector(({ project }) => project?.HasRecallEvent);

  const isPageOfBanner = isMobile
    ? PagePathTests.isAssetList(pathname)
    : isAssetNavigationPath(pathname) && !PagePathTests.isPositionDetails(pathname);
  if (!hasRecall || !isPageOfBanner) return null;
  return (
    <Alert
      type="info"
      statusIconAriaLabel="recalled-sensors-info"
      header={t('recall.banner.title')}
    >
      <RecallText phrase="recall.banner.content" />
    </Alert>
  );
}
