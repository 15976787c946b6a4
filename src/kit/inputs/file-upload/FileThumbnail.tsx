import { useEffect, useState } from 'react';
import styles from './file-option.module.css';

/** A small picture of an image file, whose name stands beside it. */
export function FileThumbnail({ file }: { file: File }) {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    const created = URL.createObjectURL?.(file);
    setAddress(created);
    // Until then the browser keeps the whole file at hand.
    return () => URL.revokeObjectURL?.(created);
  }, [file]);
  return (
    <div className={styles['file-option-thumbnail']} aria-hidden="true">
      <img className={styles['file-option-thumbnail-image']} alt={file.name} src={address} />
    </div>
  );
}
