import { Inbox } from './inbox.ts';

/** A message from the service, before it takes the form of either platform. */
export interface Push {
  type: string;
  uuid: string;
  /** In ms. */
  date: number;
  resource: string;
  arguments: Record<string, string>;
  /** Whether the user tapped it in the phone's own list. */
  wasTapped: boolean;
}

/** What reaches the app from the phone. */
export const links = new Inbox<string>();
export const pushes = new Inbox<Push>();

/** For journeys, and for whoever plays with the phone in the browser's console. */
export const phone = {
  openLink: (address: string) => links.deliver(new URL(address, location.origin).href),
  receivePush: (push: Push) => pushes.deliver(push),
};

declare global {
  var simulatedPhone: typeof phone;
}
