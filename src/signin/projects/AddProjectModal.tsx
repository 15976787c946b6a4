/*
 * Lets the user paste a project link and puts its project on the saved list without opening it.
 * The text is the only state; each render reads it anew with readProjectLink and looks the result
 * up with isProjectSaved. Those two answers drive the confirm button, the error text and save.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorAlert, showSuccessAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { addSavedProject } from '../../core/store/slices/projects.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { isProjectSaved, readProjectLink } from './saved-projects.ts';

/**
 * Serves the placeholder only, where it follows the brand's domain and a question mark.
 */
const SampleQuery =
  'qorAccountId=123456789012&projectId=0a1b2c3d&projectName=12345678901&region=eu&stage=prod';

/** Saves the project of a pasted link, to be opened some other time. */
export function AddProjectModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const { domain } = useAppContext().brandConfig;
  const savedProjects = useStoreSelector(({ projects }) => projects);
  const [text, setText] = useState('');

  // Text that yields no config leaves the project undefined. Otherwise the project gets an empty
  // Name, and neither an account nor a time of last access.
  const UserConfig = readProjectLink(text, domain);
  const project = UserConfig && { Name: '', UserConfig };
  const isSaved = project !== undefined && isProjectSaved({ project, savedProjects });

  // The dialog closes first, whatever the outcome. The confirm button is disabled without a
  // project, so the failure branch is a second guard, which also narrows the type for the
  // dispatch.
  const save = () => {
    onDismiss();
    if (!project) return void showErrorAlert('projects.add_project.failure');
    dispatch(addSavedProject(project));
    void showSuccessAlert('projects.add_project.success');
  };
  // The two error messages exclude each other, since a saved project implies a readable link. The
  // second also asks for some text, so an untouched field is not called invalid.
  return (
    <ResponsiveModal
      header={t('projects.add_project.add')}
      confirmText={t('common.save')}
      confirmDisabled={!project || isSaved}
      cancelText={t('common.cancel')}
      noBackground
      onConfirm={save}
      onDismiss={onDismiss}
    >
      <AppFormField
        stretch
        label={t('projects.add_project.project_link')}
        description={t('projects.add_project.project_link_description')}
        errorText={
          (isSaved && t('projects.add_project.already_exists')) ||
          (text && !project && t('projects.add_project.invalid_link'))
        }
      >
        <AppInput
          autoFocus
          inputMode="url"
          autoComplete={false}
          value={text}
          placeholder={`${domain}?${SampleQuery}`}
          onChange={({ detail }) => setText(detail.value)}
        />
      </AppFormField>
    </ResponsiveModal>
  );
}
