/*
 * Resolves a short link name through a fixed table and redirects the browser to the program, with
 * the project and its stage in the query. A name that the table lacks ends in a not-found error.
 */
import { type Exchange, redirect } from './exchange.ts';
import { notFound } from './service/errors.ts';

/** Short addresses for the project links of the demo plant, in the browser and in the phone app. */
const links: Record<string, { projectId: string; stage: string; isPhone?: boolean }> = {
  demo: { projectId: 'demo-plant', stage: 'mock' },
  'sign-in': { projectId: 'riverside', stage: 'local' },
  partner: { projectId: 'riverside-partner', stage: 'local' },
  phone: { projectId: 'riverside', stage: 'local', isPhone: true },
  'phone-partner': { projectId: 'riverside-partner', stage: 'local', isPhone: true },
  'system-browser': { projectId: 'riverside-browser', stage: 'local', isPhone: true },
};

export function followProjectLink({ response }: Exchange, name: string): void {
  const link = links[name];
  if (!link) throw notFound(`There is no link "${name}".`);
  const query = new URLSearchParams({
    qorAccountId: '000000000000',
    projectId: link.projectId,
    projectName: '00000000000',
    region: 'eu',
    stage: link.stage,
  });
  // Only the path depends on the device: "phone" leads to /emulator/android/ and "sign-in" to /,
  // both with projectId=riverside and stage=local.
  redirect(response, `${link.isPhone ? '/emulator/android/' : '/'}?${query}`);
}
