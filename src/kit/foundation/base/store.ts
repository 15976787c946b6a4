import { useLayoutEffect, useState } from 'react';
import { usePreviousValue } from './effects.ts';

type Selector<State, Part> = (state: State) => Part;
type Listener<State> = (state: State, previous: State) => void;

/** A state of its own beside React's, of which components hear only the part they ask for. */
export class SubscribableStore<State> {
  private state: State;
  private subscriptions: { selector: Selector<State, unknown>; listener: Listener<State> }[] = [];

  constructor(initialState: State) {
    this.state = initialState;
  }

  get(): State {
    return this.state;
  }

  set(update: (state: State) => State) {
    const previous = this.state;
    this.state = update(previous);
    for (const { selector, listener } of [...this.subscriptions]) {
      if (selector(previous) !== selector(this.state)) listener(this.state, previous);
    }
  }

  /** Calls the listener when the selected part is another one; the answer ends that. */
  subscribe(selector: Selector<State, unknown>, listener: Listener<State>): () => void {
    this.subscriptions.push({ selector, listener });
    return () => this.unsubscribe(listener);
  }

  unsubscribe(listener: Listener<State>) {
    const index = this.subscriptions.findIndex((it) => it.listener === listener);
    if (index >= 0) this.subscriptions.splice(index, 1);
  }
}

type ReadableStore<State> = Pick<SubscribableStore<State>, 'get' | 'subscribe'>;

/** Tells changes of a part of the store, by the selector and callback of the first render. */
export function useReactiveStoreSubscription<State, Part>(
  store: ReadableStore<State>,
  selector: Selector<State, Part>,
  callback: (part: Part, previous: Part) => void,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: subscribes once to each store
  useLayoutEffect(
    () =>
      store.subscribe(selector, (state, previous) => callback(selector(state), selector(previous))),
    [store],
  );
}

/** A part of the store; the component renders again when it changes. */
export function useReactiveStoreSelector<State, Part>(
  store: ReadableStore<State>,
  selector: Selector<State, Part>,
): Part {
  const [part, setPart] = useState(() => selector(store.get()));
  useReactiveStoreSubscription(store, selector, (next) => setPart(() => next));
  // What changed before the subscription, and the first part of another store.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each store
  useLayoutEffect(() => setPart(() => selector(store.get())), [store]);
  const previousStore = usePreviousValue(store);
  return previousStore && previousStore !== store ? selector(store.get()) : part;
}
