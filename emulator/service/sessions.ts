import type { DemoUser } from './contract.ts';
import { accessDenied } from './errors.ts';
import { createName, type Plant, type Session } from './plant/plant.ts';
import { minute } from './plant/recording.ts';

/** A token is renewed after this time, and the former one is good for as long again. */
const renewalAge = 10 * minute;

export function createSession(plant: Plant, user: DemoUser, now: number): string {
  return issueToken(plant, { user, token: '', issuedAt: now }, now);
}

export function findSession(plant: Plant, token: string | undefined, now: number): Session {
  const session = plant.sessions.get(token ?? '');
  const isOutdated = session?.token !== token && now - (session?.issuedAt ?? 0) > renewalAge;
  if (!session || isOutdated) throw accessDenied('Unknown session.', 'INVALID_AUTH_SESSION');
  return session;
}

/** The newest token of the session, now and then a new one. */
export function renewToken(plant: Plant, session: Session, now: number): string {
  return now - session.issuedAt > renewalAge ? issueToken(plant, session, now) : session.token;
}

function issueToken(plant: Plant, session: Session, now: number): string {
  session.token = `session-${createName(plant, now)}`;
  session.issuedAt = now;
  plant.sessions.set(session.token, session);
  return session.token;
}

export function endSession(plant: Plant, token: string): void {
  const session = plant.sessions.get(token);
  for (const [known, owner] of plant.sessions) if (owner === session) plant.sessions.delete(known);
}
