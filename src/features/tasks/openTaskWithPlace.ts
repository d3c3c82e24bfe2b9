import type { KnownTask } from '@/backend';
import { navigateToRoute } from '@/routes';
import { placeOfTask } from './task';

/** Opens a task that names its own place, as those of a timeline do. */
export function openTaskWithPlace(task: KnownTask): void {
  const place = placeOfTask(task);
  if (place) navigateToRoute('task-detail', { data: task, place });
}
