import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { requestCreateAssetClass } from '../../core/service/asset-classes.ts';
import { ClassFormModal } from './ClassFormModal.tsx';
import { emptyClassTexts, fromClassTexts } from './class-form.ts';

/** Adds a class with thresholds of its own to the project. */
export function AddAssetClassModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const { lengthUnit } = useAppContext().userPreferences;
  const [texts, setTexts] = useState(emptyClassTexts);
  return (
    <ClassFormModal
      header={t('asset_class.create_custom')}
      texts={texts}
      setTexts={setTexts}
      request={requestCreateAssetClass(fromClassTexts(texts, lengthUnit))}
      successPhrase="asset_class.create_success"
      successArgs={{ assetClass: texts.name }}
      onDismiss={onDismiss}
    />
  );
}
