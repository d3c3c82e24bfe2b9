/*
 * Keeps the chosen repeat as a draft: each tap in `PeriodChoice` replaces it, and DONE turns it
 * into form changes and closes the screen.
 */
import { useState } from 'react';
import { goBack } from '@/routes';
import { changesForRepeat, type Period } from './form';
import { ChoicePage, PeriodChoice } from './pieces';
import { useTaskForm } from './useTaskForm';

/** Lets the user choose how often a task repeats. The form changes only when the user taps DONE. */
export function TaskRepeatScreen() {
  const { values, originalValues, choose } = useTaskForm();
  const [draft, setDraft] = useState<Period | null>();
  // Undefined means that nothing was tapped yet, null means "Never". With `draft ??
  // values.repeat`, "Never" would jump back to the form's repeat, such as 2 weeks.
  const repeat = draft === undefined ? (values.repeat ?? daily) : draft;
  return (
    <ChoicePage
      doneLabel="done-task-edit-repeat"
      onDone={() => {
        choose(changesForRepeat(repeat, values, originalValues));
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

/**
 * DONE stores this if the form has no repeat and the user taps nothing else.
 */
const daily: Period = { unit: 'days', value: 1 };
