import clsx from 'clsx';
import { type DragEvent, type ReactNode, useState } from 'react';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import styles from './file-upload.module.css';

interface FileDropZoneProps {
  children: ReactNode;
  onChange: (files: File[]) => void;
}

/** Takes the place of the button while files are dragged over the page. */
export function FileDropZone({ children, onChange }: FileDropZoneProps) {
  const [isHovered, setIsHovered] = useState(false);
  const follow = (drag: DragEvent, isOver: boolean) => {
    drag.preventDefault();
    setIsHovered(isOver);
    drag.dataTransfer.dropEffect = isOver ? 'copy' : 'none';
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a short cut for the mouse; the button does the same
    <div
      className={clsx(styles.dropzone, isHovered && styles['dropzone-hovered'])}
      onDragOver={(drag) => follow(drag, true)}
      onDragLeave={(drag) => follow(drag, false)}
      onDrop={(drop) => {
        drop.preventDefault();
        setIsHovered(false);
        onChange([...drop.dataTransfer.files]);
      }}
    >
      <IconCore name="upload" />
      <span>{children}</span>
    </div>
  );
}
