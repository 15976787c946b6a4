// What the tests of dates share.
import { afterAll, beforeAll, describe, expect, vi } from 'vitest';

/** Clocks that change at different times of the year and of the day: São Paulo's jumped over midnight. */
const timeZones = ['America/New_York', 'Europe/Berlin', 'America/Sao_Paulo', 'Asia/Tokyo'];

export function describeInTimeZones(describePromises: (timeZone: string) => void) {
  describe.each(timeZones)('in %s', (timeZone) => {
    beforeAll(() => {
      vi.stubEnv('TZ', timeZone);
      expect(new Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(timeZone);
    });
    afterAll(() => {
      vi.unstubAllEnvs();
    });
    describePromises(timeZone);
  });
}
