import { useState } from 'react';

/** A state that begins anew with every change of the value. */
export function useFollowingState<T>(value: T): [T, (state: T) => void] {
  const [followed, setFollowed] = useState(value);
  const [state, setState] = useState(value);
  if (followed !== value) {
    setFollowed(() => value);
    setState(() => value);
  }
  return [state, setState];
}
