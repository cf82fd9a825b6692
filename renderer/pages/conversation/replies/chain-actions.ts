import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import type { Unsending } from "@/renderer/pages/conversation/unsending";
import { type ChainActions, replyTargetOfQuote } from "@/renderer/pages/conversation/use-transcript-actions";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { beginReply } from "./use-chain-composer";
import type { useReplyChain } from "./use-reply-chain";

/** The screen's actions, with those that write led to the chain's own composer. */
export function chainTranscriptActions(
  actions: ChainActions,
  conversation: Pick<Conversation, "getSnapshot">,
  { messages, read }: ReturnType<typeof useReplyChain>,
  composer: ComposerModel,
  { takeBack, callOff }: Unsending,
): TranscriptActions {
  const { onReact, sendActions, toolCards } = actions;
  const { canSend, reply } = toolCards.context;

  function react(messageId: string, reaction: string | undefined): void {
    const isLoaded = conversation.getSnapshot().messages.some(({ id }) => id === messageId);
    // The conversation hears nothing of a message that it hasn't loaded.
    onReact?.(messageId, reaction).then(isLoaded ? undefined : read, showsInSnapshot);
  }

  function startReply(messageId: string): void {
    const message = messages.find(({ id }) => id === messageId);
    const target = message && replyTargetOf(message);
    if (target) composer.actions.startReply(target);
  }

  return {
    ...actions,
    onReact: onReact && react,
    onReply: canSend ? startReply : undefined,
    sendActions: {
      ...sendActions,
      cancel: canSend ? (clientId) => callOff(clientId).catch(showsInSnapshot) : sendActions.cancel,
      takeBack: canSend ? (clientId) => takeBack(clientId, sendActions.discard) : undefined,
    },
    toolCards: {
      ...toolCards,
      context: {
        ...toolCards.context,
        reply: reply && ((quote, prompt) => beginReply(composer, replyTargetOfQuote(quote), prompt)),
      },
    },
  };
}
