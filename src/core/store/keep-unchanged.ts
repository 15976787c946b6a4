import type { Reducer } from '@reduxjs/toolkit';

/**
 * For slices that hold the service's records. Each answer brings new objects, mostly with what is known
 * already: those stay the objects that they were, so that nobody draws or sorts them again.
 */
export function keepingUnchanged<State>(reducer: Reducer<State>): Reducer<State> {
  return (state, action) => {
    const next = reducer(state, action);
    return state === undefined ? next : keepUnchanged(state, next);
  };
}

/** The new value, with every part of the previous one that is the same in both. */
export function keepUnchanged<Value>(previous: Value, next: Value): Value {
  if (Object.is(previous, next) || !isCollection(previous) || !isCollection(next)) return next;
  if (Array.isArray(previous) !== Array.isArray(next)) return next;

  const keys = Object.keys(next);
  let isSame = keys.length === Object.keys(previous).length;
  let isNew = true;
  const merged = (Array.isArray(next) ? [] : {}) as Record<string, unknown>;
  for (const key of keys) {
    merged[key] = keepUnchanged(previous[key], next[key]);
    isSame &&= Object.hasOwn(previous, key) && Object.is(previous[key], merged[key]);
    isNew &&= Object.is(next[key], merged[key]);
  }
  if (isSame) return previous;
  return isNew ? next : (merged as Value);
}

const isCollection = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
