import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useHistory } from '../../core/router/router.tsx';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { addSavedProject, type SavedProject } from '../../core/store/slices/projects.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import styles from './project-dialogs.module.css';

interface AutoAddedProjectModalProps {
  project: SavedProject;
  onDismiss: () => void;
}

/** Tells that the project is now on the list; it gets there however the dialog is closed. */
export function AutoAddedProjectModal({ project, onDismiss }: AutoAddedProjectModalProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const dispatch = useStoreDispatch();
  const { brandNameTrl } = useAppContext().brandConfig;
  const brandName = t(brandNameTrl);

  const close = () => {
    dispatch(addSavedProject(project));
    onDismiss();
    void showSuccessAlert('projects.add_project.success_with_name', { Project: project.Name });
  };
  // Back takes the dialog's name out of the address. A redirect may do so as well, unseen by the user.
  const closeByBack = useLatestCallback((way: string) => {
    if (way === 'back' && !history.location.hash) close();
  });
  useEffect(() => history.subscribe(({ way }) => closeByBack(way)), [history, closeByBack]);

  return (
    <ConfirmModal
      header={t('projects.add_project.added', { Project: project.Name })}
      confirmText={t('projects.add_project.added_button')}
      onConfirm={close}
      onDismiss={close}
    >
      <div className={styles.content}>
        <p>{t('projects.add_project.auto_added_description', { brandName })}</p>
        <p>{t('projects.add_project.auto_added_note', { brandName })}</p>
      </div>
    </ConfirmModal>
  );
}
