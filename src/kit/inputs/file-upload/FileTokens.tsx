/*
 * Renders the chosen files as tokens that can be dismissed, either as a list or, without
 * `multiple`, as a single token. Files, errors and dismissals are matched by position alone, so
 * `fileErrors` must keep the order of `files`. The owner removes the file; this component only
 * remembers which position was dismissed last, for the list.
 */
import { useState } from 'react';
import { TokenBox } from '../token-group/TokenBox.tsx';
import { type RemovedItem, TokenList } from '../token-group/TokenList.tsx';
import { FileOptionContent } from './FileOptionContent.tsx';
import type { FileMetadata, FileUploadProps } from './FileUpload.tsx';
import styles from './file-upload.module.css';

interface FileTokensProps
  extends Pick<FileUploadProps, 'fileErrors' | 'i18nStrings' | 'tokenLimit'> {
  files: readonly File[];
  /** Otherwise only the first one shows. */
  multiple: boolean;
  metadata: FileMetadata;
  onDismiss: (fileIndex: number) => void;
}

/** The files that were chosen. */
export function FileTokens(props: FileTokensProps) {
  const { files, multiple, fileErrors, i18nStrings, tokenLimit, metadata, onDismiss } = props;
  const [removedItem, setRemovedItem] = useState<RemovedItem>();
  const renderToken = (file: File, index: number) => (
    <TokenBox
      ariaLabel={file.name}
      dismissLabel={i18nStrings.removeFileAriaLabel(index)}
      errorText={fileErrors?.[index]}
      errorIconAriaLabel={i18nStrings.errorIconAriaLabel}
      data-index={index}
      onDismiss={() => {
        onDismiss(index);
        // A new object each time, so that dismissing position 0 twice in a row still counts as a
        // change of state.
        setRemovedItem({ index });
      }}
    >
      <FileOptionContent {...{ file, metadata, i18nStrings }} />
    </TokenBox>
  );
  const [first] = files;
  // With no files `first` is undefined and nothing is rendered.
  if (!multiple) {
    return first && <div className={styles['single-file']}>{renderToken(first, 0)}</div>;
  }
  return (
    <TokenList
      alignment="vertical"
      items={files}
      limit={tokenLimit}
      i18nStrings={i18nStrings}
      removedItem={removedItem}
      renderItem={renderToken}
    />
  );
}
