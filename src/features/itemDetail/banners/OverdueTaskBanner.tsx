/*
 * Turns the first overdue task of the item into a banner with two buttons. One opens the task on
 * its own route, the other asks the screen for the snooze dialog.
 */
import { offers } from '@/config';
import { findAProLink } from '@/features/items/links';
import { placeOfItem } from '@/features/items/names';
import { firstOverdueTask } from '@/features/tasks/rules';
import { navigateToRoute } from '@/routes';
import { colors, SvgIcon } from '@/ui';
import type { SectionProps } from '../types';
import { Banner } from './Banner';
import { expiringWarrantyText } from './expiringWarranty';

/** Shows the item's overdue task, unless a warranty is about to run out, which is more important. */
export function OverdueTaskBanner({ item, actions }: SectionProps) {
  const task = firstOverdueTask(item.tasks);
  // Uses the same warranty text as the status banner, so the two agree on when a warranty is
  // ending. A recall does not hide the task: then both banners show.
  if (!task || !offers.maintenanceTasks || expiringWarrantyText(item)) return null;
  return (
    <Banner
      background={colors.warningGround}
      icon={<SvgIcon name="task-banner-icon" width={30} height={30} />}
      title={task.title ?? ''}
      description={task.description}
      hasWideActions
      actions={[
        {
          label: 'TAKE ACTION',
          look: 'dark',
          accessibilityLabel: 'take-action',
          // The route gets the task itself, along with the item's place and a link for finding a
          // professional.
          onPress: () =>
            navigateToRoute('task-detail', {
              data: task,
              place: placeOfItem(item),
              findAProLink: findAProLink(item),
            }),
        },
        {
          label: 'SNOOZE',
          look: 'light',
          accessibilityLabel: 'snooze-action',
          onPress: () => actions.openDialog('snooze'),
        },
      ]}
    />
  );
}
