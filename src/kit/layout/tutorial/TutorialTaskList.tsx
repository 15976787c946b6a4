/*
 * Renders the tasks of a tutorial as an ordered list, each with a status icon, its title and a
 * collapsible list of its steps. The list gets one step index that counts through all tasks, turns
 * it into the index of the current task and derives every status from that. Which tasks are
 * expanded is state of the list: an item reports a toggle upwards and gets the result back as a
 * prop.
 */
import { useState } from 'react';
import { joinTexts } from '../../foundation/base/ids.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import { ExpandableSectionCore } from '../expandable-section/ExpandableSectionCore.tsx';
import type { TutorialPanelStrings } from './TutorialPanel.tsx';
import styles from './tutorial-panel.module.css';
import { findTutorialStep, type TutorialTask } from './tutorial-steps.ts';

interface TutorialTaskListProps {
  tasks: readonly TutorialTask[];
  currentStepIndex: number;
  i18nStrings: TutorialPanelStrings;
}

/** The tasks of the running tutorial. The current one shows its steps. */
export function TutorialTaskList({ tasks, currentStepIndex, i18nStrings }: TutorialTaskListProps) {
  // With tasks of 1, 2 and 1 steps, index 2 becomes 2 - 1 = 1 in the second task, so this is 1. An
  // index beyond the last step gives 0, the first task.
  const currentTask = findTutorialStep(tasks, currentStepIndex).taskIndex;
  const [shownTask, setShownTask] = useState(currentTask);
  const [expandedTasks, setExpandedTasks] = useState([currentTask]);
  // State is set during the render so that React renders again before it shows the new task with
  // the old expansion. The condition is false on that second pass, which ends the loop. A step
  // within the same task leaves alone what the user has expanded.
  if (shownTask !== currentTask) {
    setShownTask(currentTask);
    setExpandedTasks([currentTask]);
  }
  return (
    <ol className={styles['task-list']}>
      {tasks.map((task, index) => (
        <TutorialTaskItem
          // biome-ignore lint/suspicious/noArrayIndexKey: tasks have no other name that is theirs alone
          key={index}
          {...{ task, index, i18nStrings }}
          status={statusOfTask(index, currentTask)}
          isExpanded={expandedTasks.includes(index)}
          onToggle={(isExpanded) =>
            setExpandedTasks((expanded) =>
              isExpanded ? [...expanded, index] : expanded.filter((it) => it !== index),
            )
          }
        />
      ))}
    </ol>
  );
}

type TaskStatus = keyof TutorialPanelStrings['labelsTaskStatus'];

function statusOfTask(index: number, currentTask: number): TaskStatus {
  // With current task 1, task 0 is a success, task 1 is in progress and task 2 is pending.
  if (index === currentTask) return 'in-progress';
  return index < currentTask ? 'success' : 'pending';
}

interface TutorialTaskItemProps {
  task: TutorialTask;
  index: number;
  status: TaskStatus;
  isExpanded: boolean;
  onToggle: (isExpanded: boolean) => void;
  i18nStrings: TutorialPanelStrings;
}

function TutorialTaskItem(props: TutorialTaskItemProps) {
  const { task, index, status, i18nStrings } = props;
  const title = i18nStrings.taskTitle(index, task.title);
  const totalSteps = i18nStrings.labelTotalSteps(task.steps.length);
  return (
    <li className={styles.task}>
      <StatusIndicatorCore type={status} iconAriaLabel={i18nStrings.labelsTaskStatus[status]} />
      <div>
        <BoxCore
          variant="h3"
          fontSize="body-m"
          fontWeight="bold"
          padding="n"
          color={status === 'success' ? 'text-status-success' : 'text-status-inactive'}
        >
          {title}
        </BoxCore>
        <ExpandableSectionCore
          variant="footer"
          header={totalSteps}
          headerAriaLabel={joinTexts([title, totalSteps])}
          expanded={props.isExpanded}
          onChange={({ detail }) => props.onToggle(detail.expanded)}
        >
          <ol className={styles['step-list']}>
            {task.steps.map((step, stepIndex) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: steps have no other name that is theirs alone
              <li key={stepIndex}>{i18nStrings.stepTitle(stepIndex, step.title)}</li>
            ))}
          </ol>
        </ExpandableSectionCore>
      </div>
    </li>
  );
}
