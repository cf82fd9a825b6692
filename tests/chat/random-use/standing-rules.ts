// What holds at every moment, whatever goes wrong.
import type { ChatRecord } from "@/renderer/chat/storage/stored-shapes";
import { textOf } from "@/stand-ins/service/chat/records";
import type { ChatDevice } from "@/tests/chat/chat-device";
import { type Ledger, letterName } from "./ledger";
import type { Page, Screen } from "./page";

export function checkStandingRules(device: ChatDevice, ledger: Ledger, pages: readonly Page[]): void {
  demand(ledger.complaints.length === 0, () => ledger.complaints.join("\n"));
  checkService(device, ledger);
  checkLetters(device, ledger);
  for (const page of pages) {
    for (const threadId of ledger.threadIds) {
      checkDraft(page, threadId, ledger);
      checkMark(page, threadId, ledger);
    }
    for (const screen of page.screens.values()) checkNothingShowsTwice(page, screen);
  }
}

/**
 * A page writes only over a draft that the person has seen in it or has given up, and a send takes its words out of the
 * draft.
 */
export function checkWrite(ledger: Ledger, page: Page, before?: ChatRecord, after?: ChatRecord): void {
  const threadId = (before ?? after)?.threadId ?? "";
  const [old, next] = [before?.draft.text ?? "", after?.draft.text ?? ""];
  ledger.storedTexts.add(inList(next));
  if (!ledger.threadIds.has(threadId)) return;
  const { seenTexts } = page.deskOf(threadId);
  // What an ended page couldn't store joins the draft, or takes the place of the one that it was written over there. The
  // page that stores it may never have shown either.
  const isKnown = [next, ...seenTexts, ...ledger.replacedTexts].some((text) => text.startsWith(old));
  if (!isKnown)
    ledger.complaints.push(`${page.name} wrote "${next}" over the draft ${old}, which it never showed`);
  const added = after?.sends.slice(before?.sends.length ?? 0) ?? [];
  if (added.some(({ text, forwarded }) => text === next && !forwarded))
    ledger.complaints.push(`${page.name} stored ${next} as a send and kept it as the draft`);
}

function checkService({ chat }: ChatDevice, ledger: Ledger): void {
  for (const { id: thread, last_read_message_id } of chat.threads()) {
    if (!ledger.threadIds.has(thread)) continue;
    const mark = last_read_message_id ?? "";
    demand(
      mark >= (ledger.serviceMarks.get(thread) ?? ""),
      () => `The service's mark in ${thread} moved back`,
    );
    ledger.serviceMarks.set(thread, mark);

    const messages = chat.messages({ thread });
    const counted = ledger.countedUpTo.get(thread) ?? "";
    for (const message of messages.slice(messages.findLastIndex(({ id }) => id <= counted) + 1)) {
      ledger.countedUpTo.set(thread, message.id);
      const name = letterName(textOf(message), message.forwarded);
      const letter = ledger.letters.get(name ?? "");
      // One that turned up after it was called off has lost its words again.
      const isNameless = !message.client_id || message.deleted_at;
      demand(letter || isNameless, () => `The service has ${message.id}, which nobody sent`);
      demand(!letter || letter.threadId === thread, () => `${name} went to another thread`);
      letter?.messageIds.add(message.id);
    }
  }
}

function checkLetters({ storage }: ChatDevice, ledger: Ledger): void {
  for (const [name, { threadId, answer, withdrawals, messageIds }] of ledger.letters) {
    demand(messageIds.size <= 1, () => `${name} stands in the service ${messageIds.size} times`);
    demand(
      answer !== "rejected" || messageIds.size === 0,
      () => `${name} was rejected, and sent all the same`,
    );
    if (answer !== "accepted" || withdrawals > 0 || messageIds.size > 0 || !ledger.threadIds.has(threadId))
      continue;
    const copies = storage
      .record(threadId)
      ?.sends.filter((send) => letterName(send.text, send.forwarded) === name);
    demand(
      copies?.length === 1,
      () => `${name} isn't in the service, and ${copies?.length ?? 0} times in the outbox`,
    );
  }
}

/** Words leave a page unasked only when no composer shows them, and only after they were stored. */
function checkDraft(page: Page, threadId: string, { storedTexts }: Ledger): void {
  const desk = page.desks.get(threadId);
  if (!desk) return;
  const screen = page.screens.get(threadId);
  const held = page.threads.row(threadId).getSnapshot().draft?.text ?? "";
  const mayGiveWay = !screen && storedTexts.has(inList(desk.text));
  demand(
    held === inList(desk.text) || mayGiveWay,
    () => `${page.name} holds "${held}" in place of "${desk.text}"`,
  );
  const isCalledSaved = screen?.draftStatus.state === "saved";
  demand(
    !isCalledSaved || storedTexts.has(held),
    () => `${page.name} calls ${held} saved, which it never was`,
  );
}

/** As the list shows a draft. */
function inList(text: string): string {
  return text.replace(/\s+/g, " ");
}

function checkMark(page: Page, threadId: string, { erasedIds }: Ledger): void {
  const row = page.threads.peek(threadId);
  if (!row) return;
  const desk = page.deskOf(threadId);
  const listed = row.lastReadMessageId ?? "";
  // The service takes no mark at a message that it has no more.
  if (erasedIds.has(desk.mark)) desk.mark = "";
  const screen = page.screens.get(threadId);
  for (const mark of screen ? [listed, screen.drawn.lastReadMessageId ?? ""] : [listed])
    demand(
      mark >= desk.mark,
      () => `${page.name}'s mark in ${threadId} moved back from ${desk.mark} to ${mark}`,
    );
  if (desk.unsureMarks === 0) desk.mark = listed;
}

function checkNothingShowsTwice(page: Page, { drawn: { messages, sends } }: Screen): void {
  const isInOrder = messages.every(({ id }, index) => id > (messages[index - 1]?.id ?? ""));
  demand(isInOrder, () => `${page.name} shows messages twice or out of order`);
  for (const { clientId, isHidden, text } of sends) {
    const isDoubled = !isHidden && messages.some((message) => message.clientId === clientId);
    demand(!isDoubled, () => `${page.name} shows ${text} both as a message and as a send`);
  }
}

/** Thousands of these run in each step, which `expect` would be too slow for. */
function demand(holds: unknown, complaint: () => string): void {
  if (!holds) throw new Error(complaint());
}
