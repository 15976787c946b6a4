/*
 * Asks for a typed word before a custom class is deleted, and keeps the button locked until the
 * list of its positions has been read to the end and is empty. Without a class nothing is
 * rendered. Confirmation holds the state and is keyed by the id of the class, so another class
 * starts with an empty field. One result of useAssetClassAssociations feeds both the lock and the
 * table, so the two cannot disagree.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetClass } from '../../core/domain/asset-classes.ts';
import { requestDeleteAssetClass } from '../../core/service/asset-classes.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import type { FocusHandle } from '../../kit/foundation/base/refs.ts';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { AssociationsTable } from './ClassPositions.tsx';
import { useAssetClassAssociations } from './use-asset-class-associations.ts';
import { useCanManageClasses } from './use-can-manage-classes.ts';

interface DeleteAssetClassModalProps {
  assetClass: AssetClass;
  onDismiss: () => void;
}

/** Deletes a custom class that no position uses, for who types the word for it. */
export function DeleteAssetClassModal({
  assetClass,
  onDismiss = () => {},
}: Partial<DeleteAssetClassModalProps>) {
  return (
    assetClass && (
      <Confirmation key={assetClass.AssetClassId} assetClass={assetClass} onDismiss={onDismiss} />
    )
  );
}

function Confirmation({ assetClass, onDismiss }: DeleteAssetClassModalProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canManage = useCanManageClasses();
  const name = assetClass.AssetClassName;
  const word = t('asset_class.confirm');
  // Compared with the translated word without regard to case, but with every space: for "delete",
  // "DELETE" is accepted and "delete " is not.
  const [typed, setTyped] = useState('');
  const associations = useAssetClassAssociations(assetClass);
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteAssetClass(assetClass),
    successPhrase: 'asset_class.delete.delete_success',
    successArgs: { assetClass: name },
    onDismiss,
  });

  // It cannot be undone: who uses the class has to be known to the last position.
  const isUnused = associations.isComplete && associations.assetClassAssociationsList.length === 0;
  // Locked from the first render on, since no read has ended by then, and again while the request
  // runs, so the word cannot be changed under a deletion that is on its way.
  const isBlocked = !isUnused || loading;
  const field = useRef<FocusHandle>(null);
  // A disabled field cannot take the focus, so this has to wait for the render that enables it,
  // which is the one where isUnused turns true. It depends on nothing else, so typing does not set
  // the focus again.
  useEffect(() => {
    if (isUnused) field.current?.focus();
  }, [isUnused]);
  return (
    <ConfirmModal
      data-cy="delete-asset-class-modal"
      size="large"
      header={t('asset_class.delete.title', { assetClass: name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={
        !canManage || !online || isBlocked || typed.toLowerCase() !== word.toLowerCase()
      }
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <div>
          <RichTranslation
            i18nKey="asset_class.delete.delete_text"
            values={{ assetClass: name }}
            components={{ b: <b /> }}
          />
        </div>
        <Alert type="warning" statusIconAriaLabel={t('common.info')}>
          {t('asset_class.delete.warning_body')}
        </Alert>
        <div>{t('asset_class.delete.delete_confirm')}</div>
        <AppFormField label={t('asset_class.delete.input_label', { word })}>
          <AppInput
            ref={field}
            data-cy="delete-class-confirmation-input"
            autoComplete={false}
            placeholder={word}
            value={typed}
            disabled={isBlocked}
            onChange={({ detail }) => setTyped(detail.value)}
          />
        </AppFormField>
        <AssociationsTable associations={associations} />
      </SpaceBetween>
    </ConfirmModal>
  );
}
