/*
 * Draws the field for an address, with a choice of its versions and buttons to view and to browse.
 * The resource belongs to the caller: typing, leaving the field and choosing a version all go out
 * through onChange and come back as a prop. Versions are loaded when the address changes from
 * outside or when the field is left, and are cleared while the user types. The ref isAway tells
 * these cases apart.
 */
import { type Ref, useEffect, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import { FormFieldCore } from '../../inputs/form-field/FormFieldCore.tsx';
import { InputCore } from '../../inputs/input/InputCore.tsx';
import { SelectCore } from '../../inputs/select/SelectCore.tsx';
import styles from './resource-selector.module.css';
import type { ResourceSelectorStrings } from './resource-selector-strings.ts';
import { validateResourceUri } from './resource-uri.ts';
import { useVersionLoader } from './use-version-loader.ts';
import type { SelectedResource, Zq9ResourceSelectorProps } from './Zq9ResourceSelector.tsx';

interface ResourceInContextInputProps
  extends Pick<
    Zq9ResourceSelectorProps,
    | 'resource'
    | 'viewHref'
    | 'selectableItemsTypes'
    | 'fetchVersions'
    | 'invalid'
    | 'inputPlaceholder'
    | 'inputAriaDescribedby'
  > {
  inputRef: Ref<HTMLInputElement>;
  texts: ResourceSelectorStrings;
  /**
   * Left without an error text, it reports that none is known, as when a version is chosen.
   */
  onChange: (resource: SelectedResource, errorText?: string) => void;
  onBrowse: () => void;
}

/** The address as it is typed, with the versions that there are of it. */
export function ResourceInContextInput({
  inputRef,
  resource,
  viewHref,
  selectableItemsTypes = [],
  fetchVersions,
  invalid,
  inputPlaceholder,
  inputAriaDescribedby,
  texts,
  onChange,
  onBrowse,
}: ResourceInContextInputProps) {
  const { versions, isLoading, load, clear } = useVersionLoader(fetchVersions);
  // Without versions among the types, neither the select is drawn nor anything loaded.
  const hasVersions = selectableItemsTypes.includes('versions');
  // False until the field is first left, so that a half typed address is not called wrong at the
  // first attempt.
  const [isTouched, setIsTouched] = useState(false);
  // A ref, since it is only read in handlers and effects and needs no render. It starts as true,
  // so an address that is there from the beginning gets its versions on mount.
  const isAway = useRef(true);
  const { uri } = resource;

  const loadVersions = useLatestCallback((wanted: string) => {
    // While the user is in the field, others come once it is left.
    if (!isAway.current) clear();
    else if (hasVersions) void load(wanted);
  });
  // Runs for each new address, wherever it comes from. One chosen in the dialog is loaded at once;
  // one being typed only clears the list.
  useEffect(() => loadVersions(uri), [uri, loadVersions]);

  // Gives the text for the rule that is broken, or nothing when there is none. The violation
  // serves as the key of its text.
  const validate = (typed: string) => {
    const violation = validateResourceUri(typed);
    return violation && texts[violation];
  };
  // The date is shown and the id is the value. A versionId that is not among these leaves the
  // select empty, as before the versions have come.
  const options = versions.map(({ VersionId, LastModified }) => ({
    value: VersionId,
    label: LastModified,
  }));
  // The alert region at the end is rendered even when idle and only its content comes and goes,
  // because screen readers announce changes in a live region that they already know.
  return (
    <>
      <div className={styles.layout}>
        <FormFieldCore className={styles['layout-uri']} label={texts.inContextUriLabel} stretch>
          <InputCore
            __inheritFormFieldProps
            ref={inputRef}
            type="search"
            value={uri}
            clearAriaLabel={texts.inContextInputClearAriaLabel}
            placeholder={inputPlaceholder ?? texts.inContextInputPlaceholder}
            invalid={invalid}
            ariaDescribedby={inputAriaDescribedby}
            onChange={({ detail }) => {
              // The versions belong to the former address and must not be offered for the new one.
              clear();
              // The resource is built anew with the address alone, which drops the chosen version.
              // After the first blur, each keystroke is validated, so an error disappears as soon
              // as it is mended.
              onChange({ uri: detail.value }, isTouched ? validate(detail.value) : undefined);
            }}
            onFocus={() => {
              isAway.current = false;
            }}
            onBlur={() => {
              // Must come before loadVersions, which would otherwise clear the list and load
              // nothing.
              isAway.current = true;
              setIsTouched(true);
              // The resource is unchanged; the call only brings the error text. It validates
              // directly, because isTouched is not yet true in this render.
              onChange(resource, validate(uri));
              // Leaving the field does not change the address, so the effect does not run and the
              // load has to be asked for here.
              loadVersions(uri);
            }}
          />
        </FormFieldCore>
        {hasVersions && (
          <FormFieldCore
            className={styles['layout-version']}
            label={texts.inContextVersionSelectLabel}
            stretch
          >
            <SelectCore
              options={options}
              selectedOption={options.find((it) => it.value === resource.versionId) ?? null}
              placeholder={texts.inContextSelectPlaceholder}
              disabled={versions.length === 0}
              // The error is about the address.
              invalid={false}
              onChange={({ detail }) =>
                onChange({ ...resource, versionId: detail.selectedOption.value })
              }
            />
          </FormFieldCore>
        )}
        <ButtonCore
          className={styles['view-button']}
          href={viewHref}
          target="_blank"
          iconName="external"
          iconAlign="right"
          formAction="none"
          disabled={!viewHref}
          ariaLabel={texts.inContextViewButtonAriaLabel}
        >
          {texts.inContextViewButton}
        </ButtonCore>
        <div className={styles['layout-divider']} />
        <ButtonCore
          className={styles['browse-button']}
          formAction="none"
          disabled={isLoading}
          onClick={onBrowse}
        >
          {texts.inContextBrowseButton}
        </ButtonCore>
      </div>
      <div role="alert" aria-live="assertive" aria-atomic="true">
        {isLoading && (
          <BoxCore margin={{ top: 's' }}>
            <StatusIndicatorCore type="loading">
              <AriaLiveAnnouncer visible>{texts.inContextLoadingText}</AriaLiveAnnouncer>
            </StatusIndicatorCore>
          </BoxCore>
        )}
      </div>
    </>
  );
}
