interface ScanIconProps {
  /** In px at the usual text size. */
  size?: number;
  alt?: string;
}

/** A phone that is held to a sensor. Without a text it is decoration. */
export function ScanIcon({ size = 24, alt }: ScanIconProps) {
  return (
    <svg
      role={alt ? 'img' : undefined}
      aria-label={alt}
      aria-hidden={!alt || undefined}
      width={`${size / 10}rem`}
      height={`${size / 10}rem`}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <path d="M11 21H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v1M7 17.5h2" />
      <path d="M12 11a3.5 3.5 0 0 1 0 5M15 9a6.5 6.5 0 0 1 0 9M18 7a9.5 9.5 0 0 1 0 13" />
    </svg>
  );
}
