/*
 * Draws the split panel from what its host tells by context: whether it is open, where it stands,
 * its size and its offsets. Header, slider and content are put together once and handed to either
 * the side view or the bottom view. The children are drawn outside both views and only given a
 * place in them, so a change of position does not mount them anew. Resizing and the choice of a
 * position go back to the host, whose new values then arrive here as state.
 */
import { type ReactNode, type RefObject, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useGeneratedId } from '../../../foundation/base/ids.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { PhasedTransition } from '../../../foundation/base/transition.tsx';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { drawMovable, MovablePlace, useMovableElement } from '../frame/movable.tsx';
import { StickyOffsetsContext } from '../frame/sticky-offsets.ts';
import { ResizeSlider } from '../resize/ResizeSlider.tsx';
import { SplitPanelBottomView } from './SplitPanelBottomView.tsx';
import { SplitPanelHeader } from './SplitPanelHeader.tsx';
import { SplitPanelPreferencesModal } from './SplitPanelPreferencesModal.tsx';
import { SplitPanelSideView } from './SplitPanelSideView.tsx';
import { useSplitPanelHost } from './split-panel-context.ts';

export interface SplitPanelStrings {
  openButtonAriaLabel?: string;
  closeButtonAriaLabel?: string;
  resizeHandleAriaLabel?: string;
  preferencesTitle?: string;
  preferencesConfirm?: string;
  preferencesCancel?: string;
  preferencesPositionLabel?: string;
  preferencesPositionDescription?: string;
  preferencesPositionBottom?: string;
  preferencesPositionSide?: string;
}

export interface SplitPanelProps extends BaseComponentProps {
  /** The title. */
  header?: ReactNode;
  children?: ReactNode;
  hidePreferencesButton?: boolean;
  /** Closed, the panel leaves a strip from which it opens again, or nothing at all. */
  closeBehavior?: 'collapse' | 'hide';
  i18nStrings?: SplitPanelStrings;
}

