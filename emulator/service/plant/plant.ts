import type { AssetClass } from '../../../src/core/domain/asset-classes.ts';
import type { AssetStateTransition } from '../../../src/core/domain/asset-state-transitions.ts';
import type { Gateway } from '../../../src/core/domain/gateways.ts';
import type { Notification } from '../../../src/core/domain/notifications.ts';
import type { AccessAssociation, User } from '../../../src/core/domain/people.ts';
import type { Project } from '../../../src/core/domain/projects.ts';
import type { Sensor } from '../../../src/core/domain/sensors.ts';
import type { Site } from '../../../src/core/domain/sites.ts';
import type { DemoUser } from '../contract.ts';
import type { AssetRegister } from './asset-register.ts';
import type { Recording } from './recording.ts';

/** All that the service keeps. Records are replaced, never changed: answers hold them. */
export interface Plant {
  /** Who signs in where no page asks. */
  user: DemoUser;
  project: Project & { RootSitePath: string };
  hasRecallEvent: boolean;
  /** By path, the root first. */
  sites: Map<string, Site>;
  assets: AssetRegister;
  /** The custom ones, by id. */
  assetClasses: Map<string, AssetClass>;
  /** By the position's id, the oldest first. */
  transitions: Map<string, AssetStateTransition[]>;
  /** By the position's id. */
  recordings: Map<string, Recording>;
  /** By physical id, as the gateways. */
  sensors: Map<string, Sensor>;
  /** Sensors that are being paired. */
  commissionings: Map<string, Sensor>;
  gateways: Map<string, Gateway>;
  /** By user name. */
  users: Map<string, User>;
  associations: AccessAssociation[];
  /** The newest first. */
  notifications: Notification[];
  /** Sign-ins under way, by the token that finishes them. */
  signIns: Map<string, SignIn>;
  /** By each of their tokens. */
  sessions: Map<string, Session>;
  /** How many names it has made up. */
  nameCount: number;
}

/** One that was never given before. */
export function createName(plant: Plant, now: number): string {
  plant.nameCount++;
  return `${now.toString(36)}-${plant.nameCount}`;
}

export interface SignIn {
  state: string;
  /** Issued when a user was chosen on the identity provider's page. */
  code?: string;
  user?: DemoUser;
}

export interface Session {
  user: DemoUser;
  /** The newest one. */
  token: string;
  issuedAt: number;
}
