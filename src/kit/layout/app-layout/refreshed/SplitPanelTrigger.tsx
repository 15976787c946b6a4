/*
 * Toggles the split panel from the desktop drawer column or from the bar beside the tools, with
 * its label and visibility taken from what the panel reported as its toggle.
 */
import clsx from 'clsx';
import splitPanelStyles from '../split-panel/split-panel.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import { RefreshTriggerButton } from './RefreshTriggerButton.tsx';

/** Opens the split panel at the side, unless the panel wants no such button. */
export function SplitPanelTrigger({ className }: { className?: string }) {
  const layout = useRefreshLayoutState();
  const { splitPanelToggle: toggle, isSplitPanelOpen: isOpen } = layout;
  // The drawer column makes the same test before it reserves a place for this button.
  if (!toggle.displayed) return null;
  // The click is wrapped so that its event is not passed on to handleSplitPanelClick as an
  // argument.
  return (
    <RefreshTriggerButton
      ref={layout.splitPanelRefs.toggle}
      className={clsx(className, splitPanelStyles['open-button'])}
      ariaLabel={toggle.ariaLabel}
      ariaControls={layout.splitPanelControlId}
      ariaExpanded={isOpen}
      iconName="view-vertical"
      selected={isOpen}
      onClick={() => layout.handleSplitPanelClick()}
    />
  );
}
