import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import type { Unsending } from "@/renderer/pages/conversation/unsending";
import { type ChainActions, replyTargetOfQuote } from "@/renderer/pages/conversation/use-transcript-actions";
import { editableMessage } from "@/renderer/transcript/rows/editable-message";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import type { useChainComposer } from "./use-chain-composer";
import type { useReplyChain } from "./use-reply-chain";

type Needs = Readonly<{
  chain: Pick<ReturnType<typeof useReplyChain>, "messages" | "readUnlessHeard">;
  composer: ComposerModel;
  beginReply: ReturnType<typeof useChainComposer>["beginReply"];
  unsending: Unsending;
  askToDelete(messageId: string): void;
  returnToEnd(): void;
}>;

/** The screen's actions, with those that write led to the chain's own composer. */
export function chainTranscriptActions(
  { sendActionsFor, discardSend, ...actions }: ChainActions,
  { chain, composer, beginReply, unsending: { takeBack, callOff }, askToDelete, returnToEnd }: Needs,
): TranscriptActions {
  const { onReact, onDelete, toolCards } = actions;
  const sendActions = sendActionsFor(composer);
  const { canSend, reply, send } = toolCards.context;
  const find = (messageId: string) => chain.messages.find(({ id }) => id === messageId);

  function startReply(messageId: string): void {
    const message = find(messageId);
    const target = message && replyTargetOf(message);
    if (target) composer.actions.startReply(target);
  }

  function startEdit(messageId: string): void {
    const message = find(messageId);
    const edited = message && editableMessage(message);
    if (edited) composer.actions.startEdit(edited);
  }

  return {
    ...actions,
    onReact: onReact
      ? (messageId, reaction) =>
          onReact(messageId, reaction).then(() => chain.readUnlessHeard(messageId), showsInSnapshot)
      : undefined,
    onReply: canSend ? startReply : undefined,
    onEdit: canSend ? startEdit : undefined,
    onDelete: onDelete && askToDelete,
    sendActions: {
      ...sendActions,
      cancel: canSend ? (clientId) => callOff(clientId).catch(showsInSnapshot) : sendActions.cancel,
      takeBack: canSend ? (clientId) => takeBack(clientId, discardSend) : undefined,
    },
    toolCards: {
      ...toolCards,
      context: {
        ...toolCards.context,
        send(...answer) {
          returnToEnd();
          return send(...answer);
        },
        reply: reply && ((quote, prompt) => beginReply(replyTargetOfQuote(quote), prompt)),
      },
    },
  };
}
