/*
 * Turns pasted text into a project to sign in to. On submit the trimmed text goes through
 * readProject, which gives a user config or nothing. A config is selected and the router moves to
 * the root; nothing means a refusal, tracked by two flags: the field's highlight ends by a timer,
 * while the message stays until the text is edited or a valid one is submitted.
 */
import { type FormEvent, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isDemoProjectCode } from '../core/domain/demo-project.ts';
import { isValidUserConfig, parseProjectLinkQuery } from '../core/domain/project-links.ts';
import type { UserConfig } from '../core/domain/projects.ts';
import type { SignInReason } from '../core/log/sign-in-events.ts';
import { useHistory } from '../core/router/router.tsx';
import { useSelectProject } from '../core/session/project-links.ts';
import { Textarea } from '../kit/index.ts';
import { defaultRegion } from '../settings.ts';
import { AppButton } from '../widgets/buttons/AppButton.tsx';
import { AppFormField } from '../widgets/forms/AppFormField.tsx';
import styles from './manual-project-link-form.module.css';

const InvalidLinkHighlightMs = 2000;

/** Opens the project of a pasted link, or the emulated one by its code. */
export function ManualProjectLinkForm() {
  const { t } = useTranslation();
  const history = useHistory();
  const selectProject = useSelectProject();
  const [text, setText] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const [isRefused, setIsRefused] = useState(false);

  // Runs when isInvalid changes, not on each submit. A second refusal during the highlight leaves
  // the flag true, so the first timer runs on: refused at 0 and again at 1500 ms, the highlight
  // still ends at 2000 ms. The cleanup drops the timer on unmount.
  useEffect(() => {
    if (!isInvalid) return;
    const timer = setTimeout(() => setIsInvalid(false), InvalidLinkHighlightMs);
    return () => clearTimeout(timer);
  }, [isInvalid]);

  const openProject = (event: FormEvent) => {
    // Otherwise the browser would submit the form itself and load a page, losing the state held
    // here.
    event.preventDefault();
    const project = readProject(text.trim());
    setIsInvalid(!project);
    setIsRefused(!project);
    if (!project) return;
    // The reason is 'manual_enter' for a link and undefined for a demo project.
    selectProject(project.userConfig, project.reason);
    history.push('/');
  };

  return (
    <form className={styles.form} onSubmit={openProject}>
      <AppFormField
        stretch
        label={t('welcome.manual_sign_in.instruction')}
        errorText={isRefused && t('projects.add_project.invalid_link')}
      >
        <Textarea
          className={styles.link}
          rows={5}
          value={text}
          invalid={isInvalid}
          disableBrowserAutocorrect
          disableBrowserSpellcheck
          onChange={({ detail }) => {
            setText(detail.value);
            setIsRefused(false);
          }}
        />
      </AppFormField>
      <AppButton variant="primary" fullWidth disabled={!text}>
        {t('common.start')}
      </AppButton>
    </form>
  );
}

/** Where a link leads does not matter, only the project that its query names. */
function readProject(text: string): { userConfig: UserConfig; reason?: SignInReason } | undefined {
  // Comes first because a text without a `?` is refused just below.
  if (isDemoProjectCode(text)) return { userConfig: getDemoProject(text) };
  const queryStart = text.indexOf('?');
  if (queryStart < 0) return undefined;
  // The slice keeps the `?` and whatever follows, a hash included: for `x/y?a=1` queryStart is 3
  // and the parser gets `?a=1`. Its result counts only after isValidUserConfig accepts it.
  const userConfig = parseProjectLinkQuery(text.slice(queryStart));
  return isValidUserConfig(userConfig) ? { userConfig, reason: 'manual_enter' } : undefined;
}

/**
 * Only projectId depends on the input: it is the trimmed text itself. The other fields are the
 * same for each demo project.
 */
const getDemoProject = (code: string): UserConfig => ({
  qorAccountId: '000000000000',
  projectName: '00000000000',
  projectId: code,
  region: defaultRegion,
  stage: 'mock',
});
