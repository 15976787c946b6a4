/*
 * Asks for a name, creates an asset directly under a site and goes to the asset's details page.
 * The root asset rules are worked out first, and their answers steer the warning, the confirm
 * button and whether a first site is created along with the asset. The create form then holds the
 * typed name and the loading state, and reports back through showAdded on success or close on
 * failure. Dismissing the dialog also ends in close, while the way to the site choice bypasses it.
 */
import { useTranslation } from 'react-i18next';
import { showContentAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { DefaultSiteName } from '../../core/domain/app-config.ts';
import { type Asset, type AssetItem, toAssetItem } from '../../core/domain/assets.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';
import { useShowGettingStartedAt } from '../../widgets/getting-started/use-show-getting-started-at.ts';
import { showAssetAddedAlert } from '../../widgets/new-assets/new-assets.ts';
import { AutoCreateSiteText } from '../../widgets/phone-lists/AutoCreateSiteInfo.tsx';
import { useCreateAssetForm } from './use-create-asset-form.ts';
import { useRootAssetRules } from './use-root-asset-rules.tsx';

interface AddAssetModalProps {
  SitePath: string;
  /**
   * Handed on to the root asset rules as it is; nothing else here reads it.
   */
  hasRootAssets?: boolean;
  /** In place of the message that it was added, but not of the one that its site is new as well. */
  onSuccess?: (asset: AssetItem) => void;
  onDismiss: () => void;
}

/** Adds an asset to a site, and opens its page. */
export function AddAssetModal({
  SitePath,
  hasRootAssets,
  onSuccess,
  onDismiss,
}: AddAssetModalProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const { brandConfig, setSelectSiteOpen } = useAppContext();
  const showGettingStarted = useShowGettingStartedAt('EXECUTE_STEP2');
  // Needed because the answer may come after the user has dismissed the dialog; showAdded reads it
  // at that moment, not at render time.
  const isMounted = useIsMounted();
  const rules = useRootAssetRules({ SitePath, hasRootAssets });
  const { assetAtRootLevelWarning, disallowAssetCreation, autoCreateFirstSite } = rules;

  // Serves both a dismissal and a failed creation, so the guide step comes up in either case.
  function close() {
    showGettingStarted();
    onDismiss();
  }

  /** Who follows the guide goes on with this step there. */
  function chooseSite() {
    // The dialog goes first, so that the site choice does not open on top of it.
    onDismiss();
    setSelectSiteOpen(true);
  }

  // Picks the messages for a new asset. With autoCreateFirstSite and onSuccess both given, the
  // alert about the new site appears and onSuccess runs as well. With neither, the plain added
  // alert appears; with autoCreateFirstSite alone, that one is left out because the site alert
  // already names the asset.
  function showAdded(answer: { Asset: Asset }) {
    const asset = toAssetItem(answer.Asset);
    if (autoCreateFirstSite) {
      const args = { siteName: DefaultSiteName, assetName: asset.DisplayName };
      const link = (
        <ExternalLink href={t(brandConfig.helpLinks.addAssetTrl)} text={t('common.learn_more')} />
      );
      const content = [{ phrase: 'asset.auto_create_site.success', args } as const, ' ', link];
      void showContentAlert(content, 'success', 6000);
    }
    if (onSuccess) onSuccess(asset);
    else if (!autoCreateFirstSite) showAssetAddedAlert(answer);
    // Which closes the dialog for good: Back doesn't open it again. Who has closed it stays where he is.
    if (isMounted.current) history.replace(PagePaths.assetDetails(asset));
  }

  // The page change in showAdded needs the created record, so it hangs on the success callback and
  // not on the confirm button.
  const form = useCreateAssetForm({
    parentAssetPath: '/',
    SitePath,
    autoCreateFirstSite,
    onSuccess: showAdded,
    onError: close,
  });
  // The asset's own site is there before the asset.
  const isSiteMissing = rules.isSiteMissing && !form.assetLoading;
  // Explains the button but does not block it: confirmDisabled looks at the write right,
  // disallowAssetCreation and the name. A missing site wins over the mobile hint. On a desktop
  // with a site the expression is false, which is turned into undefined below.
  const disabledReason = isSiteMissing
    ? t('asset.auto_create_site.popover.content')
    : isMobile && t('asset.add_disabled_reason');
  return (
    <ResponsiveModal
      data-cy="add-asset-modal"
      header={t('asset.add')}
      cancelText={t('common.cancel')}
      confirmText={t(isMobile ? 'common.add' : 'asset.add')}
      confirmDisabled={
        isWriteDisabled || disallowAssetCreation || !isValidDisplayName(form.DisplayName)
      }
      confirmDisabledReason={disabledReason || undefined}
      confirmLoading={form.assetLoading}
      onConfirm={form.onConfirm}
      onDismiss={close}
    >
      <SpaceBetween size="l">
        {assetAtRootLevelWarning}
        {isSiteMissing && (
          <Alert
            statusIconAriaLabel={t('common.info')}
            buttonText={t('asset.auto_create_site.popover.header')}
            onButtonClick={chooseSite}
          >
            <AutoCreateSiteText />
          </Alert>
        )}
        <DisplayNameField
          isScannable
          label={t('asset.label.name')}
          description={t('asset.display_name_hint_text')}
          placeholder={t('asset.placeholder.name')}
          name={form.DisplayName}
          setName={form.setDisplayName}
          disabled={form.assetLoading}
        />
      </SpaceBetween>
    </ResponsiveModal>
  );
}
