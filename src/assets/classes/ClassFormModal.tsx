/*
 * Wraps the form for a class in a dialog and saves it through useConfirmRequest. The texts belong
 * to the caller: a change in the form goes up through setTexts and comes back as new texts, and
 * the caller builds its request from the same texts. Saving is possible only while the user may
 * manage classes, is online and canSaveClass accepts the texts in the given unit.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { LengthUnit } from '../../core/domain/units.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { SpaceBetween } from '../../kit/index.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { AssetClassForm } from './AssetClassForm.tsx';
import { type ClassTexts, canSaveClass } from './class-form.ts';
import { useCanManageClasses } from './use-can-manage-classes.ts';

interface ClassFormModalProps {
  header: string;
  /** Above the fields. */
  note?: ReactNode;
  /** Of the thresholds that are typed. */
  lengthUnit: LengthUnit;
  texts: ClassTexts;
  setTexts: (texts: ClassTexts) => void;
  /** Sends what was typed. */
  request: { doRequest: () => Promise<unknown> };
  successPhrase: TranslationKey;
  successArgs: { assetClass: string };
  onDismiss: () => void;
}

/** What the dialogs that add and edit a custom class have in common. */
export function ClassFormModal({
  header,
  note,
  lengthUnit,
  texts,
  setTexts,
  onDismiss,
  ...confirmation
}: ClassFormModalProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canManage = useCanManageClasses();
  // Whatever is not taken out of the props above, which is the request and both success props,
  // goes on to this hook as it came. A new prop that is meant for the dialog alone has to be taken
  // out there too.
  const { loading, onConfirm } = useConfirmRequest({ ...confirmation, onDismiss });
  return (
    <ResponsiveModal
      data-cy="asset-class-modal"
      header={header}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={!canManage || !online || !canSaveClass(texts, lengthUnit)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        {note}
        <AssetClassForm {...{ texts, lengthUnit }} onChange={setTexts} disabled={loading} />
      </SpaceBetween>
    </ResponsiveModal>
  );
}
