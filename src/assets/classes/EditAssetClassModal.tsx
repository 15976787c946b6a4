/*
 * Edits an existing custom class in the shared form dialog. The record becomes texts once, when
 * EditForm mounts, and the texts become a record again on each render, ready for the request. The
 * key is the id of the class: another class gets fresh texts, while a newer record of the same
 * class does not overwrite what was typed.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetClass } from '../../core/domain/asset-classes.ts';
import { requestUpdateAssetClass } from '../../core/service/asset-classes.ts';
import { Alert } from '../../kit/index.ts';
import { ClassFormModal } from './ClassFormModal.tsx';
import { fromClassTexts, toClassTexts } from './class-form.ts';

interface EditAssetClassModalProps {
  assetClass: AssetClass;
  onDismiss: () => void;
}

/** Changes a custom class, and with it the thresholds of all positions that use it. */
export function EditAssetClassModal({
  assetClass,
  onDismiss = () => {},
}: Partial<EditAssetClassModalProps>) {
  return (
    assetClass && (
      <EditForm key={assetClass.AssetClassId} assetClass={assetClass} onDismiss={onDismiss} />
    )
  );
}

function EditForm({ assetClass, onDismiss }: EditAssetClassModalProps) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  // What was typed keeps its unit, even if the user's changes meanwhile in another tab.
  const [lengthUnit] = useState(userPreferences.lengthUnit);
  const [texts, setTexts] = useState(() => toClassTexts(assetClass, lengthUnit));
  // Fields that the form does not show, such as the id, come from the record. It is also passed as
  // the stored one, so an untouched "3.33" goes out as the stored 0.0033274 and not as 0.00333.
  const changed = { ...assetClass, ...fromClassTexts(texts, lengthUnit, assetClass) };
  // Taken from the record and not from the texts, so title and success message do not follow a new
  // name while it is typed.
  const name = assetClass.AssetClassName;
  return (
    <ClassFormModal
      header={t('asset_class.edit.title', { assetClass: name })}
      note={
        <Alert header={t('asset_class.edit.note_title')} statusIconAriaLabel={t('common.info')}>
          {t('asset_class.edit.note_body')}
        </Alert>
      }
      lengthUnit={lengthUnit}
      texts={texts}
      setTexts={setTexts}
      request={requestUpdateAssetClass({ AssetClass: changed })}
      successPhrase="asset_class.edit.edit_success"
      successArgs={{ assetClass: name }}
      onDismiss={onDismiss}
    />
  );
}
