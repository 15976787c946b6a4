import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorAlert } from '../../core/alerts.ts';
import { ApiErrorType } from '../../core/domain/api-errors.ts';
import { DefaultSiteName } from '../../core/domain/app-config.ts';
import type { Asset, ComponentType } from '../../core/domain/assets.ts';
import { ComponentTypes, componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import { findStandardIsoClass } from '../../core/domain/iso-classes.ts';
import { requestCreateAsset } from '../../core/service/assets.ts';
import { isApiError, isCancelled } from '../../core/service/errors.ts';
import { requestCreateSite } from '../../core/service/sites.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { makeChildPath } from '../../widgets/new-assets/new-assets.ts';
import type { AssetClassChoice } from '../classes/asset-class-choice.ts';
import { useSubmission } from '../use-submission.ts';

interface CreateAssetFormOptions {
  /** "/" for an asset, the asset's path for a position. */
  parentAssetPath?: string;
  SitePath?: string;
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
  const { doRequest: createSite } = useRequest(requestCreateSite);
  const { doRequest: createAsset } = useRequest(requestCreateAsset);
  const [DisplayName, setDisplayName] = useState('');
  const [Type, setType] = useState<ComponentType>();
  const [assetClass, setAssetClass] = useState<AssetClassChoice>({});

  async function createInFirstSite(asset: Asset) {
    const { Site } = await createSite({
      Site: { Path: makeChildPath(asset.SitePath), DisplayName: DefaultSiteName },
    });
    onSuccess(await createAsset({ Asset: { ...asset, SitePath: Site.Path } }));
    dispatch(setCurrentLocationId({ locationId: toLocationId(Site.Path) }));
  }

  const { loading, submit } = useSubmission(async () => {
    if (!parentAssetPath || !SitePath) return;
    const asset: Asset = {
      DisplayName,
      Type,
      IsoClass: findStandardIsoClass(assetClass.AssetClassId),
      AssetPath: makeChildPath(parentAssetPath),
      ...assetClass,
      SitePath,
    };
    try {
      if (autoCreateFirstSite) await createInFirstSite(asset);
      else onSuccess(await createAsset({ Asset: asset }));
    } catch (error) {
      if (isCancelled(error)) return;
      if (isApiError(error) && error.type === ApiErrorType.INVALID_REQUEST) {
        void showErrorAlert(
          parentAssetPath === '/'
            ? 'errors.invalid_request.create_asset'
            : 'errors.invalid_request.create_position',
        );
      }
      onError();
    }
  });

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
