import { randomUUID } from "node:crypto";
import type { NativeImage } from "electron";
import type {
  NotificationCopy,
  NotificationShowAnswer,
  SurfaceNotification,
} from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import { createMoment } from "@/src/main/lifecycle/moment";
import { warnOncePerReason } from "@/src/main/logs/warn-once";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import {
  type NotificationActivation,
  type NotificationCenter,
  OWN_GROUP,
  type PostedNotification,
  type PostingOptions,
} from "./notification-center";
import type { IsMeant, TaskbarFlash } from "./taskbar-flash";

/** The groups of a workspace's notifications. Those of messages are named after their thread. */
export const WORKSPACE_GROUP = "workspace-";
/** Of a reply that nothing but its notification still has, before the thread that it was for. */
const UNSENT_GROUP = "unsent-";

export type Notifications = ReturnType<typeof createNotifications>;

type Needs = Readonly<{
  center: NotificationCenter;
  /** Whether the system lets the client post. */
  isAllowed?(): boolean;
  /** Whether the centre's list may be touched: before the person was asked, that alone could ask them. */
  canUseCenter?(): boolean;
  /** Reads the permission anew, without asking the person. */
  readAccess?(): Promise<unknown>;
  onRefused?(reason: string): void;
  isRefused?(): boolean;
  /** Loads the sender's picture. */
  picture?(address: string): Promise<NativeImage>;
  /** There where a taskbar has the client's button. */
  flash?: TaskbarFlash | undefined;
  onOpen(groupId: string, messageId?: string): void;
  onMarkRead(threadId: string, messageId: string): void;
  /** Gives a reply that may not have been sent back to the person. */
  recoverReply?(text: string, copy: NotificationCopy): void;
}>;

/** The system lists more than anyone reads; older ones can still be taken back through the centre. */
const KEPT = 200;
/** Of so few chats, the system is asked to look for what came unheard. */
const MOST_LOOKED_FOR = 20;
const MARK_READ_ACTION = 0;

const log = createLogger("notifications");

