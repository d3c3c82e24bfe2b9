/**
 * The user may add a photo in a task's editor, and tap SAVE before the photo is uploaded. After the upload, a
 * second save adds the photo to the task, even if the editor has closed.
 */
import { type AnyFile, ifStillSignedIn, type KnownTask, perSession } from '@/backend';
import type { FileAdded } from '@/features/files/events';
import { ignoreNotFound } from '@/state/deletions';
import type { Place } from '@/state/places';
import { saveInQueue, trackSave } from '@/state/saves';
import { type AnyEvent, store } from '@/store';
import { editTask, saveQueueOfTask } from '../changes';
import { fetchTaskIfExists } from '../fetchTask';
import { placeOfTask } from '../task';
import { entryFields, formToTaskInput, taskToFormFields } from './form';

interface Save {
  /** Resolves to undefined if the save has failed. */
  task: Promise<KnownTask | undefined>;
  place: Place;
  /** Called if the save has failed. Puts the files that were uploaded during the save into the form. */
  returnFilesToForm: (files: AnyFile[]) => void;
}

/** The keys are the ids of the editors in which the user has tapped SAVE. A failed save is removed again. */
const saves = perSession(new Map<string, Save>());

export const wasSaveTapped = (editorId: string) => saves.has(editorId);

export function addLateFilesToTask(editorId: string, save: Save): void {
  saves.set(editorId, save);
  // Calling this again has no effect: the store adds the same watcher only once.
  store.watchEvents(watch);
  save.task.then(task => task ?? saves.delete(editorId));
}

function watch([event, added]: AnyEvent): void {
  if (event !== 'file-added') return;
  const { file, others = [], editorId = '' } = added as FileAdded;
  const save = saves.get(editorId);
  if (save) trackSave(addTo(save, [file, ...others]));
}

async function addTo({ task, place, returnFilesToForm }: Save, files: AnyFile[]): Promise<boolean> {
  const savedTask = await ifStillSignedIn(task);
  if (!savedTask) {
    returnFilesToForm(files);
    return true;
  }
  const at = placeOfTask(savedTask) ?? place;
  const adding = () =>
    editTask(savedTask, at, now =>
      formToTaskInput({ ...taskToFormFields(now), ...entryFields('contents', files) }, now),
    );
  return saveInQueue(
    saveQueueOfTask(savedTask),
    `“${files[0]?.title}” was not added to the task “${savedTask.title}”.`,
    () =>
      // If the task was deleted in the meantime, there is nothing to add the files to. That is no error.
      ignoreNotFound(adding(), async () => !(await fetchTaskIfExists(savedTask, at))),
  );
}
