import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { Message, ReplyTarget } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import { useStorePart } from "@/renderer/platform/state/use-store";

/** By the chain's root. What was being written when a panel closed is there when it opens again. */
const draftsOf = new WeakMap<AccountSession, Map<string, Draft>>();

/** Writes into a chain. A message that answers nothing in particular answers its last one. */
export function useChainComposer(
  session: AccountSession,
  { send, ...inputs }: ConversationComposer["besideComposing"],
  rootId: string,
  messages: readonly Message[],
  replyTo: ReplyTarget | undefined,
): ComposerModel {
  const drafts = draftsOf.get(session) ?? new Map<string, Draft>();
  draftsOf.set(session, drafts);
  const draft = drafts.get(rootId) ?? EMPTY_DRAFT;
  const lastTarget = lastTargetIn(messages);

  const composer = useMessageComposer({
    ...inputs,
    draft,
    takesSends: inputs.takesSends && lastTarget !== undefined,
    onDraftChange: (changed) => void drafts.set(rootId, changed),
    async onSend(sent) {
      await send({ ...sent, replyTo: sent.replyTo ?? lastTarget });
      // By now the panel may be closed, and its composer publishes nothing more.
      drafts.set(rootId, draftAfterSend(drafts.get(rootId) ?? EMPTY_DRAFT, sent));
    },
  });
  useEffect(() => {
    if (replyTo) composer.actions.startReply(replyTo);
  }, [composer, replyTo]);

  const answeredId = useStorePart(composer.state, (state) => state.replyTo?.messageId);
  const isGone = messages.some(({ id, deletedAt }) => id === answeredId && deletedAt);
  useEffect(() => {
    if (answeredId && isGone) composer.actions.forgetReply(answeredId);
  }, [composer, answeredId, isGone]);
  return composer;
}

function lastTargetIn(messages: readonly Message[]): ReplyTarget | undefined {
  for (const message of messages.toReversed()) {
    const target = replyTargetOf(message);
    if (target) return target;
  }
  return undefined;
}
