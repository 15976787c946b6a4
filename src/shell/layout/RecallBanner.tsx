/*
 * Shows a notice when the project reports a recall and the address is one of the pages meant for
 * it. The stage of the project decides which of two documents from the brand configuration it
 * links to.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isAssetNavigationPath, PagePathTests } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useAppSelector, useMobileView } from '../../core/store/hooks.ts';
import { Alert } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';

/** Warns on the asset pages of a project that has recalled sensors. */
export function RecallBanner() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { pathname } = useLocation();
  const hasRecall = useAppSelector(({ project }) => project?.HasRecallEvent);
  // A project without a stage counts as not public and gets the internal document.
  const isPublic = useAppSelector(({ userConfig }) =>
    ['mock', 'prod'].includes(userConfig.stage ?? ''),
  );
  const { brandNameTrl, exSensorType, recallDocLink, recallDocLinkInternal } =
    useAppContext().brandConfig;

  // A phone shows the notice only on the list of assets, larger screens on all asset pages but the
  // details of a position.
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
      {t('recall.banner.content', { Brand: t(brandNameTrl), Sensor: exSensorType })}{' '}
      <ExternalLink href={isPublic ? recallDocLink : recallDocLinkInternal} />
    </Alert>
  );
}
