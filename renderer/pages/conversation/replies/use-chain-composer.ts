/*
 * Runs the composer of a reply chain on top of the general message composer. The draft is read
 * from the store of unfinished drafts under the chain's root, and its changes are written back
 * there. Two refs travel beside it: the newest message seen when writing began, and the prompt it
 * started from. Sending uses the first to settle which message is answered, then hands over to the
 * conversation's own send. Effects begin the reply that an opening asks for, and end an edit or a
 * reply whose message has been deleted.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { type BegunReply, REPLY } from "@/renderer/chat/outbox/begun-replies";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { createSetAside, type SetAside } from "@/renderer/composer/set-aside";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { answeredIn } from "./answered-in";
import type { useReplyChain } from "./use-reply-chain";

type ChainList = Readonly<{
  /** The last message that the person has before them. Nothing at the end of the chain. */
  lastInView(): string | undefined;
  /**
   * Called before a message is sent, and when an earlier one is taken up for editing.
   */
  returnToEnd(): void;
}>;

/** Writes into a chain. What answers nothing in particular answers what was there when it was begun. */
export function useChainComposer(
  { session, conversation }: Pick<ConversationParts, "session" | "conversation">,
  { send, editing, lastEditableIn, ...inputs }: ConversationComposer["besideComposing"],
  rootId: string,
  chain: ReturnType<typeof useReplyChain>,
  { focusMessageId, replyTo, prompt }: RepliesOpening,
  list: ChainList,
) {
  const { messages, sends, readUnlessHeard } = chain;
  const { unfinished } = session.chat;
  const { threadId } = conversation;
  const viewerId = session.account.profileId;
  const place = { kind: REPLY, threadId, id: rootId };
  const newestSeenId = () => list.lastInView() ?? messages.at(-1)?.id;
  const read = (): BegunReply => unfinished.get(place) ?? EMPTY_DRAFT;
  // Read on the first render only. From then on the composer holds the draft, and the store
  // follows it.
  const [draft] = useState(read);
  // Both refs start from the kept draft, so a reply that is taken up again still knows when and
  // with what it was begun.
  const begunAt = useRef(draft.begunAt);
  const begunWith = useRef(draft.prompt);
  // Saves the draft, or clears its place once it has no content. The first content fixes begunAt:
  // begun while message 3 was the newest seen, it stays at 3 though 4 and 5 arrive. Emptying the
  // draft drops the mark, and the next text takes a new one.
  function keep(draft: Draft): void {
    const isBegun = hasContent(draft);
    begunAt.current = isBegun ? (begunAt.current ?? newestSeenId()) : undefined;
    const reply = { ...draft, begunAt: begunAt.current, prompt: begunWith.current, writtenAt: Date.now() };
    unfinished.set(place, isBegun ? reply : undefined);
  }
  // Made once for each mount, so a focusMessageId that changes later has no effect on it.
  const [setAside] = useState((): SetAside => {
    const own = createSetAside(unfinished, threadId, rootId);
    // Whoever comes for a message answers that, and isn't to go on with an edit.
    return focusMessageId ? { ...own, openEdit: () => undefined } : own;
  });
  const { onEdit, ...edits } = editing(setAside);

  // The wrapped onEdit stands after the spreads, as it calls the one taken out of them above.
  // Sends are taken only while answeredIn finds a message to answer.
  const composer = useMessageComposer({
    ...inputs,
    ...edits,
    draftParts: unfinished,
    draft,
    takesSends: inputs.takesSends && answeredIn(messages, viewerId) !== undefined,
    onDraftChange: keep,
    async onSend(sent) {
      const replyTo = sent.replyTo ?? answeredIn(messages, viewerId, begunAt.current ?? newestSeenId());
      // Cleared after it was used for replyTo and before the wait, so that what is typed while the
      // message is on its way gets a mark of its own. If send rejects, the last line of this
      // method isn't reached and the kept draft isn't reduced there.
      begunAt.current = undefined;
      list.returnToEnd();
      await send({ ...sent, replyTo });
      // By now the panel may be closed, and its composer publishes nothing more.
      keep(draftAfterSend(read(), sent));
    },
    // The chain is read again only after the edit has gone through, or it could fetch the old
    // text.
    async onEdit(messageId, ...texts) {
      await onEdit(messageId, ...texts);
      readUnlessHeard(messageId);
    },
    // Sends still under way count too, so the latest message can be found before the chain has it.
    // The list moves only if there is one to edit.
    lastEditable(underWay) {
      const message = lastEditableIn(messages, [...sends, ...underWay]);
      if (message) list.returnToEnd();
      return message;
    },
  });
  // The prompt is noted first, since a change of the draft calls keep, which stores it. The
  // callback is memoized because the effect below depends on it: a new one on each render would
  // begin the reply over and over.
  const begin = useCallback(
    (replyTo: ReplyTarget, prompt?: string) => {
      begunWith.current = prompt;
      beginReply(composer, replyTo, prompt);
    },
    [composer],
  );
  useEffect(() => {
    if (replyTo) begin(replyTo, prompt);
  }, [begin, replyTo, prompt]);
  useDeletionsInComposer(chain, composer);
  // keptIn names both places in the store that belong to this chain: its draft and its set-aside
  // edits.
  return { composer, setAside, keptIn: [place, setAside.place], beginReply: begin };
}

/** An edit and a reply end with their message. */
export function useDeletionsInComposer(
  conversation: Pick<Conversation, "getSnapshot" | "subscribe">,
  { state, actions }: ComposerModel,
): void {
  const editedId = useStorePart(state, ({ editing }) => editing?.messageId);
  const repliedId = useStorePart(state, ({ replyTo }) => replyTo?.messageId);
  // A message that can't be found counts as not deleted, so the edit or reply goes on.
  const isDeleted = (messageId?: string) =>
    Boolean(messageId && findMessage(conversation, messageId)?.deletedAt);
  const endsEdit = useStorePart(conversation, () => isDeleted(editedId));
  const endsReply = useStorePart(conversation, () => isDeleted(repliedId));
  useEffect(() => {
    if (editedId && endsEdit) actions.interruptEdit();
    if (repliedId && endsReply) actions.forgetReply(repliedId);
  }, [actions, editedId, endsEdit, repliedId, endsReply]);
}

/** With a prompt it begins anew: what is in the draft is for somebody else. */
export function beginReply({ actions }: ComposerModel, replyTo: ReplyTarget, prompt?: string): void {
  // The draft has to be emptied before the prompt goes in, or the prompt would be wiped with it.
  // An empty prompt counts as none and leaves the draft unreplaced.
  if (prompt) {
    actions.replaceDraft({ ...EMPTY_DRAFT, replyTo });
    actions.startPrompt(prompt);
  } else actions.startReply(replyTo);
}
