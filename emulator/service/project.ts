/*
 * Answers with the plant's project and its recall flag, and accepts log events without keeping
 * them.
 */
import { list, record } from './input.ts';
import { operation } from './operation.ts';

export const getProject = operation(
  {},
  { run: (_, { plant }) => ({ Project: plant.project, HasRecallEvent: plant.hasRecallEvent }) },
);

/** Nobody reads the program's log here. */
export const batchCreateLogEvent = operation(
  { Context: record({}), LogEventList: list(record({})) },
  { run: () => undefined },
);
