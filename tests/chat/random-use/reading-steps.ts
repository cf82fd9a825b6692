/*
 * Lets the person read, react, edit and mark in a page, and notes which read mark that page must
 * keep from then on. Steps on a message go through `pickMessage`, which opens the thread if needed
 * and picks from what is drawn. Marks reach the desk in two ways: "see" raises them at once, while
 * marks from the list first count as unsure and are raised only after success.
 */
import { isInProgress } from "@/renderer/chat/model/message";
import { textOf } from "@/tests/chat/chat-device";
import { messagesInView, type Page } from "./page";
import { pickRecent, type Scene, step } from "./step";

/** What the person does with what is there. */
export const READING_STEPS = [
  step("open", 3, ({ page, threadId }) => page.show(threadId)),
  step("leave", 5, ({ page, threadId }) => page.screens.get(threadId)?.leave()),
  step("point at", 1, ({ page, threadId }) => page.engine.prepare(threadId)),
  step("page back", 3, ({ page, threadId }) =>
    page.whenSettled(page.show(threadId).conversation.loadOlder()),
  ),
  step("page on", 2, ({ page, threadId }) => page.whenSettled(page.show(threadId).conversation.loadNewer())),
  step("go to the newest", 1, ({ page, threadId }) => page.show(threadId).conversation.openLatest()),

  step("go to a message", 3, ({ page, threadId, device, dice }) => {
    // The target comes from the service's messages, so it may be one that this page has never
    // loaded.
    if (!page.threads.peek(threadId)) return;
    const target = dice.pickIfAny(device.chat.messages({ thread: threadId }));
    if (target) page.whenSettled(page.show(threadId).conversation.openAt(target.id));
    return target?.id;
  }),

  step("react", 3, (scene) => {
    const { conversation, message } = pickMessage(scene);
    const reaction = scene.dice.pick(["👍", "🎉", undefined]);
    if (message) scene.page.whenSettled(conversation.setReaction(message.id, reaction));
    return message?.id;
  }),

  step("edit", 2, (scene) => {
    const { conversation, message } = pickMessage(scene);
    if (message) scene.page.whenSettled(conversation.editMessage(message.id, `${textOf(message)} Edited.`));
    return message?.id;
  }),

  step("delete", 1, (scene) => {
    const { conversation, message } = pickMessage(scene);
    if (message) scene.page.whenSettled(conversation.deleteMessage(message.id));
    return message?.id;
  }),

  step("see", 8, (scene) => {
    const { page, threadId, device } = scene;
    const { conversation, message } = pickMessage(scene);
    const { drawn } = page.show(threadId);
    if (!message) return;
    const { userId, role, deletedAt } = message;
    // The person's own messages, system messages and deleted ones are no news.
    const isNews = userId !== device.service.accounts.ready.id && role !== "system" && !deletedAt;
    // Without any news, a thread that was marked unread stays so.
    const counts = isNews || !page.threads.peek(threadId)?.unreadCount;
    // Called in any case. The conditions around it decide only whether the page is held to the
    // mark. `drawn` was taken before, so they judge what was on screen at that time.
    conversation.markRead(message.id);
    // An answer holds the mark until it is written.
    const isWritten = !drawn.messages.some((each) => each.id <= message.id && isInProgress(each));
    // Restored messages and an open history view bind the page to nothing. Nor does a message at
    // or after an answer still in progress: with `b` being written, seeing `c` raises no mark, but
    // seeing `a` may.
    if (counts && isWritten && !drawn.isRestored && drawn.history?.status !== "open")
      raiseMark(page, threadId, message.id);
    return message.id;
  }),

  step("mark read", 2, ({ page, threadId }) => {
    // Read before `markRead` is called, because the list shows a mark at once and the count could
    // be gone afterwards.
    const { unreadCount, lastMessageId = "" } = page.threads.peek(threadId) ?? {};
    const counts = unreadCount && !page.drawnList().busyIds.has(threadId);
    markFromList(page, [threadId], page.threads.markRead(threadId), () => {
      if (counts) raiseMark(page, threadId, lastMessageId);
    });
    return lastMessageId;
  }),

  step("mark all read", 0.5, ({ page }) => {
    // Taken before the call, so these are the threads listed at that moment. No mark is raised for
    // them, even on success.
    const threadIds = page.drawnList().threads.map(({ id }) => id);
    markFromList(page, threadIds, page.threads.markAllRead());
  }),

  step("mark unread", 1, ({ page, threadId }) => page.whenSettled(page.threads.markUnread(threadId))),

  step("change preferences", 1, ({ page, threadId, dice }) =>
    page.whenSettled(
      page.threads.setPreferences(threadId, { isMuted: dice.chance(0.3), isPinned: dice.chance(0.5) }),
    ),
  ),
];

function pickMessage({ page, threadId, dice }: Scene) {
  const screen = page.show(threadId);
  return { conversation: screen.conversation, message: pickRecent(dice, messagesInView(screen)) };
}

/**
 * A mark only goes up. Ids are compared as strings, and the empty mark of a new desk is below any
 * id: after `b`, seeing `a` changes nothing.
 */
function raiseMark(page: Page, threadId: string, messageId: string): void {
  const desk = page.deskOf(threadId);
  if (messageId > desk.mark) desk.mark = messageId;
}

/**
 * The marking is already under way when this runs, and the desks are counted up before its outcome
 * can arrive. A count, not a flag, lets marks overlap: with two open, the first to settle leaves
 * 1. If the page dies first, the count stays up, but the desk belongs to that page alone.
 */
function markFromList(
  page: Page,
  threadIds: readonly string[],
  marking: Promise<unknown>,
  onDone?: () => void,
): void {
  const desks = threadIds.map(page.deskOf);
  for (const desk of desks) desk.unsureMarks++;
  page.whenSettled(marking, (hasSucceeded) => {
    for (const desk of desks) desk.unsureMarks--;
    if (hasSucceeded) onDone?.();
  });
}
