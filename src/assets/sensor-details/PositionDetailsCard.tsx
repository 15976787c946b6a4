/*
 * Lists name, type and class of a position in a card, with the actions handed in by the caller at
 * its title.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { DetailList } from '../../widgets/containers/DetailList.tsx';
import { getClassLabel } from '../classes/asset-class-choice.ts';

interface PositionDetailsCardProps {
  position: PositionItem;
  /**
   * PositionView passes false here when the user is offered no changes.
   */
  positionActions: ReactNode;
}

/** What a position is, on a phone. */
export function PositionDetailsCard({ position, positionActions }: PositionDetailsCardProps) {
  const { t } = useTranslation();
  // The name is shown as stored, while the type is first mapped to a translation key and then
  // translated.
  return (
    <AppContainer title={t('position.details')} actions={positionActions} data-cy="position-card">
      <DetailList
        columns={2}
        details={{
          'position.position_name': position.DisplayName,
          'position.position_type': t(componentTypeLabelKey(position.Type)),
          'asset.label.iso_class': getClassLabel(t, position),
        }}
      />
    </AppContainer>
  );
}
