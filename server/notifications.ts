/*
 * Stores one notification per recipient and returns an account's notifications newest first. Item
 * events and answers are stored as soon as notify or notifyOfAnswer is called. Task reminders are
 * not: notificationsOf first compares the account's tasks with their due state, adds the missing
 * reminders and only then reads the list. Each row holds its own copy of the home, group and item,
 * so moveReminders must refresh these when a task moves, and forgetNotifications can select rows
 * by home.
 */
import { now } from './clock';
import { homeOf, homesOf, placesIn } from './household';
import {
  type Access,
  type Account,
  database,
  db,
  type Home,
  type Item,
  type Notification,
  type NotificationType,
  type Task,
} from './store';
import { dueState } from './taskDates';

/**
 * An empty string falls through as well as null, so a nickname of "" with the tag name "Oven"
 * gives "Oven".
 */
export const nameOf = (item: Item) =>
  item.nickname || item.tagName || item.manufacturerName || item.modelNumber || 'Your item';

const messages = {
  presentable_asset: (name: string) => `${name} is ready: see its manuals, parts and videos.`,
  rejected_asset: (name: string) => `We could not identify ${name}. Can you help?`,
  recalled_asset: (name: string) => `${name} may have been recalled by its maker.`,
  task_soon_due: (title: string) => `Coming up: ${title}`,
  task_due: (title: string) => `Due today: ${title}`,
  task_past_due: (title: string) => `Past due: ${title}`,
  rendo_question_answered: (question: string) => `An expert answered: ${question}`,
} satisfies Record<NotificationType, (name: string) => string>;

/**
 * An access whose account is not found adds nobody, because flatMap flattens the empty list away.
 */
const membersOf = (home: Home | undefined) =>
  home ? db.accesses.where('home', home.uuid).flatMap(({ account }) => db.accounts.get(account) ?? []) : [];

const blankNotification = {
  isRead: false,
  home: null,
  group: null,
  item: null,
  task: null,
  due: null,
  question: null,
};

/** Notifies all members of the item's home. */
export function notify(type: 'presentable_asset' | 'rejected_asset' | 'recalled_asset', item: Item) {
  // Without a home there are no members, so nothing is stored.
  const home = homeOf(item);
  for (const { uuid: account } of membersOf(home)) {
    db.notifications.add({
      ...blankNotification,
      account,
      type,
      message: messages[type](nameOf(item)),
      home: home?.uuid ?? null,
      group: item.group,
      item: item.uuid,
    });
  }
}

/**
 * The home and group stay null here, even if the question concerns an item.
 */
export function notifyOfAnswer(
  account: Account,
  question: { number: number; text: string; item: string | null },
) {
  db.notifications.add({
    ...blankNotification,
    account: account.uuid,
    type: 'rendo_question_answered',
    message: messages.rendo_question_answered(question.text),
    item: question.item,
    question: question.number,
  });
}

/**
 * Adds reminders for the account's tasks: one shortly before the due date, one on the due date, and one after
 * it. This runs when the user's notifications are requested, so no timer is needed.
 */
function remindOfTasks(account: Account) {
  for (const home of homesOf(account)) {
    for (const place of placesIn(home)) {
      for (const task of db.tasks.where('parent', place.uuid)) remindOfTask(account, task);
    }
  }
}

/**
 * A task gets at most one reminder per account, type and due date. If the due date moves, the same
 * type can be added again for the new date.
 */
function remindOfTask(account: Account, task: Task) {
  const state = dueState(task);
  if (!state) return;
  // The text built here must be a key of the messages above, for example "task_due" for the state
  // "due".
  const type = `task_${state}` as const;
  const isNotified = db.notifications
    .where('task', task.uuid)
    .some(
      notification =>
        notification.account === account.uuid && notification.type === type && notification.due === task.due,
    );
  if (isNotified) return;
  db.notifications.add({
    ...blankNotification,
    account: account.uuid,
    type,
    message: messages[type](task.title),
    ...placesOf(task),
    task: task.uuid,
    due: task.due,
  });
}

/**
 * A task's parent can be a group or an item. For an item, the group is the item's own group; for a
 * group, the item is null.
 */
const placesOf = (task: Task) => ({
  home: homeOf(task)?.uuid ?? null,
  group: db.groups.get(task.parent)?.uuid ?? db.items.get(task.parent)?.group ?? null,
  item: db.items.get(task.parent)?.uuid ?? null,
});

/**
 * Call this after a task was moved. The app can load a reminder's task only if the reminder contains the
 * current home, group and item of the task.
 */
export function moveReminders(task: Task) {
  for (const reminder of db.notifications.where('task', task.uuid))
    db.notifications.change(reminder, placesOf(task));
}

export function notificationsOf(account: Account, limit = 100): Notification[] {
  // Looking for a reminder and adding it belong in one transaction; otherwise two backends on the
  // same data could both find none and add it twice.
  database.transaction(() => remindOfTasks(account));
  return db.notifications
    .where('account', account.uuid)
    .sort((one, other) => (one.createdAt < other.createdAt ? 1 : -1))
    .slice(0, Math.max(0, limit));
}

/** Deletes a former member's notifications about the home that they have lost access to. */
export function forgetNotifications({ account, home }: Access) {
  // An access without an account has no notifications to delete.
  for (const notification of account ? db.notifications.where('account', account) : []) {
    if (notification.home === home) db.notifications.remove(notification);
  }
}

/**
 * Unknown ids and other accounts' notifications are left out of the result without an error. One
 * that is already read is returned unchanged, so it keeps its updatedAt.
 */
export function markRead(account: Account, uuids: string[]): Notification[] {
  return uuids.flatMap(uuid => {
    const notification = db.notifications.get(uuid);
    if (notification?.account !== account.uuid) return [];
    return notification.isRead
      ? notification
      : db.notifications.change(notification, { isRead: true, updatedAt: now().toISOString() });
  });
}
