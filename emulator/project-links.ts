import { type Exchange, redirect } from './exchange.ts';
import { notFound } from './service/errors.ts';

/** Short addresses for the demo plant's project links. */
const links: Record<string, { form: string; stage: string }> = {
  demo: { form: '/', stage: 'mock' },
  'sign-in': { form: '/', stage: 'local' },
  phone: { form: '/emulator/android/', stage: 'local' },
};

export function followProjectLink({ response }: Exchange, name: string): void {
  const link = links[name];
  if (!link) throw notFound(`There is no link "${name}".`);
  const query = new URLSearchParams({
    qorAccountId: '000000000000',
    projectId: 'demo-plant',
    projectName: '00000000000',
    region: 'eu',
    stage: link.stage,
  });
  redirect(response, `${link.form}?${query}`);
}
