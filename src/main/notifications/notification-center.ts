import type {
  NativeImage,
  NotificationAction,
  NotificationConstructorOptions,
  Notification as SystemNotification,
} from "electron";

/** The group of what the client says about itself, which concerns no chat and no account. */
export const OWN_GROUP = "client";

export type PostingOptions = Readonly<{
  id: string;
  groupId: string;
  groupTitle?: string;
  title: string;
  subtitle?: string;
  body: string;
  /** What the person gets back by choosing it, also in a later run. */
  unsent?: string;
  silent: boolean;
  hasReply: boolean;
  replyPlaceholder?: string;
  replyLabel?: string;
  actions?: NotificationAction[];
  icon?: NativeImage;
}>;

export type PostedNotification = Readonly<{ id: string; groupId: string; body?: string }> & {
  on(event: "failed", listener: (event: unknown, reason: string) => void): unknown;
  on(event: "click", listener: () => void): unknown;
  on(event: "reply", listener: (details: Readonly<{ reply: string }>) => void): unknown;
  on(event: "action", listener: (details: Readonly<{ actionIndex: number }>) => void): unknown;
  show(): void;
  close(): void;
};

/** What the person did with a notification. */
export type NotificationActivation = Readonly<{
  id: string;
  groupId: string;
  /** "click", "reply" or "action". */
  type: string;
  reply?: string;
  actionIndex?: number;
}>;

/** Where the system lists what an application has to say. */
export type NotificationCenter = Readonly<{
  post(options: PostingOptions): PostedNotification;
  /** What the system still shows, also from earlier runs. */
  delivered?(): Promise<readonly PostedNotification[]>;
  removeGroup?(groupId: string): void;
  remove?(ids: readonly string[]): void;
  removeAll?(): void;
  /** There where the system reports centrally what the person does. Elsewhere each notification tells it. */
  onActivation?(listener: (activation: NotificationActivation) => void): void;
}>;

type NotificationClass = Pick<
  typeof SystemNotification,
  "getHistory" | "remove" | "removeAll" | "removeGroup"
> &
  (new (
    options: NotificationConstructorOptions,
  ) => PostedNotification);

type Run = Readonly<{ platform: NodeJS.Platform; isPackaged: boolean; Notification: NotificationClass }>;

/** The centre over the runtime's own notifications. A run without one shows none. */
export function systemNotificationCenter({
  platform,
  isPackaged,
  Notification,
}: Run): NotificationCenter | undefined {
  if (platform === "win32") {
    // Windows draws no subtitle.
    return {
      post: ({ subtitle, ...options }) => new Notification({ ...options, title: subtitle ?? options.title }),
    };
  }
  if (platform !== "darwin" || !isPackaged) return undefined;
  return {
    post: (options) => new Notification(options),
    delivered: () => Notification.getHistory(),
    removeGroup: (groupId) => Notification.removeGroup(groupId),
    remove: (ids) => Notification.remove([...ids]),
    removeAll: () => Notification.removeAll(),
  };
}
