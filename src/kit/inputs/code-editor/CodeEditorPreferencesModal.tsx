/*
 * Lets the user edit line wrapping and the theme in a dialog. Both are held as a draft in local
 * state and reach the owner together, when the user confirms. Cancelling and dismissing share one
 * callback that passes nothing back. The themes on offer come in a light and a dark group, each
 * filtered by the owner's lists.
 */
import { useState } from 'react';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { ColumnLayoutCore } from '../../foundation/column-layout/ColumnLayoutCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { PortalledModal } from '../../layout/modal/PortalledModal.tsx';
import { CheckboxCore } from '../checkbox/CheckboxCore.tsx';
import { FormFieldCore } from '../form-field/FormFieldCore.tsx';
import { SelectCore } from '../select/SelectCore.tsx';
import type { CodeEditorPreferences } from './CodeEditor.tsx';
import type { CodeEditorStrings } from './code-editor-strings.ts';
import { type AvailableThemes, DarkThemes, filterThemes, LightThemes } from './themes.ts';

interface CodeEditorPreferencesModalProps {
  /**
   * It may be missing as a whole or in part; each gap is filled on its own.
   */
  preferences: CodeEditorPreferences | undefined;
  defaultTheme: string;
  themes: AvailableThemes | undefined;
  texts: CodeEditorStrings;
  onConfirm: (preferences: CodeEditorPreferences) => void;
  onDismiss: () => void;
}

/** Changes a copy of the preferences. It is there only while it is open, so each time begins anew. */
export function CodeEditorPreferencesModal({
  preferences,
  defaultTheme,
  themes,
  texts,
  onConfirm,
  onDismiss,
}: CodeEditorPreferencesModalProps) {
  // Read on mount only, so preferences that change while the dialog is open leave the draft alone.
  // With `??` an explicit false stays false; `||` would turn it into true.
  const [wrapLines, setWrapLines] = useState(preferences?.wrapLines ?? true);
  // Confirming hands over both values, also those left untouched, so a default theme then goes out
  // as a chosen one.
  const [theme, setTheme] = useState(preferences?.theme ?? defaultTheme);
  // Searches all the listed themes and not just those on offer, so a current theme that `themes`
  // leaves out still shows as selected. An unknown name finds nothing and the select gets null,
  // but the name stays in the draft and goes out on confirming.
  const selectedTheme = [...LightThemes, ...DarkThemes].find(({ value }) => value === theme);
  // The check box and the select show the draft and write back to it. An option without a value
  // leaves the theme as it is.
  return (
    <PortalledModal
      visible
      size="medium"
      header={texts.preferencesModalHeader}
      closeAriaLabel={texts.preferencesModalCancel}
      onDismiss={onDismiss}
      footer={
        <BoxCore float="right">
          <SpaceBetweenCore direction="horizontal" size="xs">
            <ButtonCore variant="link" formAction="none" onClick={onDismiss}>
              {texts.preferencesModalCancel}
            </ButtonCore>
            <ButtonCore
              variant="primary"
              formAction="none"
              onClick={() => onConfirm({ wrapLines, theme })}
            >
              {texts.preferencesModalConfirm}
            </ButtonCore>
          </SpaceBetweenCore>
        </BoxCore>
      }
    >
      <ColumnLayoutCore columns={2} variant="text-grid">
        <CheckboxCore checked={wrapLines} onChange={({ detail }) => setWrapLines(detail.checked)}>
          {texts.preferencesModalWrapLines}
        </CheckboxCore>
        <FormFieldCore label={texts.preferencesModalTheme} stretch>
          <SelectCore
            filteringType="auto"
            filteringAriaLabel={texts.preferencesModalThemeFilteringAriaLabel}
            filteringClearAriaLabel={texts.preferencesModalThemeFilteringClearAriaLabel}
            filteringPlaceholder={texts.preferencesModalThemeFilteringPlaceholder}
            selectedOption={selectedTheme ?? null}
            options={[
              {
                label: texts.preferencesModalLightThemes,
                options: filterThemes(LightThemes, themes?.light),
              },
              {
                label: texts.preferencesModalDarkThemes,
                options: filterThemes(DarkThemes, themes?.dark),
              },
            ]}
            onChange={({ detail }) => setTheme(detail.selectedOption.value ?? theme)}
          />
        </FormFieldCore>
      </ColumnLayoutCore>
    </PortalledModal>
  );
}
