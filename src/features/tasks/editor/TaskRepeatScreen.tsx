import { useState } from 'react';
import { goBack } from '@/routes';
import { setFormField, useForm } from '@/state/generic';
import type { Period } from './form';
import { ChoicePage, PeriodChoice } from './pieces';

/** How often a task comes back. Only DONE changes the form. */
export function TaskRepeatScreen() {
  const inForm = useForm('editTask')?.repeat;
  const [draft, setDraft] = useState<Period | null>();
  const repeat = draft === undefined ? (inForm ?? daily) : draft;
  return (
    <ChoicePage
      doneLabel="done-task-edit-repeat"
      onDone={() => {
        setFormField('editTask', 'repeat', repeat);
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
