/*
 * Shows the class of a position as a name that opens a popover. A class of the project is looked
 * up in the store and described by its own text and thresholds; a standard one is described by a
 * translated text. The popover and the description of a custom class are exported for use
 * elsewhere.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { type AssetClass, toUserUnitThresholds } from '../../core/domain/asset-classes.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { IsoClassLongDescriptionKeys, isStandardIsoClass } from '../../core/domain/iso-classes.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import type { PopoverProps } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { AppPopover } from '../../widgets/overlay/AppPopover.tsx';
import { getClassLabel } from '../classes/asset-class-choice.ts';

/** The class of a position. It opens to say what that means. */
export function PositionClass({ position }: { position: PositionItem }) {
  const { t } = useTranslation();
  const { IsoClass, AssetClassId } = position;
  // Standard classes need no lookup. For others the result is undefined as long as the list is not
  // loaded or does not hold the id.
  const customClass = useStoreSelector(({ assetClasses }) =>
    isStandardIsoClass(IsoClass)
      ? undefined
      : assetClasses.find((assetClass) => assetClass.AssetClassId === AssetClassId),
  );
  // The list in the store comes first; until it is there, the label made from the position itself
  // has to do.
  const name = customClass?.AssetClassName ?? getClassLabel(t, position);
  // Without a class there is nothing to explain, so the name stands as plain text.
  if (!IsoClass) return name;
  return (
    <ClassPopover name={name} position="right" size="small">
      {customClass ? (
        <CustomClassDescription assetClass={customClass} />
      ) : (
        <IsoClassDescription isoClass={IsoClass} />
      )}
    </ClassPopover>
  );
}

interface ClassPopoverProps extends Pick<PopoverProps, 'position' | 'size'> {
  name?: string;
  /** What the class means. */
  children: ReactNode;
}

/**
 * The name is both what is clicked and the header of what opens. The caller's props are spread
 * first, so they cannot replace the fixed ones.
 */
export function ClassPopover({ name, children, ...props }: ClassPopoverProps) {
  const { t } = useTranslation();
  return (
    <AppPopover
      {...props}
      renderWithPortal
      header={name}
      content={children}
      dismissAriaLabel={t('common.close')}
    >
      {name}
    </AppPopover>
  );
}

/** What a class of the project's own is for, and from where on it warns. */
export function CustomClassDescription({ assetClass }: { assetClass: AssetClass }) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  // Converted before formatting: with mm, a stored 0.0028 is shown as 2.8 mm/s, with inch as 0.11
  // inch/s. The unit below has to follow the same preference as the numbers.
  const { WarningThreshold, AlarmThreshold } = toUserUnitThresholds({
    assetClass,
    userPreferences,
  });
  return (
    <>
      <div>{assetClass.AssetClassDescription}</div>
      <div>
        {t('asset_class.thresholds', {
          warning: WarningThreshold.toLocaleString(),
          alarm: AlarmThreshold.toLocaleString(),
          unit: userPreferences.lengthUnit === 'mm' ? 'mm/s' : 'inch/s',
        })}
      </div>
    </>
  );
}

/**
 * A custom class that was not found in the store ends up here as well.
 */
function IsoClassDescription({ isoClass }: { isoClass: NonNullable<PositionItem['IsoClass']> }) {
  const { t } = useTranslation();
  const { helpLinks } = useAppContext().brandConfig;
  // A class without a key gives no description; the popover then has its header alone.
  const description = IsoClassLongDescriptionKeys[isoClass];
  return (
    description && (
      <RichTranslation
        i18nKey={description}
        components={{ i: <i />, ExternalLink: <ExternalLink href={t(helpLinks.addAssetTrl)} /> }}
      />
    )
  );
}
