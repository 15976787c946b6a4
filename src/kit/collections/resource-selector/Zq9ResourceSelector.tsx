import clsx from 'clsx';
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { rejectScriptUrl } from '../../foundation/base/links.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { BrowseModal } from './BrowseModal.tsx';
import { ResourceInContextInput } from './ResourceInContextInput.tsx';
import styles from './resource-selector.module.css';
import {
  type ResourceSelectorStrings,
  useResourceSelectorStrings,
} from './resource-selector-strings.ts';

export interface SelectedResource {
  uri: string;
  versionId?: string;
}

/** The service's own records. Dates are texts, sizes count bytes. */
export interface StoredBucket {
  Name?: string;
  CreationDate?: string;
  Region?: string;
}

export interface StoredObject {
  /** Within the folder that was browsed. */
  Key?: string;
  LastModified?: string;
  Size?: number;
  IsFolder?: boolean;
}

export interface StoredVersion {
  VersionId?: string;
  LastModified?: string;
  Size?: number;
}

/** What the dialog shows of the storage, and how it gets at it. */
export interface StorageBrowsing {
  /** The kinds of things that may be selected. */
  selectableItemsTypes?: readonly ('buckets' | 'objects' | 'versions')[];
  fetchBuckets?: () => Promise<readonly StoredBucket[]>;
  fetchObjects?: (bucket: string, path: string) => Promise<readonly StoredObject[]>;
  fetchVersions?: (bucket: string, path: string) => Promise<readonly StoredVersion[]>;
  bucketsVisibleColumns?: readonly string[];
  objectsVisibleColumns?: readonly string[];
  versionsVisibleColumns?: readonly string[];
  /** These decide in place of the selectable kinds. */
  bucketsIsItemDisabled?: (item: StoredBucket) => boolean;
  objectsIsItemDisabled?: (item: StoredObject) => boolean;
  versionsIsItemDisabled?: (item: StoredVersion) => boolean;
}

export interface Zq9ResourceSelectorProps extends BaseComponentProps, StorageBrowsing {
  /** It changes only when the owner answers `onChange`. */
  resource: SelectedResource;
  /** A page that shows the resource. */
  viewHref?: string;
  /** Stands below the field, and in the dialog while that is open. */
  alert?: ReactNode;
  invalid?: boolean;
  inputPlaceholder?: string;
  inputAriaDescribedby?: string;
  ariaLabel?: string;
  i18nStrings?: ResourceSelectorStrings;
  /** The error text says what is wrong with the address as it was typed. */
  onChange?: ComponentEventHandler<{ resource: SelectedResource; errorText?: string }>;
  ref?: Ref<FocusHandle>;
}

/** Names a bucket, an object or one of its versions: by its address, or by looking for it. */
export function Zq9ResourceSelector({
  ref,
  resource,
  viewHref,
  alert,
  ariaLabel,
  onChange,
  ...props
}: Zq9ResourceSelectorProps) {
  rejectScriptUrl('Zq9ResourceSelector', viewHref);
  const { __internalRootRef } = usePublicComponent('Zq9ResourceSelector');
  const texts = useResourceSelectorStrings(props.i18nStrings);
  const { ariaLabelledby, ariaDescribedby } = useFieldContextProps({});
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  const [isBrowsing, setIsBrowsing] = useState(false);
  const hasSubmitted = useRef(false);
  useEffect(() => {
    if (isBrowsing || !hasSubmitted.current) return;
    hasSubmitted.current = false;
    input.current?.focus();
  }, [isBrowsing]);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's name is one text, not a field's
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
      role="group"
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
    >
      <ResourceInContextInput
        inputRef={input}
        {...{ resource, viewHref, texts }}
        selectableItemsTypes={props.selectableItemsTypes}
        fetchVersions={props.fetchVersions}
        invalid={props.invalid}
        inputPlaceholder={props.inputPlaceholder}
        inputAriaDescribedby={props.inputAriaDescribedby}
        onChange={(newResource, errorText) =>
          emitEvent(onChange, { resource: newResource, errorText })
        }
        onBrowse={() => setIsBrowsing(true)}
      />
      {alert && !isBrowsing && (
        <BoxCore className={styles.alert} margin={{ top: 's' }}>
          {alert}
        </BoxCore>
      )}
      {isBrowsing && (
        <BrowseModal
          {...props}
          {...{ alert, texts }}
          onDismiss={() => setIsBrowsing(false)}
          onSubmit={(chosen) => {
            emitEvent(onChange, { resource: chosen });
            hasSubmitted.current = true;
            setIsBrowsing(false);
          }}
        />
      )}
    </div>
  );
}
