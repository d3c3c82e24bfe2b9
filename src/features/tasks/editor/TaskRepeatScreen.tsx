import { useState } from 'react';
import { goBack } from '@/routes';
import { choicesOfRepeat, type Period } from './form';
import { ChoicePage, PeriodChoice } from './pieces';
import { useTaskForm } from './useTaskForm';

/** How often a task comes back. Only DONE changes the form. */
export function TaskRepeatScreen() {
  const { values, before, choose } = useTaskForm();
  const [draft, setDraft] = useState<Period | null>();
  const repeat = draft === undefined ? (values.repeat ?? daily) : draft;
  return (
    <ChoicePage
      doneLabel="done-task-edit-repeat"
      onDone={() => {
        choose(choicesOfRepeat(repeat, values, before));
        goBack();
      }}
    >
      <PeriodChoice
        lead="Every"
        stepperLabel="task-edit-repeat"
        prefix="task-edit-select-"
        options={[
          ['Days', 'days'],
          ['Weeks', 'weeks'],
          ['Months', 'months'],
          ['Years', 'years'],
          ['Never', null],
        ]}
        period={repeat}
        onChange={setDraft}
      />
    </ChoicePage>
  );
}

const daily: Period = { unit: 'days', value: 1 };
