/*
 * Renders the panel while no tutorial runs: heading, description, an optional download link and
 * one box per tutorial. While loading, an announced status takes the place of the list, and the
 * parts above it stay. Starting a tutorial is left to the boxes.
 */
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { rejectScriptUrl } from '../../foundation/base/links.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import { PanelHeading } from './PanelHeading.tsx';
import { TutorialBox } from './TutorialBox.tsx';
import type { TutorialPanelProps } from './TutorialPanel.tsx';
import styles from './tutorial-panel.module.css';

/**
 * Picked from the panel's own props, so the types and optional marks follow that interface.
 */
type TutorialListViewProps = Pick<
  TutorialPanelProps,
  'tutorials' | 'loading' | 'downloadUrl' | 'i18nStrings'
>;

export function TutorialListView({
  tutorials,
  loading,
  downloadUrl,
  i18nStrings,
}: TutorialListViewProps) {
  // Checks the address before it is rendered as a link, as the boxes do with theirs.
  rejectScriptUrl('TutorialPanel', downloadUrl);
  // The boxes are keyed by position, so a replaced record keeps its box folded or unfolded as it
  // was. Loading unmounts them, and they then start afresh.
  return (
    <>
      <PanelHeading>{i18nStrings.tutorialListTitle}</PanelHeading>
      <BoxCore variant="p" color="text-body-secondary">
        {i18nStrings.tutorialListDescription}
      </BoxCore>
      {downloadUrl && (
        <LinkCore
          className={styles['download-link']}
          variant="primary"
          href={downloadUrl}
          target="_blank"
          ariaLabel={i18nStrings.labelTutorialListDownloadLink}
        >
          <IconCore name="download" className={styles['download-icon']} />
          {i18nStrings.tutorialListDownloadLinkText}
        </LinkCore>
      )}
      {loading ? (
        <StatusIndicatorCore type="loading" className={styles.loading}>
          <AriaLiveAnnouncer visible>{i18nStrings.loadingText}</AriaLiveAnnouncer>
        </StatusIndicatorCore>
      ) : (
        // biome-ignore lint/a11y/noRedundantRoles: Safari takes a list without bullets for none
        <ul role="list" className={styles['tutorial-list']}>
          {tutorials.map((tutorial, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: another record may tell of the same tutorial
            <TutorialBox key={index} {...{ tutorial, i18nStrings }} />
          ))}
        </ul>
      )}
    </>
  );
}
