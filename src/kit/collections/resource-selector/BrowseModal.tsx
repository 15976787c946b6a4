/*
 * Shows a dialog in which the user walks down through the storage and chooses one item. The
 * reducer holds the view, the breadcrumbs and the selected item; rows and breadcrumbs dispatch
 * actions, and the view decides which table is drawn. Nothing leaves the dialog until submit
 * builds an address from the breadcrumbs and the selection.
 */
import { type ReactNode, useReducer, useRef } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { PortalledModal } from '../../layout/modal/PortalledModal.tsx';
import { BreadcrumbGroupCore } from '../../layout/navigation/breadcrumb-group/BreadcrumbGroupCore.tsx';
import { type BrowseAction, browseReducer, InitialBrowseState } from './browse-state.ts';
import { BucketsTable, ObjectsTable, VersionsTable } from './browse-tables.tsx';
import styles from './resource-selector.module.css';
import type { ResourceSelectorStrings } from './resource-selector-strings.ts';
import { joinPathSegments, ResourceUriScheme } from './resource-uri.ts';
import type { SelectedResource, StorageBrowsing } from './Zq9ResourceSelector.tsx';

interface BrowseModalProps extends StorageBrowsing {
  /**
   * Drawn between the breadcrumbs and the table, whatever the view.
   */
  alert: ReactNode;
  texts: ResourceSelectorStrings;
  onSubmit: (resource: SelectedResource) => void;
  onDismiss: () => void;
}

/** Goes through the storage: its buckets, the folders of one, the versions of an object. */
export function BrowseModal({ alert, texts, onSubmit, onDismiss, ...browsing }: BrowseModalProps) {
  const [state, dispatch] = useReducer(browseReducer, InitialBrowseState);
  const { currentView, breadcrumbs, selectedItem } = state;
  // Handed to whichever table is shown, so it points to the filter of the current one.
  const filter = useRef<FocusHandle>(null);
  // The row or breadcrumb that was followed may be gone after the step, so the focus goes to the
  // filter of the level that was reached.
  useEffectOnUpdate(() => filter.current?.focus(), [breadcrumbs]);

  const submit = () => {
    if (!selectedItem) return;
    // In this view the breadcrumbs already end with the object, since opening its versions has
    // added its name. With logs and a.txt as breadcrumbs and v2 selected, the address is made of
    // those two and v2 is the version. In the objects view, logs and a selected a.txt give the
    // same address without a version.
    const isVersion = currentView === 'versions';
    const path = joinPathSegments(isVersion ? breadcrumbs : [...breadcrumbs, selectedItem]);
    const uri = ResourceUriScheme + path;
    onSubmit(isVersion ? { uri, versionId: selectedItem } : { uri });
  };
  // Each entry carries the action that leads back to it. For logs, app and old, the second keeps
  // the first two names, and the root entry goes to the buckets.
  const path: { text: string; action: BrowseAction }[] = [
    { text: texts.modalBreadcrumbRootItem ?? '', action: { type: 'browse-buckets' } },
    ...breadcrumbs.map((text, index) => ({
      text,
      action: { type: 'browse-objects', breadcrumbs: breadcrumbs.slice(0, index + 1) } as const,
    })),
  ];
  // Shared by the three tables; what opening a row does is added to those that have a deeper
  // level.
  const tableProps = {
    ...browsing,
    ...{ filterRef: filter, texts, breadcrumbs },
    onSelect: (item: string) => dispatch({ type: 'select-item', item }),
  };
  // The first call fixes the kind of step, the second gets the name of the row and adds it to the
  // breadcrumbs as they are in this render.
  const open = (type: 'browse-objects' | 'browse-versions') => (name: string) =>
    dispatch({ type, breadcrumbs: [...breadcrumbs, name] });

  return (
    <PortalledModal
      visible
      size="max"
      header={texts.modalTitle}
      closeAriaLabel={texts.labelModalDismiss}
      onDismiss={onDismiss}
      footer={
        <SpaceBetweenCore className={styles['modal-actions']} direction="horizontal" size="xs">
          <ButtonCore variant="link" formAction="none" onClick={onDismiss}>
            {texts.modalCancelButton}
          </ButtonCore>
          <ButtonCore
            className={styles['submit-button']}
            variant="primary"
            formAction="none"
            disabled={!selectedItem}
            onClick={submit}
          >
            {texts.modalSubmitButton}
          </ButtonCore>
        </SpaceBetweenCore>
      }
    >
      <SpaceBetweenCore size={isVisualRefreshTheme() ? 'xxs' : 'xs'}>
        <BreadcrumbGroupCore
          items={path}
          ariaLabel={texts.labelBreadcrumbs}
          expandAriaLabel={texts.labelExpandBreadcrumbs}
          onFollow={(event) => {
            // The steps are states of the dialog and not pages, so the browser must not follow the
            // link.
            event.preventDefault();
            // The item is one of the entries of path and so brings its own action.
            dispatch(event.detail.item.action);
          }}
        />
        {alert}
        {currentView === 'buckets' && (
          <BucketsTable {...tableProps} onOpen={open('browse-objects')} />
        )}
        {currentView === 'objects' && (
          <ObjectsTable
            {...tableProps}
            // Another folder begins anew.
            key={joinPathSegments(breadcrumbs)}
            onOpenFolder={open('browse-objects')}
            onOpenObject={open('browse-versions')}
          />
        )}
        {currentView === 'versions' && <VersionsTable {...tableProps} />}
      </SpaceBetweenCore>
    </PortalledModal>
  );
}
