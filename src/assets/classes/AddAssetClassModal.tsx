import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { requestCreateAssetClass } from '../../core/service/asset-classes.ts';
import { ClassFormModal } from './ClassFormModal.tsx';
import { emptyClassTexts, fromClassTexts } from './class-form.ts';

/** Adds a class with thresholds of its own to the project. */
export function AddAssetClassModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  // What was typed keeps its unit, even if the user's changes meanwhile in another tab.
  const [lengthUnit] = useState(userPreferences.lengthUnit);
  const [texts, setTexts] = useState(emptyClassTexts);
  return (
    <ClassFormModal
      header={t('asset_class.create_custom')}
      lengthUnit={lengthUnit}
      texts={texts}
      setTexts={setTexts}
      request={requestCreateAssetClass(fromClassTexts(texts, lengthUnit))}
      successPhrase="asset_class.create_success"
      successArgs={{ assetClass: texts.name }}
      onDismiss={onDismiss}
    />
  );
}
