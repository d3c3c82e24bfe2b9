/**
 * What is added from an editor, such as a photo on its way up, can take longer than the task. From the tap on SAVE on it
 * goes into the task by a save of its own, whoever has left the editor by then.
 */
import type { AnyFile, KnownTask } from '@/backend';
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
  /** Undefined when it has failed. */
  task: Promise<KnownTask | undefined>;
  place: Place;
  /** Puts into the form what came during a save that has failed. */
  returnFilesToForm: (files: AnyFile[]) => void;
}

/** By editor. One that has failed leaves it as it was. */
const saves = new Map<string, Save>();

export const wasSaveTapped = (editorId: string) => saves.has(editorId);

export function addLateFilesToTask(editorId: string, save: Save): void {
  saves.set(editorId, save);
  // However many saves there are, it watches once.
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
  const savedTask = await task;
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
      // Once the task has been deleted nobody misses anything in it.
      ignoreNotFound(adding(), async () => !(await fetchTaskIfExists(savedTask, at))),
  );
}
