import type { NativeShell } from '../../src/core/platform/native-shell.ts';

/** One action on the phone's side. */
export type NativeAction = (
  args: unknown[],
  success: (answer?: unknown) => void,
  failure: (error: unknown) => void,
) => void;

export function createBridge(
  platformId: NativeShell['platformId'],
  services: Record<string, Record<string, NativeAction>>,
): NativeShell {
  return {
    platformId,
    exec(success, failure, service, action, args) {
      const run = services[service]?.[action];
      // A phone never answers before the call has returned.
      setTimeout(() => {
        if (run) run(args, success, failure);
        else failure(`The phone has no action ${service}.${action}.`);
      });
    },
  };
}
