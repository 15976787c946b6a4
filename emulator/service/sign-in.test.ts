/*
 * Tests signing in with a code from the page, signing in without the page, and the life of session
 * tokens. `startSignIn` leaves a sign-in open and offers what follows: choosing the manager, as
 * the page does, and finishing with given parameters. Tests replace `session.token` by hand to
 * decide which token the next call uses.
 */
import { expect, test } from 'vitest';
import type { StartSSOFederationAnswer } from '../../src/core/service/sign-in.ts';
import { enterPlant, project } from './enter-plant.ts';
import { issueSignInCode, UnknownSignIn } from './index.ts';

function startSignIn() {
  const entered = enterPlant({ user: 'viewer' });
  const { body: start } = entered.call<StartSSOFederationAnswer>('StartSSOFederation', project);
  const state = start.Parameters.state ?? '';
  const finish = (AuthParameters: object, CSRFToken = start.CSRFToken) =>
    entered.call<{ SessionToken: string }>('FinishSSOFederation', {
      ...project,
      Method: start.Method,
      CSRFToken,
      AuthParameters,
    });
  const chooseManager = () =>
    issueSignInCode(entered.plant, { state, user: 'manager' }, entered.clock.now);
  return { ...entered, state, finish, chooseManager };
}

test('the user chosen on the page is signed in, by a code that works once', () => {
  const { state, session, call, finish, chooseManager } = startSignIn();
  const code = chooseManager();
  // Three wrong tries, each with one value off, must not use up the sign-in: the right values
  // still work after them.
  expect(finish({ code: 'wrong', state }).type).toBe('ValidationException');
  expect(finish({ code, state: 'wrong' }).type).toBe('ValidationException');
  expect(finish({ code, state }, 'wrong').type).toBe('ValidationException');

  session.token = finish({ code, state }).body.SessionToken;
  const { body } = call<object>('GetCurrentUser', { IncludeUserDetails: true });
  // The plant was entered as the viewer, so this name can only come from the choice made for the
  // code.
  expect(body).toMatchObject({ User: { DisplayName: 'Maja Lindqvist' } });

  // Success removed the sign-in, so neither the old code nor a new choice finds it.
  expect(finish({ code, state }).type).toBe('ValidationException');
  expect(chooseManager).toThrow(UnknownSignIn);
});

// The last project exists too, but it needs a code and the empty parameters bring none.
test.each([
  ['demo-plant', 200],
  ['KEHVARQNDJ', 200],
  ['riverside', 400],
])('project "%s" signs in without the page: status %i', (ProjectId, status) => {
  const { call } = enterPlant();
  const start = call<object>('StartSSOFederation', { ...project, ProjectId });
  const finish = { ...project, ...start.body, ProjectId, AuthParameters: {} };
  expect(call('FinishSSOFederation', finish).status).toBe(status);
});

test('a project that nobody knows is not found', () => {
  const { call } = enterPlant();
  const start = call('StartSSOFederation', { ...project, ProjectId: 'elsewhere' });
  expect(start.type).toBe('ResourceNotFoundException');
});

test('a session gets a new token now and then, and ends with all of them', () => {
  const { clock, session, call } = enterPlant();
  const first = session.token;
  expect(call('GetProject').newToken).toBeUndefined();

  // Just past the ten minutes after which a token is renewed.
  clock.now += 11 * 60_000;
  // This kind of call hands out no new token, even when the present one is old.
  expect(call('GET /v2/projects/:Project/locations', { Project: 'demo' }).newToken).toBeUndefined();
  const { newToken } = call('GetProject');
  expect(newToken).not.toBe(first);
  // A call that was on its way with the former token.
  expect(call('GetProject')).toMatchObject({ status: 200, newToken });

  session.token = newToken;
  call('RevokeSSOSession', { ...project, SessionToken: newToken });
  expect(call('GetProject').type).toBe('AccessDeniedException');
  // Both tokens belong to one session, so revoking the newer ends the former as well.
  session.token = first;
  expect(call('GetProject').type).toBe('AccessDeniedException');
});
