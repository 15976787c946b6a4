import { isDemoProjectCode } from '../../src/core/domain/demo-project.ts';
import type { ProjectConfig } from '../../src/core/domain/projects.ts';
import type { StartSSOFederationAnswer } from '../../src/core/service/sign-in.ts';
import { PartnerBrandId } from '../../src/settings.ts';
import type { DemoUser } from './contract.ts';
import { invalid, notFound } from './errors.ts';
import { key, text, texts } from './input.ts';
import { operation } from './operation.ts';
import { createName, type Plant, type SignIn } from './plant/plant.ts';
import { createSession, endSession } from './sessions.ts';

const project = { ProjectId: key, QorAccountId: text };

/** The projects that lead to the plant. They differ in what a sign-in tells of them. */
const projects = new Map<string, ProjectConfig>([
  ['riverside', { projectStyle: { id: 'KELVARON' } }],
  ['riverside-partner', { projectStyle: { id: PartnerBrandId } }],
  ['riverside-browser', { projectStyle: { id: 'KELVARON' }, switchToSystemBrowser: true }],
]);

/** The emulated project signs in without the identity provider's page. */
const isEmulatedProject = (id: string) => id === 'demo-plant' || isDemoProjectCode(id);

export const startSSOFederation = operation(project, {
  run: ({ ProjectId }, { plant, now }): StartSSOFederationAnswer => {
    const config = projects.get(isEmulatedProject(ProjectId) ? 'riverside' : ProjectId);
    if (!config) throw notFound(`There is no project "${ProjectId}".`);
    const name = createName(plant, now);
    const CSRFToken = `csrf-${name}`;
    const state = `state-${name}`;
    plant.signIns.set(CSRFToken, { state });
    return {
      RedirectUrl: '/emulator/identity',
      Parameters: { client_id: 'kelvaron', response_type: 'code', state },
      ProjectConfig: JSON.stringify(config),
      Method: 'OIDC',
      CSRFToken,
    };
  },
});

/** A wrong code may be corrected; after the right one the sign-in is over. */
export const finishSSOFederation = operation(
  { ...project, Method: key, CSRFToken: key, AuthParameters: texts },
  {
    run: ({ ProjectId, CSRFToken, AuthParameters }, { plant, now }) => {
      const signIn = plant.signIns.get(CSRFToken);
      if (!signIn) throw invalid('This sign-in is unknown or over.');
      const needsNoCode = isEmulatedProject(ProjectId) && Object.keys(AuthParameters).length === 0;
      const user = needsNoCode ? plant.user : findChosenUser(signIn, AuthParameters);
      plant.signIns.delete(CSRFToken);
      return { SessionToken: createSession(plant, user, now) };
    },
  },
);

function findChosenUser(
  { state, code, user }: SignIn,
  parameters: Record<string, string>,
): DemoUser {
  if (user && parameters.state === state && parameters.code === code) return user;
  throw invalid('The code is wrong, or was used before.');
}

export const revokeSSOSession = operation(
  { ...project, SessionToken: key },
  {
    run: ({ SessionToken }, { plant }) => {
      endSession(plant, SessionToken);
      return undefined;
    },
  },
);

/** Nobody waits for a user with this `state`: the sign-in never began, or it is over. */
export class UnknownSignIn extends Error {}

/** The identity provider's page calls it when a user was chosen. */
export function issueSignInCode(
  plant: Plant,
  { state, user }: { state: string; user: DemoUser },
  now: number,
): string {
  const signIn = [...plant.signIns.values()].find((candidate) => candidate.state === state);
  if (!signIn) throw new UnknownSignIn('No sign-in is waiting for this code.');
  signIn.code = `code-${createName(plant, now)}`;
  signIn.user = user;
  return signIn.code;
}
