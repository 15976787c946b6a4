// The phone talks to one tag at a time, over one connection that knows nothing of screens. So whoever
// works with a tag has it alone until all of that work has ended, also the part that nobody waits for.

let work: Promise<void> | undefined;

/** Does the work unless the tag is in use. Returns whether it does. The work never fails. */
export function takeTag(startWork: () => Promise<void>): boolean {
  if (work) return false;
  work = startWork().finally(() => {
    work = undefined;
  });
  return true;
}

export async function waitForTag(): Promise<void> {
  while (work) await work;
}
