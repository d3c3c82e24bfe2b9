import type { KnownTask } from '@/backend';
import { navigateToRoute } from '@/routes';
import { placeOfTask } from './task';

/** Opens the task's screen. The task must name its place, as those from the home's list of tasks do. */
export function openTaskWithPlace(task: KnownTask): void {
  const place = placeOfTask(task);
  if (place) navigateToRoute('task-detail', { data: task, place });
}