/** Shows an account's notifications in the order in which the page asks for them, and takes them back. */
export function createNotifications({
  center,
  isAllowed = () => true,
  canUseCenter = isAllowed,
  readAccess,
  onRefused,
  isRefused,
  picture,
  flash,
  onOpen,
  onMarkRead,
  recoverReply,
}: Needs) {
  /** The newest is last. */
  const held = new Map<string, PostedNotification>();
  /** What the system's list last gave. Each reading makes new objects, and they may hear what the held ones don't. */
  let delivered: readonly PostedNotification[] | undefined;
  /** The groups of what the system may list beyond the held ones. */
  const unheldGroups = new Set<string>();
  /** The object that brought the answer to a held one. */
  const answeredBy = new WeakMap<PostedNotification, PostedNotification>();
  /** What reading its chat doesn't settle, such as a question or a failure. The page takes each of them back by its id. */
  const unsettled = new Set<string>();
  /** Those that are taken back before their turn never show. */
  const waiting = new Map<string, Readonly<{ groupId: string }>>();
  const inTurn = createTaskQueue();
  const earlyReplies: string[] = [];
  const replied = createMoment<[threadId: string, text: string, messageId: string]>();
  let copy: NotificationCopy | undefined;

  const warnOfRefusal = warnOncePerReason(log, "The system did not show a notification");
  const warnOfAccess = warnOncePerReason(log, "Could not read notification permission");
  const warnOfPicture = warnOncePerReason(log, "A notification shows without its picture");

  center.onActivation?.((activation) => follow(activation, messageIdOf(activation)));

  return {
    onReply: replied.listen,

    /** Takes the words on notifications. Until then they can't be answered. */
    configure(words: NotificationCopy): void {
      copy = words;
      // A new page knows nothing of what the one before has told.
      unsettled.clear();
      for (const text of earlyReplies.splice(0)) recoverReply?.(text, words);
    },

    recoverReply: offerReply,

    async show(message: SurfaceNotification): Promise<NotificationShowAnswer> {
      if ("workspaceId" in message) {
        const { workspaceId, ...texts } = message;
        return deliver({ ...texts, groupId: WORKSPACE_GROUP + workspaceId, hasReply: false });
      }
      const { threadId, call, picture: address, ...texts } = message;
      const messageId = call ? undefined : messageIdOf({ id: message.id, groupId: threadId });
      if (messageId === undefined && !call) unsettled.add(message.id);
      const actions = copy && messageId !== undefined ? messageActions(copy) : { hasReply: false };
      const options = { ...texts, groupId: threadId, groupTitle: message.title, ...actions };
      return deliver(options, messageId, address);
    },

    /**
     * Says what the client has to say about itself. Whoever chooses it gets the window. It makes no sound: the host
     * doesn't know whether the person wants any.
     */
    async tell(notice: Readonly<{ id: string; title: string; body: string }>): Promise<void> {
      await deliver({ ...notice, groupId: OWN_GROUP, silent: true, hasReply: false });
    },

    /** Says that a reply typed into a notification wasn't sent, which may wait in its chat all the same. */
    replyFailed(threadId: string, text: string, isInChat = false): void {
      const answer =
        copy &&
        post({
          id: REPLY_FAILED_PREFIX + randomUUID(),
          // Reading the chat takes the notifications of its group away.
          ...(isInChat ? { groupId: threadId } : { groupId: UNSENT_GROUP + threadId, unsent: text }),
          title: copy.replyFailed,
          body: text,
          silent: false,
          hasReply: false,
        });
      // What the person wrote exists nowhere else.
      if (answer !== "posted") offerReply(text);
    },

    clear(threadIds: readonly string[]): void {
      const groups = new Set(threadIds);
      takeBack((id, groupId) => groups.has(groupId) && !unsettled.has(id));
      // The system would take what is left of a group with the rest.
      for (const { groupId } of held.values()) groups.delete(groupId);
      if (!canUseCenter()) return;
      // For each group the system goes through its list, and a start clears every chat that was ever read.
      const isKnown = delivered !== undefined && groups.size > MOST_LOOKED_FOR;
      for (const groupId of groups) if (!isKnown || unheldGroups.has(groupId)) center.removeGroup?.(groupId);
    },

    remove(messageIds: readonly string[]): void {
      if (messageIds.length === 0) return;
      const ids = new Set(messageIds);
      takeBack((id) => ids.has(id));
      if (canUseCenter()) center.remove?.(messageIds);
    },

    clearAll(): void {
      takeBack(() => true);
      if (canUseCenter()) center.removeAll?.();
    },

    /** Cares for what an earlier run, or a push, left in the system's list. */
    async restore(): Promise<void> {
      if (!canUseCenter() || !center.delivered) return;
      try {
        delivered = await center.delivered();
        for (const notification of delivered) {
          const shown = held.get(notification.id);
          // The system takes away what was answered, so this is another one.
          if (shown && answeredBy.has(shown)) held.delete(notification.id);
          const take = held.has(notification.id) ? listenTo : hold;
          take(notification, messageIdOf(notification));
        }
      } catch (error) {
        log.error("Could not restore notifications", { error });
      }
    },

    /** Whether what Windows reports concerns a notification of this run. */
    holds(activation: Readonly<{ arguments: string }>): boolean {
      return held.has(new URLSearchParams(activation.arguments).get("tag") ?? "");
    },
  };

  function offerReply(text: string): void {
    if (copy) recoverReply?.(text, copy);
    else earlyReplies.push(text);
  }

  async function deliver(
    options: PostingOptions,
    messageId?: string,
    address?: string,
  ): Promise<NotificationShowAnswer> {
    flash?.begin(options);
    if (address === undefined && waiting.size === 0 && isAllowed()) return post(options, messageId);
    const place = { groupId: options.groupId };
    // The same message again takes the place of the one that still waits.
    const isWaiting = () => waiting.get(options.id) === place;
    waiting.set(options.id, place);
    return inTurn(async () => {
      if (!isWaiting()) return "dropped";
      // The person may have allowed notifications in the system's settings since.
      if (!isAllowed()) await readAccess?.().catch(warnOfAccess);
      const icon =
        address !== undefined && isAllowed() ? await picture?.(address).catch(warnOfPicture) : undefined;
      if (!isWaiting()) return "dropped";
      waiting.delete(options.id);
      return post(icon ? { ...options, icon } : options, messageId);
    });
  }

  function post(options: PostingOptions, messageId?: string): NotificationShowAnswer {
    if (!isAllowed()) return "blocked";
    try {
      let isPosted = false;
      const notification = center.post(options);
      notification.on("failed", (_event, reason) => {
        onRefused?.(reason);
        warnOfRefusal(reason);
        if (isPosted && options.unsent !== undefined) offerReply(options.unsent);
      });
      hold(notification, messageId);
      notification.show();
      isPosted = !isRefused?.();
      return isPosted ? "posted" : "blocked";
    } catch (error) {
      log.error("Could not show a notification", { error });
      return "dropped";
    }
  }

  function hold(notification: PostedNotification, messageId: string | undefined): void {
    const { id } = notification;
    if (!center.onActivation) {
      // A Mac takes what shows under an object's id away once that object is collected.
      held.get(id)?.close();
      listenTo(notification, messageId);
    }
    held.delete(id);
    held.set(id, notification);
    for (const [oldest, { groupId }] of held) {
      if (held.size <= KEPT) break;
      held.delete(oldest);
      unheldGroups.add(groupId);
    }
  }

  function listenTo(notification: PostedNotification, messageId: string | undefined): void {
    const { id, groupId } = notification;
    const answer = (activation: Omit<NotificationActivation, "id" | "groupId">) => {
      const shown = held.get(id) ?? notification;
      const first = answeredBy.get(shown) ?? notification;
      answeredBy.set(shown, first);
      // Another object may hear of the same answer.
      if (first === notification) follow({ ...activation, id, groupId }, messageId);
    };
    notification.on("click", () => answer({ type: "click" }));
    notification.on("reply", ({ reply }) => answer({ type: "reply", reply }));
    notification.on("action", ({ actionIndex }) => answer({ type: "action", actionIndex }));
  }

  function follow(
    { type, id, groupId, reply = "", actionIndex }: NotificationActivation,
    messageId: string | undefined,
  ): void {
    if (type === "click" && groupId.startsWith(UNSENT_GROUP)) {
      const unsent = held.get(id)?.body || reply;
      // First, so that there is a window for the box with the reply.
      onOpen(groupId.slice(UNSENT_GROUP.length));
      if (unsent) offerReply(unsent);
    } else if (type === "click") onOpen(groupId, messageId);
    if (messageId === undefined) return;
    if (type === "reply" && reply.trim() !== "") replied.tell(groupId, reply, messageId);
    if (type === "action" && actionIndex === MARK_READ_ACTION) onMarkRead(groupId, messageId);
  }

  function takeBack(isMeant: IsMeant): void {
    flash?.end(isMeant);
    for (const [id, { groupId }] of waiting) if (isMeant(id, groupId)) waiting.delete(id);
    for (const [id, notification] of held) {
      if (!isMeant(id, notification.groupId)) continue;
      held.delete(id);
      unsettled.delete(id);
      notification.close();
    }
  }
}

const messageActions = ({ replyPlaceholder, reply, markRead }: NotificationCopy) => ({
  hasReply: true,
  replyPlaceholder,
  replyLabel: reply,
  actions: [{ type: "button" as const, text: markRead }],
});

const CALL_PREFIX = "call-";
const REPLY_FAILED_PREFIX = "reply-";
/** Of many chats' news. */
const SUMMARY_ID = "summary";

/** The message behind a notification, which may come from an earlier run. */
function messageIdOf({ id, groupId }: Readonly<{ id: string; groupId: string }>): string | undefined {
  const hasNone =
    id === SUMMARY_ID ||
    groupId.startsWith(WORKSPACE_GROUP) ||
    id.startsWith(REPLY_FAILED_PREFIX) ||
    id.startsWith(CALL_PREFIX);
  return hasNone ? undefined : id;
}
