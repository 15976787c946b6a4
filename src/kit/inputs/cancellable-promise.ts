/** Why a promise that was cancelled fails. */
export class PromiseCancelledError {}

export interface CancellablePromise<Value> {
  /** Settles as the given one does, or fails with a `PromiseCancelledError`. */
  promise: Promise<Value>;
  cancel: () => void;
  isCancelled: () => boolean;
}

/** For a question whose answer may no longer be wanted when it comes. */
export function makeCancellable<Value>(promise: Promise<Value>): CancellablePromise<Value> {
  let isCancelled = false;
  const checkWanted = () => {
    if (isCancelled) throw new PromiseCancelledError();
  };
  return {
    promise: promise.then(
      (value) => {
        checkWanted();
        return value;
      },
      (error) => {
        checkWanted();
        throw error;
      },
    ),
    cancel: () => {
      isCancelled = true;
    },
    isCancelled: () => isCancelled,
  };
}
