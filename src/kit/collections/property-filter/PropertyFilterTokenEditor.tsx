import { type ReactNode, useRef, useState } from 'react';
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

interface PropertyFilterTokenEditorProps extends TokenEditorSurroundings {
  token: InternalToken;
  setToken: (token: QueryToken) => void;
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
  const { i18nStrings, options } = surroundings;
  const popover = useRef<PopoverHandle>(null);
  const [copy, setCopy] = useState<EditedToken>(token);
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
      __onOpen={() => setCopy(token)}
      content={
        <div className={styles['token-editor']}>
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
              setToken((copy.isTyped ? matchTokenValue : keepTokenValue)(copy, options));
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
