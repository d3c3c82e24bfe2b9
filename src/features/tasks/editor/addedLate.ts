/**
 * What is added from an editor, such as a photo on its way up, can take longer than the task. From the tap on SAVE on it
 * goes into the task by a save of its own, whoever has left the editor by then.
 */
import type { AnyFile, KnownTask } from '@/backend';
import type { FileAdded } from '@/features/files/events';
import { goneIsDone } from '@/state/gone';
import type { Place } from '@/state/places';
import { countSave, saveInTurn } from '@/state/saves';
import { type AnyEvent, store } from '@/store';
import { editTask, lineOfTask } from '../changes';
import { placeOfTask } from '../task';
import { lookUpTask } from '../whereabouts';
import { fieldsOfTask, picks, taskInputOf } from './form';

interface Save {
  /** Undefined when it has failed. */
  task: Promise<KnownTask | undefined>;
  place: Place;
  /** Puts into the form what came during a save that has failed. */
  giveBack: (files: AnyFile[]) => void;
}

/** By editor. One that has failed leaves it as it was. */
const saves = new Map<string, Save>();

export const isSent = (editor: string) => saves.has(editor);

export function followSave(editor: string, save: Save): void {
  saves.set(editor, save);
  // However many saves there are, it watches once.
  store.watchEvents(watch);
  save.task.then(task => task ?? saves.delete(editor));
}

function watch([event, added]: AnyEvent): void {
  if (event !== 'file-added') return;
  const { file, others = [], editor = '' } = added as FileAdded;
  const save = saves.get(editor);
  if (save) countSave(addTo(save, [file, ...others]));
}

async function addTo({ task, place, giveBack }: Save, files: AnyFile[]): Promise<boolean> {
  const made = await task;
  if (!made) {
    giveBack(files);
    return true;
  }
  const at = placeOfTask(made) ?? place;
  const adding = () =>
    editTask(made, at, now => taskInputOf({ ...fieldsOfTask(now), ...picks('contents', files) }, now));
  return saveInTurn(lineOfTask(made), `“${files[0]?.title}” was not added to the task “${made.title}”.`, () =>
    // Once the task has been deleted nobody misses anything in it.
    goneIsDone(adding(), async () => !(await lookUpTask(made, at))),
  );
}
