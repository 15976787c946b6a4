/*
 * Keeps what is entered for a new asset or position and sends it on confirmation. Where the
 * project's first site has to be made too, that request goes first, because the asset is then
 * created under the path in its answer. The caller hears of the outcome through `onSuccess` or
 * `onError`, and only after that is the user taken to the new site. A cancelled request ends the
 * run without either callback.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorAlert } from '../../core/alerts.ts';
import { ApiErrorType } from '../../core/domain/api-errors.ts';
import { DefaultSiteName } from '../../core/domain/app-config.ts';
import { type Asset, type ComponentType, toKnownAsset } from '../../core/domain/assets.ts';
import { ComponentTypes, componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import { findStandardIsoClass } from '../../core/domain/iso-classes.ts';
import type { Site } from '../../core/domain/sites.ts';
import { getCurrentPageKind, PagePaths } from '../../core/router/page-paths.ts';
import { requestCreateAsset } from '../../core/service/assets.ts';
import { isApiError, isCancelled } from '../../core/service/errors.ts';
import { requestCreateSite } from '../../core/service/sites.ts';
import { useSubmission } from '../../core/service/use-submission.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { makeChildPath } from '../../widgets/new-assets/new-assets.ts';
import type { AssetClassChoice } from '../classes/asset-class-choice.ts';
import { useLeavePage } from './use-leave-page.ts';

interface CreateAssetFormOptions {
  /** "/" for an asset, the asset's path for a position. */
  parentAssetPath?: string;
  /**
   * Optional like the parent path, but confirming does nothing until both are there.
   */
  SitePath?: string;
  /**
   * Gets the asset from the service's answer, passed through `toKnownAsset`, and not the values of
   * the form.
   */
  onSuccess: (answer: { Asset: Asset }) => void;
  /** The user has been told. */
  onError?: () => void;
  /** The project has no site yet: the asset brings one with it. */
  autoCreateFirstSite?: boolean;
}

/** What is typed and chosen for a new asset or position, and how it is created. */
export function useCreateAssetForm({
  parentAssetPath,
  SitePath,
  onSuccess,
  onError = () => {},
  autoCreateFirstSite = false,
}: CreateAssetFormOptions) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const leavePage = useLeavePage();
  const [DisplayName, setDisplayName] = useState('');
  const [Type, setType] = useState<ComponentType>();
  const [assetClass, setAssetClass] = useState<AssetClassChoice>({});

  const { loading, submit } = useSubmission(async () => {
    // Neither callback runs in this case, so the form just stays as it is.
    if (!parentAssetPath || !SitePath) return;
    // The order of the fields counts: what the class choice brings replaces fields of the same
    // name above it, while `SitePath` comes last and can't be replaced by it.
    const asset: Asset = {
      DisplayName,
      Type,
      IsoClass: findStandardIsoClass(assetClass.AssetClassId),
      AssetPath: makeChildPath(parentAssetPath),
      ...assetClass,
      SitePath,
    };
    // Declared outside the `try` because the site may have been created even if the asset then
    // fails. The user is still taken to it in that case.
    let firstSite: Site | undefined;
    try {
      if (autoCreateFirstSite) firstSite = await createFirstSite(SitePath);
      // The new site's path wins over the one given. Without a new site the asset goes to
      // `SitePath` unchanged.
      const { data } = await requestCreateAsset({
        Asset: { ...asset, SitePath: firstSite?.Path ?? SitePath },
      }).doRequest();
      onSuccess({ Asset: toKnownAsset(data.Asset) });
    } catch (error) {
      // Returns from the whole submission, so a site made just before isn't opened either.
      if (isCancelled(error)) return;
      // Only this kind of error gets its alert here, worded for an asset if the parent is "/" and
      // for a position otherwise. `onError` follows for other errors as well.
      if (isApiError(error) && error.type === ApiErrorType.INVALID_REQUEST) {
        void showErrorAlert(
          parentAssetPath === '/'
            ? 'errors.invalid_request.create_asset'
            : 'errors.invalid_request.create_position',
        );
      }
      onError();
    }
    // Stays undefined if no site was asked for or its creation failed, and then the page doesn't
    // change.
    if (firstSite) openSite(toLocationId(firstSite.Path));
  });

  /** From now on assets are added there, and no more at the top of the project. */
  function openSite(locationId: string) {
    leavePage(PagePaths.assetList({ Id: locationId }));
    // Who works on another page by then stays at its location: elsewhere it would begin anew.
    if (getCurrentPageKind().isAssetHeaderPage) dispatch(setCurrentLocationId({ locationId }));
  }

  return {
    DisplayName,
    setDisplayName,
    invalidDisplayName: DisplayName !== '' && !isValidDisplayName(DisplayName),
    Type,
    setType,
    componentTypesOptions: ComponentTypes.map((type) => ({
      value: type,
      label: t(componentTypeLabelKey(type)),
    })),
    assetClass,
    setAssetClass,
    assetLoading: loading,
    onConfirm: submit,
  };
}

/**
 * Makes a site with the default name on a new path below the given one. The caller must go on with
 * the returned site, as its path is the one the service answered with. Errors pass through to the
 * submission's `catch`.
 */
async function createFirstSite(parentPath: string): Promise<Site> {
  const { data } = await requestCreateSite({
    Site: { Path: makeChildPath(parentPath), DisplayName: DefaultSiteName },
  }).doRequest();
  return data.Site;
}
