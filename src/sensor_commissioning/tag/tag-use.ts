// The phone talks to one tag at a time, over one connection that knows nothing of screens. So whoever
// works with a tag has it alone until all of that work has ended, also the part that nobody waits for.

let work: Promise<void> | undefined;

/** Does the work unless the tag is in use. Returns whether it does. The work never fails. */
export function takeTag(startWork: () => Promise<void>): boolean {
  if (work) return false;
  begin(startWork());
  return true;
}

/** Does the work as soon as the tag is free, ahead of whoever waits for that. */
export function takeTagNext(startWork: () => Promise<void>): void {
  begin((work ?? Promise.resolve()).then(startWork));
}

function begin(newWork: Promise<void>): void {
  const current = newWork.finally(() => {
    if (work === current) work = undefined;
  });
  work = current;
}

export async function waitForTag(): Promise<void> {
  while (work) await work;
}
