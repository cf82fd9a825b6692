/*
 * Supplies the weighted steps in which a person types, sends, forwards, retries and gives up
 * messages in one page and one thread. Typing changes the composer and the conversation's draft
 * together, while each send or forward enters a letter in the ledger under its text or name. The
 * standing and resting rules later read these letters to know what has to be at the service or in
 * the outbox. No step waits for its work: outcomes come back through page.whenSettled, so later
 * steps can overtake earlier ones.
 */
import type { Draft } from "@/renderer/chat/model/draft";
import { WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import { draftOf, textOf } from "@/tests/chat/chat-device";
import { type Letter, letterName } from "./ledger";
import { pickRecent, type Scene, step } from "./step";

const MOST_THREADS = 6;
const GIVING_UP = { sending: "cancel", uncertain: "dismiss", failed: "discard" } as const;

/** What the person does with their own words. */
export const WRITING_STEPS = [
  step("type", 10, (scene) => type(scene, scene.ledger.newText())),
  step("empty the composer", 1, (scene) => type(scene, "")),

  step("send", 14, (scene) => {
    const { page, threadId, ledger, dice } = scene;
    const { conversation } = page.show(threadId);
    const desk = page.deskOf(threadId);
    // A draft without a letter counts as rejected and may go out. One whose letter is open or
    // accepted makes way for a new text, so that no two living sends share a name.
    const answer = ledger.letters.get(desk.text)?.answer ?? "rejected";
    // Drafts that were joined have several names, and would be known by the first.
    const isUnsent = letterName(desk.text, false) === desk.text && answer === "rejected";
    const text = isUnsent && dice.chance(0.7) ? desk.text : type(scene, ledger.newText());
    // The desk is emptied only if it still has this text, since the person may have typed on
    // before the answer.
    post(scene, text, threadId, conversation.send(withFile(scene, text)), (isAccepted) => {
      if (isAccepted && desk.text === text) desk.text = "";
    });
    return text;
  }),

  step("send beside the composer", 2, (scene) => {
    const { page, threadId, ledger } = scene;
    const text = ledger.newText();
    post(scene, text, threadId, page.show(threadId).conversation.send(draftOf(text), { keepsDraft: true }));
    return text;
  }),

  step("forward", 3, (scene) => {
    const { page, threadId, ledger, dice } = scene;
    const { conversation, drawn } = page.show(threadId);
    const message = pickRecent(dice, drawn.messages);
    const name = letterName(textOf(message), true);
    const target = dice.pickIfAny([...ledger.threadIds].filter(page.offers));
    // The same message forwarded twice would have the same name, and its letter would replace the
    // first one.
    if (!message || message.forwarded || !name || !target || ledger.letters.has(name)) return;
    post(scene, name, target, conversation.forward(message.id, target));
    return `${name} to ${target}`;
  }),

  step("retry", 4, ({ page, threadId, dice }) => {
    const { conversation, drawn } = page.show(threadId);
    const send = dice.pickIfAny(drawn.sends);
    if (send) page.whenSettled(conversation.retry(send.clientId));
    return send?.text;
  }),

  step("give a send up", 4, ({ page, threadId, ledger, dice }) => {
    const { conversation, drawn } = page.show(threadId);
    const send = dice.pickIfAny(drawn.sends.filter(({ isHidden }) => !isHidden));
    const letter = ledger.letters.get(letterName(send?.text, send?.forwarded) ?? "");
    if (!send || !letter) return;
    // Counted before the outcome is known, because the rules are checked while the request is
    // still under way. A failure takes it back.
    letter.withdrawals++;
    page.whenSettled(conversation[GIVING_UP[send.deliveryState]](send.clientId), (hasSucceeded) => {
      if (!hasSucceeded) letter.withdrawals--;
    });
    return `${send.text} ${send.deliveryState}`;
  }),

  step("keep this draft", 2, ({ page, threadId, ledger }) => {
    const { conversation, draftStatus } = page.show(threadId);
    if (draftStatus.state !== "conflict") return;
    // Noted before the draft is kept, so that checkWrite knows the text that gets overwritten.
    ledger.replacedTexts.add(draftStatus.other.text);
    conversation.keepDraft();
    return `over ${draftStatus.other.text}`;
  }),

  step("take the other draft", 2, ({ page, threadId }) => {
    const other = page.show(threadId).conversation.takeOtherDraft();
    if (other) page.compose(threadId, other.text);
    return other?.text;
  }),

  step("hide the page", 1, ({ page }) => page.surroundings.pageHide.emit()),

  step("start a chat", 2, ({ page, ledger }) => {
    if ([...ledger.threadIds].filter(page.offers).length >= MOST_THREADS) return;
    page.whenSettled(
      page.threads
        .create({ kind: "private" })
        .then((threadId) => page.isAlive() && ledger.threadIds.add(threadId)),
    );
  }),

  step("retry a creation", 2, ({ page, threadId }) => page.whenSettled(page.threads.retryCreation(threadId))),
];

/** Every third message has a file that isn't uploaded yet. */
function withFile({ page }: Scene, text: string): Draft {
  // The first number in the text decides: 9 gets a file, 10 gets none.
  if (Number(text.match(/\d+/)?.[0]) % 3 > 0) return draftOf(text);
  const id = `file of ${text}`;
  page.engine.unfinished.set({ kind: WAITING_FILE, id }, new File([text], "notes.txt"));
  const file = { id, filename: "notes.txt", mimeType: "text/plain", sizeBytes: text.length, isWaiting: true };
  return draftOf(text, [file]);
}

function type({ page, threadId, ledger }: Scene, text: string): string {
  const { conversation } = page.show(threadId);
  // The old text is given up from here on, and a page may write over it.
  ledger.replacedTexts.add(page.deskOf(threadId).text);
  page.compose(threadId, text);
  conversation.setDraft(draftOf(text));
  conversation.noteTyping(text);
  return text;
}

function post(
  { page, ledger }: Scene,
  name: string,
  threadId: string,
  sending: Promise<void>,
  then?: (isAccepted: boolean) => void,
): void {
  // A rejected text that is sent again gets a fresh letter in place of its old one.
  const letter: Letter = { threadId, answer: "open", withdrawals: 0, messageIds: new Set() };
  ledger.letters.set(name, letter);
  page.whenSettled(sending, (isAccepted) => {
    letter.answer = isAccepted ? "accepted" : "rejected";
    then?.(isAccepted);
  });
}
