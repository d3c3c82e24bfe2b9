import { setFormField, useForm } from '@/state/generic';
import { ChoicePage, PeriodChoice } from './pieces';

/** How long a task takes. */
export function TaskDurationScreen() {
  const duration = useForm('editTask')?.duration;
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
        period={duration}
        onChange={chosen => setFormField('editTask', 'duration', chosen)}
      />
    </ChoicePage>
  );
}
