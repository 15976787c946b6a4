/*
 * Asks the user to type a translated word before the given projects are taken off the saved list.
 * The text in the field lives in local state, and the confirm button stays disabled until that
 * text matches the word. Confirming dispatches one removal for each project, then dismisses the
 * dialog and starts a success alert with the same label that the dialog showed.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { removeSavedProject, type SavedProject } from '../../core/store/slices/projects.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { Alert } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import styles from './project-dialogs.module.css';
import { getProjectLabel } from './saved-projects.ts';

interface RemoveProjectsModalProps {
  projects: SavedProject[];
  onDismiss: () => void;
}

/** Takes projects off the list of this device, once the user has typed the word for it. */
export function RemoveProjectsModal({ projects, onDismiss }: RemoveProjectsModalProps) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const [typed, setTyped] = useState('');
  // The same translation is the placeholder and the text to be typed, so the two agree in each
  // language. Case counts in the comparison: where the word is "remove", typing "Remove" leaves
  // the button disabled.
  const word = t('projects.remove_project.placeholder');
  const [project, ...others] = projects;
  // An empty list also leaves `others` empty, so the check for undefined is what keeps
  // getProjectLabel from being called without a project. One project is shown by its name or link,
  // while none or several get the general wording.
  const isOne = project !== undefined && others.length === 0;
  const Project = isOne ? getProjectLabel(project) : t('projects.multiple');

  // The label was worked out during the render, so the alert can still name the project after it
  // has left the store.
  const remove = () => {
    for (const removed of projects) dispatch(removeSavedProject(removed));
    onDismiss();
    void showSuccessAlert('projects.remove_project.success', { Project });
  };
  return (
    <ConfirmModal
      header={t(
        isNativeApp()
          ? 'projects.remove_project.project_remove_title_mobile'
          : 'projects.remove_project.project_remove_title',
        { Project },
      )}
      confirmText={t('common.remove')}
      confirmDisabled={typed.localeCompare(word) !== 0}
      cancelText={t('common.cancel')}
      onConfirm={remove}
      onDismiss={onDismiss}
    >
      <div className={styles.content}>
        <p>{t('projects.remove_project.project_remove_description', { Project })}</p>
        <Alert statusIconAriaLabel={t('common.info')}>
          {t('projects.remove_project.project_remove_note')}
        </Alert>
        <hr />
        <AppFormField
          label={
            <span className={styles.instruction}>
              <RichTranslation
                i18nKey="projects.remove_project.project_remove_confirm"
                components={{ b: <b /> }}
              />
            </span>
          }
        >
          <AppInput
            value={typed}
            placeholder={word}
            autoComplete={false}
            onChange={({ detail }) => setTyped(detail.value)}
          />
        </AppFormField>
      </div>
    </ConfirmModal>
  );
}