/** Shows details beside the page's content, or below it. It belongs into an `AppLayout`. */
export function SplitPanel({
  header,
  children,
  hidePreferencesButton = false,
  closeBehavior = 'collapse',
  i18nStrings,
  ...props
}: SplitPanelProps) {
  const { __internalRootRef } = usePublicComponent('SplitPanel', {
    closeBehavior,
    hidePreferencesButton,
  });
  const host = useSplitPanelHost();
  const { position, isOpen, isForcedPosition, rightOffset, setSplitPanelToggle } = host;
  const isRefresh = isVisualRefreshTheme();
  const texts = useTexts(i18nStrings);
  const headerId = useGeneratedId('split-panel-header');
  // Shared by the view that draws the panel, the slider that measures it, and the effect below
  // that has it laid out again.
  const panel = useRef<HTMLDivElement>(null);
  const [showsPreferences, setShowsPreferences] = useState(false);

  const { openButtonAriaLabel: ariaLabel } = texts;
  // Tells the frame whether to offer a button that opens the panel, and takes it back when the
  // panel goes. This runs even when nothing is drawn below, so a closed side panel can still be
  // opened with that button.
  useLayoutEffect(() => {
    setSplitPanelToggle({ displayed: closeBehavior === 'collapse', ariaLabel });
    return () => setSplitPanelToggle({ displayed: false });
  }, [setSplitPanelToggle, closeBehavior, ariaLabel]);
  useLayoutOnChange(panel, rightOffset);

  const content = useMovableElement();
  // The same object is kept while the offsets stay the same; a new one would make every reader of
  // the context draw again.
  const stickyOffsets = useMemo(
    () => ({
      stickyOffsetTop: host.topOffset,
      stickyOffsetBottom: host.bottomOffset,
      mobileBarHeight: 0,
    }),
    [host.topOffset, host.bottomOffset],
  );
  // In the refreshed look a closed side panel draws nothing even with 'collapse'. At the bottom,
  // 'collapse' leaves the header as a strip.
  const isHidden = !isOpen && (closeBehavior === 'hide' || (isRefresh && position === 'side'));
  // All hooks stand above this return, because React needs the same ones in each render. The
  // children are unmounted here too, so they lose their state while the panel is hidden.
  if (isHidden) return null;

  // Both views take these same parts. At the side the slider tells 100 less the relative size, so
  // that 30 becomes 70; at the bottom it stays 30.
  const view = {
    rootAttributes: pickRootAttributes(props),
    rootRef: __internalRootRef,
    panelRef: panel,
    headerId,
    openButtonAriaLabel: ariaLabel,
    header: (
      <SplitPanelHeader
        {...{ header, headerId, texts, closeBehavior }}
        onOpenPreferences={hidePreferencesButton ? undefined : () => setShowsPreferences(true)}
      />
    ),
    resizeHandle: (
      <ResizeSlider
        ref={host.refs.slider}
        position={position}
        panelRef={panel}
        ariaLabel={texts.resizeHandleAriaLabel}
        value={position === 'side' ? 100 - host.relativeSize : host.relativeSize}
        onResize={host.onResize}
      />
    ),
    children: <MovablePlace element={content} />,
  };
  // Only the bottom panel of the refreshed look goes through phases. Children and dialog stand
  // outside the transition, so they outlast a switch between the views.
  return (
    <>
      <PhasedTransition in={isOpen} disabled={!isRefresh || position === 'side'}>
        {(phase, transitionRef) =>
          position === 'side' ? (
            <SplitPanelSideView {...view} />
          ) : (
            <SplitPanelBottomView {...view} {...{ phase, transitionRef }} />
          )
        }
      </PhasedTransition>
      {drawMovable(
        <StickyOffsetsContext value={stickyOffsets}>{children}</StickyOffsetsContext>,
        content,
      )}
      {showsPreferences && (
        <SplitPanelPreferencesModal
          visible
          preferences={{ position }}
          disabledSidePosition={position === 'bottom' && isForcedPosition}
          isRefresh={isRefresh}
          texts={{
            header: texts.preferencesTitle,
            confirm: texts.preferencesConfirm,
            cancel: texts.preferencesCancel,
            positionLabel: texts.preferencesPositionLabel,
            positionDescription: texts.preferencesPositionDescription,
            positionBottom: texts.preferencesPositionBottom,
            positionSide: texts.preferencesPositionSide,
          }}
          onConfirm={(preferences) => {
            // Nothing is kept here: the chosen position goes to the host and takes effect once the
            // host passes it back.
            host.onPreferencesChange({ ...preferences });
            setShowsPreferences(false);
          }}
          onDismiss={() => setShowsPreferences(false)}
        />
      )}
    </>
  );
}

function useTexts(given: SplitPanelStrings = {}): SplitPanelStrings {
  const strings = useComponentStrings('split-panel');
  // The caller's own text goes along with a key such as 'i18nStrings.preferencesTitle', under
  // which the component's strings are looked up.
  const text = (key: keyof SplitPanelStrings) => strings(`i18nStrings.${key}`, given[key]);
  return {
    openButtonAriaLabel: text('openButtonAriaLabel'),
    closeButtonAriaLabel: text('closeButtonAriaLabel'),
    resizeHandleAriaLabel: text('resizeHandleAriaLabel'),
    preferencesTitle: text('preferencesTitle'),
    preferencesConfirm: text('preferencesConfirm'),
    preferencesCancel: text('preferencesCancel'),
    preferencesPositionLabel: text('preferencesPositionLabel'),
    preferencesPositionDescription: text('preferencesPositionDescription'),
    preferencesPositionBottom: text('preferencesPositionBottom'),
    preferencesPositionSide: text('preferencesPositionSide'),
  };
}

/** Some browsers leave a fixed element where it was when only its right edge moves. */
function useLayoutOnChange(element: RefObject<HTMLElement | null>, rightOffset: number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the offset changes
  useLayoutEffect(() => {
    // A hidden panel has no element to lay out.
    if (!element.current) return;
    const { style } = element.current;
    // Whatever inline transform the element already has is put back at the end.
    const { transform } = style;
    style.transform = 'translateZ(0)';
    // Reading the height makes the browser lay out the page with the passing transform in force.
    // Without it the two writes would cancel out unseen.
    element.current.offsetHeight;
    style.transform = transform;
  }, [rightOffset]);
}
