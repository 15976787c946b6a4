/*
 * Draws the fields for name, description and two thresholds without keeping any state. What is
 * typed goes up through onChange and comes back as texts at the next render. Thresholds stay plain
 * text here, and their errors are worked out anew from the texts at each render, so none can be
 * left over from earlier typing.
 */
import { useTranslation } from 'react-i18next';
import { ThresholdUnits } from '../../core/domain/asset-classes.ts';
import type { LengthUnit } from '../../core/domain/units.ts';
import { Header, SpaceBetween, Textarea } from '../../kit/index.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { type ClassTexts, findThresholdErrors } from './class-form.ts';
import { ThresholdUnitTexts } from './threshold-units.ts';

interface AssetClassFormProps {
  /**
   * A caller that does not store what onChange gives it would leave the fields unchanged under the
   * user's typing.
   */
  texts: ClassTexts;
  /** Of the thresholds. */
  lengthUnit: LengthUnit;
  /**
   * Gets a full new object, never just the changed field: the other texts are copied from the last
   * render.
   */
  onChange: (texts: ClassTexts) => void;
  disabled: boolean;
}

/** The fields of a custom class. */
export function AssetClassForm(form: AssetClassFormProps) {
  const { t } = useTranslation();
  // The props are also kept whole as form, because both threshold fields take the same ones.
  const { texts, onChange, disabled } = form;
  return (
    <SpaceBetween size="l">
      <Header variant="h3">{t('asset_class.threshold_details')}</Header>
      <AppFormField
        label={t('asset_class.threshold_name')}
        description={t('asset_class.form.name_subtitle')}
      >
        <AppInput
          data-cy="class-name-input"
          autoFocus
          autoComplete={false}
          placeholder={t('asset_class.placeholders.name')}
          value={texts.name}
          disabled={disabled}
          onChange={({ detail }) => onChange({ ...texts, name: detail.value })}
        />
      </AppFormField>
      <AppFormField
        label={t('common.description')}
        description={t('asset_class.form.description_subtitle')}
      >
        <Textarea
          data-cy="class-description-input"
          placeholder={t('asset_class.placeholders.description')}
          value={texts.description}
          disabled={disabled}
          onChange={({ detail }) => onChange({ ...texts, description: detail.value })}
        />
      </AppFormField>
      <Header variant="h3">{t('asset_class.measurement_details')}</Header>
      <ThresholdField threshold="warning" {...form} />
      <ThresholdField threshold="alarm" {...form} />
    </SpaceBetween>
  );
}

/**
 * One component serves both thresholds. The name picks the text, the error, the translations and
 * the data-cy: "alarm" leads to texts.alarm and class-alarm-input. A new threshold would need
 * entries under its name in each of these.
 */
function ThresholdField({
  threshold,
  texts,
  lengthUnit,
  onChange,
  disabled,
}: AssetClassFormProps & { threshold: 'warning' | 'alarm' }) {
  const { t } = useTranslation();
  // The number of decimals depends on the unit, and the hint and the error message both quote it,
  // so they cannot disagree.
  const number = ThresholdUnits[lengthUnit].decimals;
  // The check takes all texts, and this field picks its own entry. Without an error the entry is
  // falsy and no message is translated.
  const error = findThresholdErrors(texts, lengthUnit)[threshold];
  return (
    <AppFormField
      label={t(`asset_class.min_${threshold}_title_with_unit`, {
        unit: ThresholdUnitTexts[lengthUnit],
      })}
      description={t(`asset_class.form.${threshold}_subtitle`)}
      constraintText={t('asset_class.placeholders.constraint', { number })}
      errorText={error && t(`asset_class.errors.${error}`, { number })}
    >
      {/* A field for numbers would read "3,33" as 333 in some languages. */}
      <AppInput
        data-cy={`class-${threshold}-input`}
        inputMode="decimal"
        autoComplete={false}
        placeholder={t(`asset_class.placeholders.${threshold}`)}
        value={texts[threshold]}
        disabled={disabled}
        onChange={({ detail }) => onChange({ ...texts, [threshold]: detail.value })}
      />
    </AppFormField>
  );
}
