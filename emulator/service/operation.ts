import type { AccessLevel } from '../../src/core/domain/people.ts';
import type { DemoUser } from './contract.ts';
import { type Fields, type RecordOf, record } from './input.ts';
import type { Plant } from './plant/plant.ts';
import { assertRight, type ResourceType } from './rights.ts';

/** Who asks, of which plant, and when. */
export interface Caller {
  plant: Plant;
  user: DemoUser;
  now: number;
}

export type Operation = (sent: unknown, caller: Caller) => object;

interface Work<Input> {
  /** Without one, everybody who is signed in may call the operation. */
  right?: readonly [AccessLevel, ResourceType];
  /** Where the right is needed, when the input's `SitePath` doesn't say it. */
  site?: (input: Input, plant: Plant) => string | undefined;
  run: (input: Input, caller: Caller) => object | undefined;
}

/** What was sent is read first, then the user's right is checked, and only then anything happens. */
export function operation<Input extends Fields>(
  input: Input,
  { right, site = getSitePath, run }: Work<RecordOf<Input>>,
): Operation {
  const read = record(input);
  return (sent, caller) => {
    const values = read(sent, 'The request');
    if (right) assertRight(caller, right, site(values, caller.plant));
    return run(values, caller) ?? {};
  };
}

function getSitePath(input: object): string | undefined {
  return 'SitePath' in input && typeof input.SitePath === 'string' ? input.SitePath : undefined;
}
