import { useEffect, useState } from "react";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { Message, ReplyTarget } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { PlaceKind } from "@/renderer/chat/outbox/unfinished";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { useStorePart } from "@/renderer/platform/state/use-store";

/** What is being written to a chain, by its root. */
export const REPLY: PlaceKind<Draft> = { name: "reply", fits: isDraft };

/** Writes into a chain. A message that answers nothing in particular answers its last one. */
export function useChainComposer(
  { session, conversation }: Pick<ConversationParts, "session" | "conversation">,
  { send, ...inputs }: ConversationComposer["besideComposing"],
  rootId: string,
  messages: readonly Message[],
  { replyTo, prompt }: RepliesOpening,
): ComposerModel {
  const { unfinished } = session.chat;
  const place = { kind: REPLY, threadId: conversation.threadId, id: rootId };
  const read = () => unfinished.get(place) ?? EMPTY_DRAFT;
  const keep = (draft: Draft) => unfinished.set(place, hasContent(draft) ? draft : undefined);
  const [draft] = useState(read);
  const lastTarget = lastTargetIn(messages);

  const composer = useMessageComposer({
    ...inputs,
    draftParts: unfinished,
    draft,
    takesSends: inputs.takesSends && lastTarget !== undefined,
    onDraftChange: keep,
    async onSend(sent) {
      await send({ ...sent, replyTo: sent.replyTo ?? lastTarget });
      // By now the panel may be closed, and its composer publishes nothing more.
      keep(draftAfterSend(read(), sent));
    },
  });
  useEffect(() => {
    if (replyTo) beginReply(composer, replyTo, prompt);
  }, [composer, replyTo, prompt]);

  const answeredId = useStorePart(composer.state, (state) => state.replyTo?.messageId);
  const isGone = messages.some(({ id, deletedAt }) => id === answeredId && deletedAt);
  useEffect(() => {
    if (answeredId && isGone) composer.actions.forgetReply(answeredId);
  }, [composer, answeredId, isGone]);
  return composer;
}

/** What is written already has no place to which it could make way for the prompt. */
export function beginReply({ state, actions }: ComposerModel, replyTo: ReplyTarget, prompt?: string): void {
  actions.startReply(replyTo);
  if (prompt && !state.getSnapshot().text) actions.startPrompt(prompt);
}

function lastTargetIn(messages: readonly Message[]): ReplyTarget | undefined {
  for (const message of messages.toReversed()) {
    const target = replyTargetOf(message);
    if (target) return target;
  }
  return undefined;
}
