import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { FileUploadCore } from './FileUploadCore.tsx';

/** What is shown of a file beside its name. */
export interface FileMetadata {
  showFileSize?: boolean;
  showFileLastModified?: boolean;
  /** Only images have one. */
  showFileThumbnail?: boolean;
}

export interface FileUploadStrings {
  uploadButtonText: (multiple: boolean) => string;
  dropzoneText: (multiple: boolean) => string;
  removeFileAriaLabel: (fileIndex: number) => string;
  errorIconAriaLabel?: string;
  limitShowMore?: string;
  limitShowFewer?: string;
  formatFileSize?: (bytes: number) => string;
  formatFileLastModified?: (date: Date) => string;
}

export interface FileUploadProps extends BaseComponentProps, FieldAttributes, FileMetadata {
  /** They change only when the owner answers `onChange`. */
  value: readonly File[];
  multiple?: boolean;
  /** Media types and endings, as the browser's own field takes them. It is only a hint. */
  accept?: string;
  ariaRequired?: boolean;
  /** The other files show at a press. */
  tokenLimit?: number;
  i18nStrings: FileUploadStrings;
  constraintText?: ReactNode;
  errorText?: ReactNode;
  /** What is wrong with each of the files, in their order. */
  fileErrors?: readonly (string | null | undefined)[];
  onChange?: ComponentEventHandler<{ value: readonly File[] }>;
  ref?: Ref<FocusHandle>;
}

/** Takes files that the user chooses, or drops on the page. Nothing is sent. */
export function FileUpload(props: FileUploadProps) {
  const base = usePublicComponent('FileUpload');
  return <FileUploadCore {...omitInternalProps(props)} {...base} />;
}
