// Component tests see the page as the program lays it out.
import '../src/kit/theme/index.css';
import { afterEach, beforeEach, expect, vi } from 'vitest';
import { browserPage } from '../src/core/context/page.ts';

// A second is too short for a machine that is busy with other things.
const { waitFor } = vi;
vi.waitFor = (callback, options = 10_000) => waitFor(callback, options);

// Test files share an address, and with it what the page keeps.
localStorage.clear();
sessionStorage.clear();

// What the page complains about is a fault, also when all looks well. A test that provokes an error
// puts a spy of its own on the console.
const complaints: unknown[][] = [];
beforeEach(() => {
  // The page of the tests has to stay.
  vi.spyOn(browserPage, 'open').mockImplementation(() => {});
  vi.spyOn(browserPage, 'reload').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation((...complaint) => complaints.push(complaint));
});
afterEach(() => {
  vi.restoreAllMocks();
  expect(complaints.splice(0)).toEqual([]);
});
