/*
 * Shows a split panel inside the application layout, with three checkboxes in the content that
 * steer it. All state lives in Page: the checkboxes write it, and the layout and the panel receive
 * it as props on the next render. The open state has two writers, the layout's own toggle and the
 * first checkbox, and both store it in the same place, so the two can't drift apart.
 */
import { useState } from 'react';
import {
  AppLayout,
  Checkbox,
  Container,
  Header,
  HelpPanel,
  SplitPanel,
  type SplitPanelProps,
} from '../../src/kit/index.ts';
import { appLayoutLabels, splitPanelStrings } from '../SampleApplication.tsx';
import styles from './states.module.css';

/** The panel moves to the side by its own preferences. */
export function Page() {
  // Starts open, so the panel is visible at once.
  const [isOpen, setIsOpen] = useState(true);
  const [hides, setHides] = useState(false);
  const [hidePreferencesButton, setHidePreferencesButton] = useState(false);
  // Turns the checkbox into one of the two behaviours: unchecked, as at the start, gives collapse,
  // and checked gives hide. The explicit type keeps the value a member of the prop's union. The
  // difference shows once the panel is closed.
  const closeBehavior: SplitPanelProps['closeBehavior'] = hides ? 'hide' : 'collapse';
  return (
    <AppLayout
      ariaLabels={appLayoutLabels}
      navigationHide
      tools={<HelpPanel header={<h2>Pumps</h2>}>What belongs to a pump.</HelpPanel>}
      splitPanelOpen={isOpen}
      onSplitPanelToggle={({ detail }) => setIsOpen(detail.open)}
      splitPanel={
        <SplitPanel
          header="Pump 4"
          i18nStrings={splitPanelStrings}
          {...{ closeBehavior, hidePreferencesButton }}
        >
          {Array.from({ length: 24 }, (_, hour) => (
            <p key={String(hour)}>{hour}:00 2.4 mm/s</p>
          ))}
        </SplitPanel>
      }
      content={
        <Container header={<Header>Split panel</Header>}>
          <div className={styles.column}>
            <Checkbox checked={isOpen} onChange={({ detail }) => setIsOpen(detail.checked)}>
              Open
            </Checkbox>
            <Checkbox checked={hides} onChange={({ detail }) => setHides(detail.checked)}>
              Leaves nothing when it is closed
            </Checkbox>
            <Checkbox
              checked={hidePreferencesButton}
              onChange={({ detail }) => setHidePreferencesButton(detail.checked)}
            >
              Has no preferences
            </Checkbox>
          </div>
        </Container>
      }
    />
  );
}
