import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { getIsoClassLabelKey, isStandardIsoClass } from '../../core/domain/iso-classes.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { DetailList } from '../../widgets/containers/DetailList.tsx';

interface PositionDetailsCardProps {
  position: PositionItem;
  positionActions: ReactNode;
}

/** What a position is, on a phone. */
export function PositionDetailsCard({ position, positionActions }: PositionDetailsCardProps) {
  const { t } = useTranslation();
  const { DisplayName, Type, IsoClass, AssetClassName } = position;
  return (
    <AppContainer title={t('position.details')} actions={positionActions} data-cy="position-card">
      <DetailList
        columns={2}
        details={{
          'position.position_name': DisplayName,
          'position.position_type': t(componentTypeLabelKey(Type)),
          'asset.label.iso_class': isStandardIsoClass(IsoClass)
            ? t(getIsoClassLabelKey(IsoClass))
            : AssetClassName,
        }}
      />
    </AppContainer>
  );
}
