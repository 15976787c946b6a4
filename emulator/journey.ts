// How journeys set up the world around the program. All of it holds for the page's browser context.
import type { Page } from '@playwright/test';
import type { PlantStart } from './browser-sessions.ts';
import type { ReceivedCall } from './calls.ts';
import type { Fault } from './faults.ts';
import type { DemoUser, Scenario } from './service/contract.ts';
import type { Push } from './shell/phone.ts';

/** Starts the plant anew, as it was or as another one. Everybody has to sign in again. */
export const startPlant = (page: Page, start: Partial<PlantStart> = {}) =>
  flip(page, 'start', start);

export const switchScenario = (page: Page, scenario: Scenario) => startPlant(page, { scenario });

/** Chooses who is signed in where no page asks. */
export const switchUser = (page: Page, user: DemoUser) => startPlant(page, { user });

/**
 * Holds back the answer to the next call of the operation ("ListSites", "GET locations") and
 * returns how to let it go. Later calls are answered meanwhile.
 */
export async function holdNext(page: Page, operation: string): Promise<() => Promise<void>> {
  const { id } = await arrange(page, { operation, kind: 'held' });
  return async () => {
    await flip(page, 'release', { id });
  };
}

export const failNext = (
  page: Page,
  operation: string,
  failure: Pick<Fault, 'status' | 'type' | 'code' | 'message'> = {},
) => arrange(page, { operation, kind: 'failing', ...failure });

/** The connection breaks off instead of an answer. */
export const cutOffNext = (page: Page, operation: string) =>
  arrange(page, { operation, kind: 'cut-off' });

/** All calls since the plant was started, or those of one operation. */
export async function getCalls(page: Page, operation?: string): Promise<ReceivedCall[]> {
  const answer = await page.request.get('/emulator/calls');
  const calls: ReceivedCall[] = await answer.json();
  return operation ? calls.filter((call) => call.operation === operation) : calls;
}

/** Opens a link in the phone app, as the phone does when somebody taps it. */
export const openLink = (page: Page, address: string) =>
  page.evaluate((link) => simulatedPhone.openLink(link), address);

export const receivePush = (page: Page, push: Push) =>
  page.evaluate((received) => simulatedPhone.receivePush(received), push);

function arrange(page: Page, fault: Fault): Promise<{ id: string }> {
  return flip(page, 'arrange', fault);
}

async function flip(page: Page, name: string, input: object) {
  const answer = await page.request.post(`/emulator/${name}`, { data: input });
  if (!answer.ok()) throw new Error(`The emulator refused: ${await answer.text()}`);
  return answer.json();
}
