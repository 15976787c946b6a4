import { useState } from 'react';

/**
 * Gives equal dates one identity from render to render, so that effects and memoised values take them
 * for the same.
 */
export function useDateCache(): (date: Date) => Date {
  const [cached] = useState(() => {
    const dates = new Map<number, Date>();
    return (date: Date) => {
      const known = dates.get(date.getTime());
      if (!known) dates.set(date.getTime(), date);
      return known ?? date;
    };
  });
  return cached;
}
