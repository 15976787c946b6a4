import { type ReactNode, useRef, useState } from 'react';
import { keepFormUnsent } from '../../inputs/panel-fields.ts';
import { PopoverCore, type PopoverHandle } from '../../layout/popover/PopoverCore.tsx';
import type { QueryToken } from '../collection-state/property-filter.ts';
import { ApplyActions } from './ApplyActions.tsx';
import type { InternalToken } from './filter-model.ts';
import styles from './property-filter.module.css';
import {
  type EditedToken,
  type TokenEditorFieldProps,
  TokenEditorOperatorField,
  TokenEditorPropertyField,
  TokenEditorValueField,
} from './TokenEditorFields.tsx';
import { keepTokenValue, matchTokenValue } from './typed-text.ts';

export interface TokenEditorSurroundings extends Omit<TokenEditorFieldProps, 'token' | 'onChange'> {
  expandToViewport?: boolean;
}

export interface PropertyFilterTokenEditorProps extends TokenEditorSurroundings {
  token: InternalToken;
  /** Also gets the token that the editor was opened on: by now another one may stand in its place. */
  setToken: (token: QueryToken, opened: InternalToken) => void;
  /** What a press opens the editor from. */
  children: ReactNode;
}

/** Changes a copy of the token, which takes its place once the user applies it. */
export function PropertyFilterTokenEditor({
  token,
  setToken,
  children,
  expandToViewport,
  ...surroundings
}: PropertyFilterTokenEditorProps) {
  const { i18nStrings, options, properties } = surroundings;
  const popover = useRef<PopoverHandle>(null);
  const [opened, setOpened] = useState(token);
  const [edited, setCopy] = useState<EditedToken>(token);
  // Properties and their values may load meanwhile.
  const property = properties.find((it) => it.propertyKey === edited.propertyKey) ?? null;
  const copy = { ...edited, property };
  const fieldProps = { ...surroundings, token: copy, onChange: setCopy };
  const close = () => popover.current?.dismissPopover();
  return (
    <PopoverCore
      ref={popover}
      className={styles['token-label']}
      triggerType="text"
      header={i18nStrings.editTokenHeader}
      size="large"
      position="right"
      dismissAriaLabel={i18nStrings.dismissAriaLabel}
      renderWithPortal={expandToViewport}
      __onOpen={() => {
        setOpened(token);
        setCopy(token);
      }}
      content={
        // biome-ignore lint/a11y/noStaticElementInteractions: it only hears the keys of its fields
        <div className={styles['token-editor']} onKeyDown={keepFormUnsent}>
          <div className={styles['token-editor-form']}>
            <TokenEditorPropertyField {...fieldProps} />
            <TokenEditorOperatorField {...fieldProps} />
            <TokenEditorValueField {...fieldProps} />
          </div>
          <ApplyActions
            editor="token-editor"
            i18nStrings={i18nStrings}
            onCancel={close}
            onApply={() => {
              const toToken = copy.isTyped ? matchTokenValue : keepTokenValue;
              setToken({ ...toToken(copy, options), propertyKey: copy.propertyKey }, opened);
              close();
            }}
          />
        </div>
      }
    >
      {children}
    </PopoverCore>
  );
}
