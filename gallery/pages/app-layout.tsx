/*
 * Lets the parts and flags of the page frame be switched on and off from checkboxes inside the
 * frame itself. The names of the ticked boxes are the state; at each render they are turned back
 * into props for AppLayout.
 */
import { useState } from 'react';
import {
  AppLayout,
  type AppLayoutProps,
  Checkbox,
  Container,
  Flashbar,
  Header,
  HelpPanel,
  SegmentedControl,
} from '../../src/kit/index.ts';
import { appLayoutLabels, SampleNavigation, sampleDrawers } from '../SampleApplication.tsx';
import styles from './states.module.css';

/**
 * The keys are names of AppLayout's props as well as of the checkboxes, since the chosen entries
 * are spread into it.
 */
const parts = {
  breadcrumbs: 'Augsburg / Hall 2 / Pumps',
  contentHeader: <Header variant="h1">Pumps</Header>,
  notifications: <Flashbar items={[{ type: 'success', content: 'Threshold saved' }]} />,
  drawers: sampleDrawers,
} satisfies AppLayoutProps;

/**
 * A chosen flag is passed as true; one that is not chosen is left out, so the frame's own default
 * applies.
 */
const flags = [
  'stickyNotifications',
  'disableContentHeaderOverlap',
  'disableContentPaddings',
  'disableBodyScroll',
  'navigationHide',
  'toolsHide',
] as const;

const contentTypes = ['default', 'dashboard', 'cards', 'form', 'table', 'wizard'] as const;

/** Every part and switch of the frame, to try in any combination. */
export function Page() {
  const [chosen, setChosen] = useState<readonly string[]>(['breadcrumbs', 'contentHeader']);
  const [contentType, setContentType] = useState<AppLayoutProps['contentType']>('default');
  // Builds a new array each time, as React needs to notice the change. The order of the names has
  // no effect, because pick only asks whether a name is among them.
  const choose = (name: string, isChosen: boolean) =>
    setChosen(isChosen ? [...chosen, name] : chosen.filter((it) => it !== name));
  // Keeps the entries whose names are chosen: at the start, the parts yield breadcrumbs and
  // contentHeader, and the flags an empty object.
  const pick = <Value,>(entries: [string, Value][]) =>
    Object.fromEntries(entries.filter(([name]) => chosen.includes(name)));
  // The content type is the key, so choosing another mounts the frame anew; the ticked boxes
  // survive, as their state lives in this component.
  return (
    <AppLayout
      key={contentType}
      contentType={contentType}
      ariaLabels={appLayoutLabels}
      navigation={<SampleNavigation />}
      tools={<HelpPanel header={<h2>Pumps</h2>}>What belongs to a pump.</HelpPanel>}
      {...pick(Object.entries(parts))}
      {...pick(flags.map((name) => [name, true]))}
      content={
        <Container header={<Header>What the frame has</Header>}>
          <div className={styles.column}>
            {[...Object.keys(parts), ...flags].map((name) => (
              <Checkbox
                key={name}
                checked={chosen.includes(name)}
                onChange={({ detail }) => choose(name, detail.checked)}
              >
                {name}
              </Checkbox>
            ))}
            <SegmentedControl
              selectedId={contentType ?? null}
              label="contentType"
              options={contentTypes.map((id) => ({ id, text: id }))}
              onChange={({ detail }) =>
                setContentType(detail.selectedId as AppLayoutProps['contentType'])
              }
            />
            <div style={{ height: '100rem' }}>The panels stay while this scrolls.</div>
          </div>
        </Container>
      }
    />
  );
}
