/*
 * Lets the user pick another class for a position and saves it. The choice is compared with a
 * snapshot taken when the form was mounted, which also supplies the old class for the success
 * message. On confirming, the record is fetched again, the chosen class is laid over it, and the
 * result is sent as an update. Both calls count as one request for the dialog's loading state and
 * its outcome.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  type Asset,
  fromPositionItem,
  type PositionItem,
  toPositionItem,
} from '../../core/domain/assets.ts';
import { findStandardIsoClass } from '../../core/domain/iso-classes.ts';
import { requestGetAsset, requestUpdateAsset } from '../../core/service/assets.ts';
import { isUnknownRecord } from '../../core/service/errors.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AssetClassSelectField } from '../classes/AssetClassSelectField.tsx';
import { getClassLabel, getPositionClass } from '../classes/asset-class-choice.ts';
import { useSuspendedAutoRefresh } from './use-suspended-auto-refresh.ts';

interface EditPositionIsoClassModalProps {
  position: PositionItem;
  onDismiss: () => void;
}

/** Gives a position another class, and with it other thresholds. */
export function EditPositionIsoClassModal({
  position,
  onDismiss = () => {},
}: Partial<EditPositionIsoClassModalProps>) {
  // The key matters for the snapshot: without it, the form would compare a second position with
  // the class of the first.
  return position && <ClassForm key={position.Id} position={position} onDismiss={onDismiss} />;
}

function ClassForm({ position, onDismiss }: EditPositionIsoClassModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('ASSET');
  useSuspendedAutoRefresh();
  // As it was at first: the list shows the new class before the message names the old one.
  const [before] = useState(position);
  // Holds the fields of a class together, since they are spread into the record as one.
  const [chosen, setChosen] = useState(() => getPositionClass(position));
  // Only the ids are compared. Going from one class to another and back makes this false again,
  // which disables saving and hides the notice.
  const isChanged = chosen.AssetClassId !== before.AssetClassId;
  // Derived from the chosen id on each render, so it cannot lag behind the selection.
  const IsoClass = findStandardIsoClass(chosen.AssetClassId);

  async function changeClass() {
    // Must finish before the update is put together, because the update sends the complete record
    // and would otherwise write back old values of other fields.
    const record = await readAgain(position);
    // The order of the spreads counts: the chosen class overrides the fetched one, and IsoClass
    // comes last. The former IsoClass is replaced even if the lookup gives undefined.
    await requestUpdateAsset({ Asset: { ...record, ...chosen, IsoClass } }).doRequest();
  }
  // Any object with a doRequest fits here, which is how two calls pass as one. If either of them
  // throws, changeClass rejects.
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: changeClass },
    successPhrase: 'position.edit_iso_class_success',
    successArgs: {
      name: position.DisplayName,
      beforeClass: getClassLabel(t, before),
      afterClass: getClassLabel(t, { ...chosen, IsoClass }),
    },
    onDismiss,
  });
  return (
    <ResponsiveModal
      data-cy="edit-position-class-modal"
      header={t('position.edit_iso_class')}
      cancelText={t('common.cancel')}
      confirmText={t(isMobile ? 'common.save' : 'common.save_changes')}
      confirmDisabled={isWriteDisabled || !isChanged}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <AssetClassSelectField assetClass={chosen} onChoose={setChosen} disabled={loading} />
        {isChanged && (
          <Alert statusIconAriaLabel={t('common.info')}>
            {t('position.edit_iso_class_modal_body')}
          </Alert>
        )}
      </SpaceBetween>
    </ResponsiveModal>
  );
}

/** A colleague may have renamed it: nothing is refreshed while the dialog is open. */
async function readAgain(position: PositionItem): Promise<Asset> {
  const record = fromPositionItem(position);
  try {
    const { SitePath, AssetPath } = record;
    const { data } = await requestGetAsset({ SitePath, AssetPath }).doRequest();
    // The round trip through a position item gives the fetched record the same form as the
    // fallback above.
    return fromPositionItem(toPositionItem(data.Asset));
  } catch (error) {
    // The user hears of a position that is gone when its change is refused.
    if (isUnknownRecord(error)) return record;
    // Any other failure stops changeClass before the update, so nothing is written on the basis of
    // a record that could not be read.
    throw error;
  }
}
