/*
 * Shows the sites of the project, as a table or a phone list, with a button and a dialog for
 * adding one. Two hooks run beside the display: one leads the address to the project's root
 * location, the other asks for the sites again when no dialog is open. The rows come from the
 * store and not from that answer directly, so a change of the store's locations shows up here.
 */
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess, useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { sortByDisplayName } from '../../core/domain/asset-order.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import { requestListSites } from '../../core/service/sites.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { AppButton, type AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { PageTable } from '../pages/page-table.ts';
import { SiteListMobile } from './SiteListMobile.tsx';
import { SitesTable } from './SitesTable.tsx';

/** The sites of the project, for those who manage them. */
export function SitesPage() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { siteEmptyImg } = useAppContext().brandConfig;
  const canWrite = useHasAccess('WRITE', 'SITE');
  const addition = useHashModal({ modalDefinition: ModalActionRegistry.addSite, props: {} });
  useAllowInAppUpdate();
  useProjectRootAddress();
  useFreshSites();

  // The list follows the current location, not the root location itself. It may be undefined,
  // which the memo below turns into an empty list.
  const children = useStoreSelector(
    ({ locations }) => locations.locationChildren[locations.currentLocationId ?? ''],
  );
  const sites = useMemo(() => sortByDisplayName(children ?? []), [children]);

  // Used twice: as the primary button among the list's actions, and in the default look in the
  // empty state, where it is left out instead of disabled for those who cannot write.
  const renderAddButton = (variant?: AppButtonProps['variant']) => (
    <AppButton
      data-cy="add-site"
      variant={variant}
      disabled={!canWrite}
      onClick={addition.showModal}
    >
      {t('site.add.add')}
    </AppButton>
  );
  const list = {
    sites,
    actions: renderAddButton('primary'),
    empty: (
      <EmptyState
        title={t('site.empty-title')}
        description={
          canWrite && <RichTranslation i18nKey="site.empty-description" components={{ b: <b /> }} />
        }
        maxWidth="57.3rem"
      >
        {canWrite && renderAddButton()}
        <img src={siteEmptyImg} alt={t('site.empty-title')} />
      </EmptyState>
    ),
  };
  return (
    <>
      {isMobile ? <SiteListMobile {...list} /> : <SitesTable {...list} />}
      {addition.modal}
    </>
  );
}

/** Sites are managed at the top of the project: every other address of this page leads there. */
function useProjectRootAddress(): void {
  const history = useHistory();
  const rootLocation = useProjectRootLocation();
  const path =
    rootLocation &&
    (rootLocation.Restricted
      ? '/'
      : PageTable.sites.path({ SitePath: toSitePath(rootLocation.Id) }));
  useEffect(() => {
    if (path) history.replace(path === '/' ? path : path + history.location.hash);
  }, [path, history]);
}

/** Asks again after each dialog. An answer from before it would undo what was changed there. */
function useFreshSites(): void {
  const { doRequest, cancel } = useRequest(requestListSites);
  const isDialogOpen = useLocation().hash !== '';
  // The locations are known then, and a list of sites would lose where the lower levels belong.
  const hasLocationService = useAppContext().isFeatureFlagEnabled('apiv2');
  // Opening a dialog runs the cleanup, which cancels a request still under way; closing it runs
  // the effect again and asks anew.
  useEffect(() => {
    if (isDialogOpen || hasLocationService) return;
    doRequest({ Recursive: true }).catch((error) => {
      // A cancelled request is expected here and passed over; other failures are only logged and
      // not shown to the user.
      if (!isCancelled(error)) console.debug('Failed to load sites', getApiErrorMessage(error));
    });
    return cancel;
  }, [isDialogOpen, hasLocationService, doRequest, cancel]);
}
