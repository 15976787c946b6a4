/** What `read` finds in this window, or in the nearest frame around it that has it. */
export function findInFrames<Found>(
  start: Window | undefined,
  read: (frame: Window) => Found | undefined,
): Found | undefined {
  try {
    for (let frame = start; frame; frame = frame.parent) {
      const found = read(frame);
      if (found || frame === frame.parent) return found;
    }
  } catch {
    // A frame of another origin.
  }
  return undefined;
}
