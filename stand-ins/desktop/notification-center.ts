import { keptRecord } from "./kept-record";

/** A notification as the system lists it. */
export type ListedNotification = Readonly<{
  id: string;
  groupId: string;
  title: string;
  subtitle: string;
  body: string;
  silent: boolean;
  hasReply: boolean;
  actions: readonly string[];
  /** What Windows was given to draw. */
  toastXml: string;
  /** Whom Windows tells of what the person does with it. */
  activator: string;
}>;

// The list outlives the client.
const kept = keptRecord("notification-center");

/** Oldest first. */
export const listedNotifications = () => (kept.read().listed ?? []) as readonly ListedNotification[];

export function listNotification(notification: ListedNotification): void {
  const others = listedNotifications().filter(({ id }) => id !== notification.id);
  kept.set({ listed: [...others, notification] });
}

/** Answers how many there were. */
export function unlistNotifications(isMeant: (notification: ListedNotification) => boolean): number {
  const listed = listedNotifications();
  const others = listed.filter((notification) => !isMeant(notification));
  if (others.length < listed.length) kept.set({ listed: others });
  return listed.length - others.length;
}
