import type { KnownTask } from '@/backend';
import { navigateToRoute } from '@/routes';
import { placeOfTask } from './task';

/** Opens the task's screen. The task must name its item, group or home, as tasks in the home's list do. */
export function openTaskWithPlace(task: KnownTask): void {
  const place = placeOfTask(task);
  if (place) navigateToRoute('task-detail', { data: task, place });
}
