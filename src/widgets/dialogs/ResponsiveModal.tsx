import type { ReactNode } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import { AppContainer } from '../containers/AppContainer.tsx';
import { ConfirmModal, type ConfirmModalProps } from './ConfirmModal.tsx';
import { FullscreenModal, type FullscreenModalProps } from './FullscreenModal.tsx';
import { ModalContainerTitle } from './ModalContainerTitle.tsx';

export interface ResponsiveModalProps extends ConfirmModalProps, FullscreenModalProps {
  /** Only on phones, above the content. */
  containerTitle?: ReactNode;
  /** Only on phones: lets the content reach the edges. */
  noContentGutter?: boolean;
}

/** The dialog of most screens: it fills a phone, and lies over the page elsewhere. */
export function ResponsiveModal({
  containerTitle,
  noContentGutter = false,
  children,
  ...props
}: ResponsiveModalProps) {
  if (!useMobileView()) return <ConfirmModal {...props}>{children}</ConfirmModal>;
  return (
    // It has no other sign for what is under way.
    <FullscreenModal {...props} confirmDisabled={props.confirmDisabled || props.confirmLoading}>
      <AppContainer
        title={containerTitle && <ModalContainerTitle>{containerTitle}</ModalContainerTitle>}
        noContentGutter={noContentGutter}
      >
        {children}
      </AppContainer>
    </FullscreenModal>
  );
}
