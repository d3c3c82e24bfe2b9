import { setFormField, useForm } from '@/state/generic';
import { ChoicePage, Options } from './pieces';

/** How hard a task is. */
export function TaskDifficultyScreen() {
  const difficulty = useForm('editTask')?.difficulty ?? null;
  return (
    <ChoicePage doneLabel="done-task-edit-difficulty" style={{ paddingTop: 50 }}>
      <Options
        prefix="task-edit-difficulty-select-"
        options={[
          ['Simple', 'simple'],
          ['Medium', 'medium'],
          ['Hard', 'hard'],
          ['No value', null],
        ]}
        chosen={difficulty}
        onChoose={chosen => setFormField('editTask', 'difficulty', chosen)}
      />
    </ChoicePage>
  );
}
