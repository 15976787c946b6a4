/*
 * Shows a dialog with two picture tiles, bottom and side, and keeps the choice in local state
 * until the user confirms it. Confirming passes the choice to `onConfirm`; the cancel button and
 * the dialog's own dismissal both end in `onDismiss`, which gets no choice. Neither path closes
 * the dialog here: the caller does that through `visible`.
 */
import { useState } from 'react';
import { BoxCore } from '../../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../../foundation/space-between/SpaceBetweenCore.tsx';
import { FormFieldCore } from '../../../inputs/form-field/FormFieldCore.tsx';
import { TilesCore } from '../../../inputs/tiles/TilesCore.tsx';
import { PortalledModal } from '../../modal/PortalledModal.tsx';
import type { SplitPanelPosition, SplitPanelPreferences } from '../frame/layout-props.ts';
import {
  ClassicBottomPreferencePicture,
  ClassicSidePreferencePicture,
  RefreshBottomPreferencePicture,
  RefreshSidePreferencePicture,
} from './preference-pictures.tsx';

interface SplitPanelPreferencesModalProps {
  visible: boolean;
  preferences: SplitPanelPreferences;
  /**
   * Disables the side tile but leaves the choice alone, so a stored 'side' stays selected and is
   * confirmed as 'side'.
   */
  disabledSidePosition: boolean;
  isRefresh: boolean;
  texts: {
    header?: string;
    confirm?: string;
    /**
     * Also names the dialog's close button, so two buttons answer to this text.
     */
    cancel?: string;
    positionLabel?: string;
    positionDescription?: string;
    positionBottom?: string;
    positionSide?: string;
  };
  onConfirm: (preferences: SplitPanelPreferences) => void;
  onDismiss: () => void;
}

/** Asks where the split panel shall stand. */
export function SplitPanelPreferencesModal({
  visible,
  preferences,
  disabledSidePosition,
  isRefresh,
  texts,
  onConfirm,
  onDismiss,
}: SplitPanelPreferencesModalProps) {
  // React takes the initial value at mount alone. While this stays mounted, a cancelled choice is
  // not put back and a newer `preferences` is not taken over, so the caller has to mount it anew
  // for an opening that should start from the stored position.
  const [position, setPosition] = useState(preferences.position);
  const BottomPicture = isRefresh ? RefreshBottomPreferencePicture : ClassicBottomPreferencePicture;
  const SidePicture = isRefresh ? RefreshSidePreferencePicture : ClassicSidePreferencePicture;
  return (
    <PortalledModal
      visible={visible}
      size="medium"
      header={texts.header}
      closeAriaLabel={texts.cancel}
      onDismiss={onDismiss}
      footer={
        <BoxCore float="right">
          <SpaceBetweenCore direction="horizontal" size="xs">
            <ButtonCore variant="link" formAction="none" onClick={onDismiss}>
              {texts.cancel}
            </ButtonCore>
            <ButtonCore variant="primary" formAction="none" onClick={() => onConfirm({ position })}>
              {texts.confirm}
            </ButtonCore>
          </SpaceBetweenCore>
        </BoxCore>
      }
    >
      <FormFieldCore label={texts.positionLabel} description={texts.positionDescription} stretch>
        <TilesCore
          columns={2}
          value={position}
          onChange={({ detail }) => setPosition(detail.value as SplitPanelPosition)}
          items={[
            { value: 'bottom', label: texts.positionBottom, image: <BottomPicture /> },
            {
              value: 'side',
              label: texts.positionSide,
              image: <SidePicture />,
              disabled: disabledSidePosition,
            },
          ]}
        />
      </FormFieldCore>
    </PortalledModal>
  );
}
