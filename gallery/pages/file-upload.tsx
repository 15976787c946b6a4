/*
 * Shows FileUpload in form fields, with files built in memory so that names, sizes and thumbnails
 * appear before anyone chooses a file. Each OwnedUpload keeps its own list in state, so a change
 * in one field leaves the others alone although they share the starting files.
 */
import { useState } from 'react';
import { FileUpload, type FileUploadProps } from '../../src/kit/inputs/file-upload/FileUpload.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

const i18nStrings: FileUploadProps['i18nStrings'] = {
  uploadButtonText: (multiple) => (multiple ? 'Choose files' : 'Choose a file'),
  dropzoneText: (multiple) => (multiple ? 'Drop the files here' : 'Drop the file here'),
  // The index counts from 0, so the first file reads "Remove file 1".
  removeFileAriaLabel: (index) => `Remove file ${index + 1}`,
  errorIconAriaLabel: 'Error',
  limitShowMore: 'Show more',
  limitShowFewer: 'Show fewer',
};

/**
 * Real SVG markup, so the file made from it can be drawn as a thumbnail.
 */
const plate = `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="80">
  <rect width="120" height="80" fill="#545b64"/><circle cx="60" cy="40" r="24" fill="#f2f3f3"/></svg>`;
/**
 * Months count from 0 here, so 4 is May, as in the name of the PDF. Without a fixed time File
 * would take the moment of loading.
 */
const lastModified = Date.UTC(2026, 4, 12, 8, 30);
/**
 * The second file holds 1,500,000 one-byte characters and so is over the 1 MB of its message.
 * fileErrors goes by position: null for the first file, the message for the second.
 */
const files = [
  new File([plate], 'type-plate.svg', { type: 'image/svg+xml', lastModified }),
  new File(['x'.repeat(1_500_000)], 'inspection-2026-05-12-cooling-water.pdf', { lastModified }),
  new File(['time;value'], 'measurements.csv', { lastModified }),
];

/** An owner who takes every list. */
function OwnedUpload({ value = [], ...props }: Partial<FileUploadProps>) {
  // value is read on the first render only; afterwards the list changes through onChange alone.
  const [shown, setShown] = useState(value);
  return (
    <FileUpload
      i18nStrings={i18nStrings}
      {...props}
      value={shown}
      onChange={({ detail }) => setShown(detail.value)}
    />
  );
}

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FormField label="Photograph" description="Of the type plate">
        <OwnedUpload accept="image/*" constraintText="At most 10 MB" />
      </FormField>
      <FormField label="Documents">
        <OwnedUpload
          value={files}
          multiple
          showFileSize
          showFileLastModified
          showFileThumbnail
          fileErrors={[null, 'The file is larger than 1 MB.']}
          errorText="One of the files cannot be taken."
          constraintText="At most 1 MB each"
        />
      </FormField>
      <FormField label="At most one at first">
        <OwnedUpload value={files} multiple tokenLimit={1} />
      </FormField>
      <FormField label="One file">
        <OwnedUpload value={files.slice(0, 1)} showFileThumbnail showFileSize />
      </FormField>
    </main>
  );
}
