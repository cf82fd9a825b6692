// What holds once nothing has gone wrong for a while.
import { expect } from "vitest";
import type { Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import type { MessageRecord } from "@/stand-ins/service/chat/records";
import type { ThreadView } from "@/stand-ins/service/chat/views";
import { type ChatDevice, textOf } from "@/tests/chat/chat-device";
import { type Ledger, letterName } from "./ledger";
import type { Page, Screen } from "./page";

/**
 * Runs after a rest, when the moods of the service and the mishaps have ended. Each page goes from
 * its connection to its drafts, its list and its screens. Screens of threads that the ledger
 * doesn't know are skipped, and messages are compared only where the page still has a row. The
 * undelivered letters come last and once for all pages, since one page that shows a letter is
 * enough.
 */
export function checkRestingRules(device: ChatDevice, ledger: Ledger, pages: readonly Page[]): void {
  for (const page of pages) {
    expect(page.engine.connection.getSnapshot(), `${page.name}'s connection`).toBe("live");
    checkDraftsAreWritten(page);
    checkList(device, page);
    for (const screen of page.screens.values()) {
      if (!ledger.threadIds.has(screen.threadId)) continue;
      checkUnsentWork(device, page, screen);
      if (page.threads.peek(screen.threadId)) checkMessages(device, ledger, page, screen);
    }
  }
  checkUndeliveredShow(ledger, pages);
}

/** This one holds without the person coming back to the window. */
export function checkDraftsAreWritten(page: Page): void {
  for (const { threadId, draftStatus } of page.screens.values())
    expect(["saved", "conflict"], `${page.name}'s draft in ${threadId}`).toContain(draftStatus.state);
}

function checkList({ chat }: ChatDevice, page: Page): void {
  const { status, threads, startedById, unreadTotal, busyIds, typistsByThreadId, agentActivityByThreadId } =
    page.drawnList();
  const isListed = (id: string) => threads.some((thread) => thread.id === id);
  // Threads started in this page are kept apart from those it got from the service. A blank one
  // exists at the service already, so its row joins the begun ones before the comparison.
  const blank = [...startedById.values()]
    .filter((each) => each.status === "blank")
    .map(({ thread }) => thread);
  const begun = threads.filter(({ id }) => !startedById.has(id));
  const held = chat.threads();
  // Both sides are sorted because the order of the rows isn't what is compared here.
  expect([...begun, ...blank].map(describeRow).sort(), `${page.name}'s rows`).toEqual(
    held.map(describeView).sort(),
  );
  // A thread with something written in it can be found again.
  const written = [...page.screens.values()].filter(({ conversation, drawn }) =>
    Boolean(conversation.getDraft().text || drawn.sends.length),
  );
  expect(written.filter(({ threadId }) => page.offers(threadId) && !isListed(threadId))).toEqual([]);
  // The total counts no archived, muted, pending or unlisted row. With 3 unread in a plain thread
  // and 5 in a muted one, it has to be 3.
  const counted = held.filter(
    (row) => !row.is_archived && !row.is_muted && !row.is_pending && isListed(row.id),
  );
  expect(
    {
      status,
      unreadTotal,
      blankWithMessage: blank.filter((thread) => thread.lastMessageId),
      unfinished: [...busyIds, ...typistsByThreadId.keys(), ...agentActivityByThreadId.keys()].filter(
        page.offers,
      ),
      creating: [...startedById.values()].filter((each) => each.status === "creating"),
    },
    `${page.name}'s list`,
  ).toEqual({
    status: "ready",
    unreadTotal: counted.reduce((sum, row) => sum + row.unread_count, 0),
    blankWithMessage: [],
    unfinished: [],
    creating: [],
  });
}

function checkUnsentWork({ storage }: ChatDevice, page: Page, screen: Screen): void {
  const { threadId, conversation, draftStatus, drawn } = screen;
  const record = storage.record(threadId);
  const what = `${page.name}'s unsent work in ${threadId}`;
  // In a conflict the storage has the other draft and the composer its own, so the other one is
  // compared. No record at all counts as an empty draft.
  const known = draftStatus.state === "conflict" ? draftStatus.other : conversation.getDraft();
  expect(known.text, what).toBe(record?.draft.text ?? "");
  const isStored = (clientId: string) => record?.sends.some((send) => send.clientId === clientId);
  // A send may rest as uncertain or failed, but not on its way, hidden, or absent from storage,
  // where a reload would lose it.
  const stuck = drawn.sends.filter(
    ({ clientId, deliveryState, isHidden }) => deliveryState === "sending" || isHidden || !isStored(clientId),
  );
  expect(stuck, what).toEqual([]);
}

function checkMessages(
  { chat, people }: ChatDevice,
  ledger: Ledger,
  page: Page,
  { threadId, drawn }: Screen,
): void {
  const what = `${page.name}'s conversation ${threadId}`;
  const held = chat.messages({ thread: threadId });
  // Both ends are included, and ids are compared as strings. Of m1 to m5, a start at m3 gives m3
  // to m5, and m2 to m4 gives three. Without an end, each id is compared with itself and passes.
  const between = (from = "", to?: string) =>
    held.filter(({ id }) => id >= from && id <= (to ?? id)).map(describeRecord);
  expect(drawn.status, what).toBe("live");
  // A page that says there is nothing older must hold the thread from its first message. Otherwise
  // the comparison starts at the first one it shows.
  expect(drawn.messages.map(describeMessage), what).toEqual(
    between(drawn.hasOlder ? drawn.messages[0]?.id : ""),
  );
  if (drawn.history?.status === "open") {
    const { messages, hasOlder } = drawn.history;
    // An open history need not reach the newest message, so it is bounded at both ends.
    expect(messages.map(describeMessage), `${what}, history`).toEqual(
      between(hasOlder ? messages[0]?.id : "", messages.at(-1)?.id),
    );
  }

  const row = chat.thread({ thread: threadId });
  // Participants without a mark drop out here, as an empty array flattens to nothing.
  const marksOfOthers = row.participant_ids
    .filter((id) => id !== people.robin)
    .flatMap((by) => chat.thread({ thread: threadId, by }).last_read_message_id ?? []);
  if (!ledger.erasedIds.has(drawn.lastReadMessageId ?? ""))
    expect(drawn.lastReadMessageId ?? null, `${what}, own mark`).toBe(row.last_read_message_id);
  // Writing reads a thread too, and no event tells the others of that.
  expect((drawn.readByOthersTo ?? "") <= (marksOfOthers.sort().at(-1) ?? ""), `${what}, others' marks`).toBe(
    true,
  );
}

/** A message that waits in the outbox is of no use unless the person can see it there. */
function checkUndeliveredShow(ledger: Ledger, pages: readonly Page[]): void {
  for (const [name, { threadId, answer, withdrawals, messageIds }] of ledger.letters) {
    if (answer !== "accepted" || withdrawals > 0 || messageIds.size > 0 || !ledger.threadIds.has(threadId))
      continue;
    // Conversations are read from the engine and not from the screens, so a page that doesn't show
    // the thread at the moment counts as well.
    const shown = pages.flatMap(({ engine }) => engine.conversation(threadId).getSnapshot().sends);
    expect(
      shown.map(({ text, forwarded }) => letterName(text, forwarded)),
      "the sends shown",
    ).toContain(name);
  }
}

/**
 * Has to list the same fields in the same order as describeView, since the two strings are
 * compared. Null and undefined both join as nothing, so the two ways of having no value agree.
 */
function describeRow(row: Thread): string {
  const last = [row.lastReadMessageId, row.lastMessageId, row.lastMessageText];
  return [row.id, row.unreadCount, ...last, row.isPinned, row.isMuted, row.isArchived].join(" ");
}

function describeView(row: ThreadView): string {
  const last = [row.last_read_message_id, row.last_message_id, row.last_message_text];
  return [row.id, row.unread_count, ...last, row.is_pinned, row.is_muted, row.is_archived].join(" ");
}

/**
 * The counterpart of describeRecord. Of the deletion only the fact is compared, not the time.
 */
function describeMessage(message: Message): string {
  const { id, revision, status, deletedAt, reactions } = message;
  const marks = reactions.map(({ userId, reaction }) => userId + reaction);
  return [id, revision, status, Boolean(deletedAt), marks, textOf(message)].join(" ");
}

function describeRecord({ id, revision, status, deleted_at, reactions, blocks }: MessageRecord): string {
  const marks = reactions.map(({ user_id, reaction }) => user_id + reaction);
  return [id, revision, status, Boolean(deleted_at), marks, textOf({ blocks })].join(" ");
}
