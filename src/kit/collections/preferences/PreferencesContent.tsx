/*
 * Turns the settings of the dialog into panes and arranges them in up to two columns. A pane
 * appears only if its setting is given; it shows one field of `value` and reports a change as an
 * object with just that field. The caller merges this into its draft, so no preference is stored
 * here. `PreferencesLayout` then places the two sides next to or above each other, depending on
 * the measured width.
 */
import type { ReactNode } from 'react';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { ColumnLayoutCore } from '../../foundation/column-layout/ColumnLayoutCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { ContentDisplayPreference } from '../reorder-list/ContentDisplayPreference.tsx';
import type { CollectionPreferencesProps } from './CollectionPreferences.tsx';
import styles from './collection-preferences.module.css';
import type { CollectionPreferencesValue } from './collection-preferences-value.ts';
import {
  ContentDensityPreference,
  CustomPreference,
  PageSizePreference,
  StickyColumnsPreference,
  StripedRowsPreference,
  WrapLinesPreference,
} from './panes.tsx';
import { VisibleContentPreference } from './VisibleContentPreference.tsx';

interface PreferencesContentProps<Custom> {
  settings: CollectionPreferencesProps<Custom>;
  /**
   * The draft of the dialog; any field may be undefined, and is handed to its pane like that.
   */
  value: CollectionPreferencesValue<Custom>;
  /** Gets only what has changed. */
  onChange: (changes: CollectionPreferencesValue<Custom>) => void;
}

/**
 * Must name every setting that has a pane on the left. One that is missing here would not be drawn
 * when given alone, and the dialog would misjudge its size.
 */
export function hasLeftColumn<Custom>(settings: CollectionPreferencesProps<Custom>): boolean {
  return Boolean(
    settings.pageSizePreference ||
      settings.wrapLinesPreference ||
      settings.stripedRowsPreference ||
      settings.contentDensityPreference ||
      settings.stickyColumnsPreference ||
      settings.customPreference,
  );
}

/**
 * Each setting is spread into its pane before `value` and `onChange`, so these two win over fields
 * of the same name. A page size of 50 is reported as `{ pageSize: 50 }`, and the other fields of
 * the draft stay. As `mergePreferences` skips undefined, a pane can't clear its field by reporting
 * undefined.
 */
export function PreferencesContent<Custom>({
  settings,
  value,
  onChange,
}: PreferencesContentProps<Custom>) {
  const { pageSizePreference, stickyColumnsPreference, customPreference } = settings;
  const { wrapLinesPreference, stripedRowsPreference, contentDensityPreference } = settings;
  const { contentDisplayPreference, visibleContentPreference } = settings;
  // A side without panes is passed as false or undefined, which the layout takes as empty.
  return (
    <PreferencesLayout
      left={
        hasLeftColumn(settings) && (
          <SpaceBetweenCore size="l">
            {pageSizePreference && (
              <PageSizePreference
                {...pageSizePreference}
                value={value.pageSize}
                onChange={(pageSize) => onChange({ pageSize })}
              />
            )}
            {wrapLinesPreference && (
              <WrapLinesPreference
                {...wrapLinesPreference}
                value={value.wrapLines}
                onChange={(wrapLines) => onChange({ wrapLines })}
              />
            )}
            {stripedRowsPreference && (
              <StripedRowsPreference
                {...stripedRowsPreference}
                value={value.stripedRows}
                onChange={(stripedRows) => onChange({ stripedRows })}
              />
            )}
            {contentDensityPreference && (
              <ContentDensityPreference
                {...contentDensityPreference}
                value={value.contentDensity}
                onChange={(contentDensity) => onChange({ contentDensity })}
              />
            )}
            {stickyColumnsPreference && (
              <StickyColumnsPreference
                {...stickyColumnsPreference}
                value={value.stickyColumns}
                onChange={(stickyColumns) => onChange({ stickyColumns })}
              />
            )}
            {customPreference && (
              <CustomPreference
                customPreference={customPreference}
                value={value.custom}
                onChange={(custom) => onChange({ custom })}
              />
            )}
          </SpaceBetweenCore>
        )
      }
      right={
        contentDisplayPreference ? (
          <ContentDisplayPreference
            {...contentDisplayPreference}
            value={value.contentDisplay}
            onChange={(contentDisplay) => onChange({ contentDisplay })}
          />
        ) : (
          visibleContentPreference && (
            <VisibleContentPreference
              {...visibleContentPreference}
              value={value.visibleContent}
              onChange={(visibleContent) => onChange({ visibleContent })}
            />
          )
        )
      }
    />
  );
}

/** Two columns, or one above the other where there is no room for two. */
function PreferencesLayout({ left, right }: { left: ReactNode; right: ReactNode }) {
  // The ref sits on the outer div, which is there in both arrangements, so the measured element
  // stays the same when the layout switches.
  const [breakpoint, ref] = useWidthBreakpoint(['xs']);
  // Any result other than 'xs' leads to the stacked arrangement.
  const isWide = breakpoint === 'xs';
  // A lone side gets a single column and so the full width, and in the stacked form the class for
  // the second column is set only if something stands above it. Switching between the two forms
  // mounts the panes anew, since their parent element changes; what was set survives because the
  // draft lives further up, but state inside a pane does not.
  return (
    <div ref={ref}>
      {isWide ? (
        <ColumnLayoutCore columns={left && right ? 2 : 1} variant="text-grid">
          {left}
          {right}
        </ColumnLayoutCore>
      ) : (
        <>
          {left}
          {right && <div className={left ? styles['second-column-small'] : undefined}>{right}</div>}
        </>
      )}
    </div>
  );
}
