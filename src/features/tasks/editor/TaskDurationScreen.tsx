/*
 * Lets the user set how long the task takes, in minutes or hours, or clear it with null; changes
 * go through `choose` into the form, which also supplies the period shown.
 */
import { ChoicePage, PeriodChoice } from './pieces';
import { useTaskForm } from './useTaskForm';

export function TaskDurationScreen() {
  const { values, choose } = useTaskForm();
  return (
    <ChoicePage doneLabel="done-task-edit-duration">
      <PeriodChoice
        lead="Take"
        stepperLabel="task-edit-duration"
        prefix="task-edit-duration-select-"
        options={[
          ['Minutes', 'minutes'],
          ['Hours', 'hours'],
          ['No value', null],
        ]}
        period={values.duration}
        onChange={duration => choose({ duration })}
      />
    </ChoicePage>
  );
}
