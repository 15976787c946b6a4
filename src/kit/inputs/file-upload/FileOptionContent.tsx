/*
 * Lays out one file: its name, which stands in each case, and beside it a thumbnail, size and time
 * of last change. Each of these extras needs both its switch in `metadata` and something to show:
 * an image type, a size above 0, a time other than 0. An empty file therefore has no size line
 * even with `showFileSize` set.
 */
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { formatIsoDateTime } from '../dates/iso-dates.ts';
import { FileThumbnail } from './FileThumbnail.tsx';
import type { FileMetadata, FileUploadStrings } from './FileUpload.tsx';
import styles from './file-option.module.css';
import { formatFileSize } from './format-file-size.ts';

interface FileOptionContentProps {
  file: File;
  metadata: FileMetadata;
  i18nStrings: FileUploadStrings;
}

/**
 * Without `as const` both values would widen to plain strings.
 */
const quiet = { fontSize: 'body-s', color: 'text-body-secondary' } as const;

/** A file by its name, and whatever else is to be seen of it. */
export function FileOptionContent({ file, metadata, i18nStrings }: FileOptionContentProps) {
  const { name, size, lastModified, type } = file;
  const formatSize = i18nStrings.formatFileSize ?? formatFileSize;
  // The fallback writes local time without an offset, such as 2024-05-01T09:05:07. An owner's
  // formatter gets a Date, not the milliseconds that the file carries.
  const formatDate = i18nStrings.formatFileLastModified ?? formatIsoDateTime;
  return (
    <BoxCore className={styles['file-option']}>
      {metadata.showFileThumbnail && type.startsWith('image/') && <FileThumbnail file={file} />}
      <div className={styles['file-option-metadata']}>
        <SpaceBetweenCore size="xxxs">
          <BoxCore className={styles['file-option-name']}>{name}</BoxCore>
          {metadata.showFileSize && size > 0 && (
            <BoxCore {...quiet} className={styles['file-option-size']}>
              {formatSize(size)}
            </BoxCore>
          )}
          {metadata.showFileLastModified && lastModified !== 0 && (
            <BoxCore {...quiet} className={styles['file-option-last-modified']}>
              {formatDate(new Date(lastModified))}
            </BoxCore>
          )}
        </SpaceBetweenCore>
      </div>
    </BoxCore>
  );
}
