/*
 * Offers three difficulty levels and a null choice that clears the value; a pick goes through
 * `choose` into the form from `useTaskForm`, so the page holds no state itself.
 */
import { ChoicePage, Options } from './pieces';
import { useTaskForm } from './useTaskForm';

export function TaskDifficultyScreen() {
  const { values, choose } = useTaskForm();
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
        chosen={values.difficulty}
        onChoose={difficulty => choose({ difficulty })}
      />
    </ChoicePage>
  );
}
