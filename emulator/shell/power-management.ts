/*
 * Marks the screen as kept awake. It is a flag, not a count: one release undoes several acquires.
 */
import type { PowerManagementPlugin } from '../../src/core/platform/native-shell.ts';
import { screen } from './screen.ts';

export const powerManagement: PowerManagementPlugin = {
  acquire(success) {
    screen.toggleAttribute('kept-awake', true);
    success();
  },
  release(success) {
    screen.toggleAttribute('kept-awake', false);
    success();
  },
};
