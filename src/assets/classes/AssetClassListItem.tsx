/*
 * Draws a class as a row and opens its details by way of the address. A tap shows a hash built
 * from the option and the id, and the hidden menu beside the row holds the view for that same
 * pair. So no flag for "open" is kept here.
 */
import { useTranslation } from 'react-i18next';
import { getAssetClassName, type ListedAssetClass } from '../../core/domain/asset-classes.ts';
import { useHistory } from '../../core/router/router.tsx';
import { ActionsMenu, createActionEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { buildActionHash } from '../../widgets/hash-dialogs/dialog-hashes.ts';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';
import { AssetClassDetailsView } from './AssetClassDetailsView.tsx';
import { useClassThresholds } from './use-class-thresholds.ts';

/**
 * The hash, the option of the menu and the key in actionModals must be this same string, or a tap
 * would find no view.
 */
const detailsOption = 'viewAssetClassDetails';

interface AssetClassListItemProps {
  assetClass: ListedAssetClass;
  closeModal?: () => void;
}

/** A class in the list of phones. A tap opens its details. */
export function AssetClassListItem({ assetClass, closeModal }: AssetClassListItemProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const { warning, alarm, unit } = useClassThresholds(assetClass);
  // The option is the same for all rows, so only the id tells which class a hash means.
  const id = assetClass.AssetClassId;
  return (
    <>
      <MobileListItem
        main={getAssetClassName(assetClass)}
        subs={[
          t('asset_class.min_warning', { value: warning, unit }),
          t('asset_class.min_alarm', { value: alarm, unit }),
        ]}
        onClick={() => history.showHash(buildActionHash(detailsOption, id))}
      />
      <ActionsMenu
        variant="hidden"
        id={id}
        options={[{ value: detailsOption, label: t('asset_class.details_title') }]}
        actionModals={{
          [detailsOption]: createActionEntry({
            ActionModal: AssetClassDetailsView,
            props: { assetClass, closeModal },
          }),
        }}
      />
    </>
  );
}
