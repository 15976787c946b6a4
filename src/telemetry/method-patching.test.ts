/*
 * Checks that `wrapMethod` keeps a method working as before, undoes itself without removing later
 * wrappers, and reports what it can't replace instead of throwing.
 */
import { expect, test, vi } from 'vitest';
import { wrapMethod } from './method-patching.ts';

class Door {
  constructor(readonly name: string) {}
  open(who: string) {
    return `${this.name} opens for ${who}`;
  }
}

test('a wrapped method works as before, and is given back', () => {
  const { open } = Door.prototype;
  const calls: unknown[] = [];
  const undo = wrapMethod({
    nodule: Door.prototype,
    name: 'open',
    wrapper: (previous) =>
      function watched(this: Door, ...parameters) {
        calls.push(parameters);
        return previous.apply(this, parameters);
      },
  });
  expect(new Door('gate').open('Ina')).toBe('gate opens for Ina');
  expect(calls).toEqual([['Ina']]);
  // Methods of a class aren't enumerable, and neither may the replacement be.
  expect(Object.keys(Door.prototype)).toEqual([]);
  undo();
  expect(Door.prototype.open).toBe(open);
});

test('a wrapper that somebody else has wrapped stays', () => {
  const owner = { act: () => 'original' };
  const wrapper = (previous: () => unknown) => () => `watched ${previous()}`;
  const undo = wrapMethod({ nodule: owner, name: 'act', wrapper });
  const ours = owner.act;
  // Holds on to our replacement, which therefore stays in the chain after `undo`.
  const theirs = () => `their ${ours()}`;
  owner.act = theirs;
  expect(owner.act()).toBe('their watched original');
  undo();
  expect(owner.act).toBe(theirs);
  // Ours is still below theirs, but does nothing any longer.
  expect(owner.act()).toBe('their original');
});

test('what cannot be wrapped stays, and the console says so', () => {
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {});
  const frozen = Object.freeze({ act: () => 'original' });
  const wrapper = () => () => 'wrapped';
  // The undo function is called at once: it must exist and do nothing even when nothing was
  // replaced.
  wrapMethod({ nodule: frozen, name: 'act', wrapper })();
  wrapMethod({ nodule: frozen, name: 'missing', wrapper })();
  expect(frozen.act()).toBe('original');
  // One for the frozen object, one for the missing method; undoing adds none.
  expect(complain).toHaveBeenCalledTimes(2);
  complain.mockRestore();
});
