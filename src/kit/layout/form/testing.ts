import { afterEach, beforeEach } from 'vitest';

type Report = Record<string, unknown>;

/** What forms and wizards tell the analytics of the page, in each test of the file anew. */
export function hearFunnelReports(): Report[] {
  const reports: Report[] = [];
  const host = window as { vistrel?: unknown };
  beforeEach(() => {
    reports.length = 0;
    host.vistrel = (_: string, record: { eventInteractionMetaData: Report }) =>
      reports.push(record.eventInteractionMetaData);
  });
  afterEach(() => {
    delete host.vistrel;
  });
  return reports;
}
