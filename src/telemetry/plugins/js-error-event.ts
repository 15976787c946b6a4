/** What is told of an error. */
interface JsErrorDetails {
  version: string;
  type: string;
  message: string;
  filename?: string;
  lineno?: number;
  colno?: number;
  stack?: string;
}

/** An error event of the page, or what can be said in its place. */
export type ErrorSource = Partial<
  Pick<ErrorEvent, 'type' | 'message' | 'filename' | 'lineno' | 'colno' | 'error'>
>;

/** Without a stack length there is no stack. */
export function buildJsErrorEvent(source: ErrorSource, stackLength = 0): JsErrorDetails {
  const { type, message, filename, lineno, colno, error } = source;
  const details: JsErrorDetails = {
    version: '1.0.0',
    type: type ?? 'undefined',
    message: message ?? 'undefined',
    filename,
    lineno,
    colno,
  };
  if (error === undefined || error === null) return details;
  if (typeof error !== 'object' && typeof error !== 'function') {
    const text = String(error);
    return { ...details, type: type === 'unhandledrejection' ? type : text, message: text };
  }
  try {
    return { ...details, ...describeThrown(error, details, stackLength) };
  } catch {
    // Nothing may be read of it, as of the window of another site.
    return details;
  }
}

/** Some browsers say on the error itself where it was thrown. */
function describeThrown(
  error: ErrorSource['error'],
  { type, message, filename, lineno, colno }: JsErrorDetails,
  stackLength: number,
): Partial<JsErrorDetails> {
  return {
    type: String(error.name || type),
    message: String(error.message || message),
    filename: error.fileName || filename,
    lineno: error.lineNumber || lineno,
    colno: error.columnNumber || colno,
    ...(stackLength > 0 && error.stack && { stack: cut(String(error.stack), stackLength) }),
  };
}

const cut = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length)}...` : text;
