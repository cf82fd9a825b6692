/*
 * Sends the person's answer to a wallet request into the chat that asked, and finds that answer
 * again so that the card can go on from it. Both directions go through the thread's conversation
 * and are matched by tool call id.
 */
import { use } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { useAnswer } from "@/renderer/transcript/tools/use-answer";
import type { WalletFillCardServices } from "@/renderer/vault/fill-card/wallet-fill-cards";
import type { CardHost } from "./build-workspace-pane-services";

/** Takes the person's answers to the assistant's requests to the chat in which it asked. */
export function walletFillOf({ session }: CardHost): WalletFillCardServices {
  const conversationOf = (threadId: string) => session.chat.conversation(threadId);
  return {
    wallet: session.wallet,
    // `EMPTY_DRAFT` fills the remaining fields, so only the text and the receipt go out.
    send: (threadId, text, walletFill) =>
      conversationOf(threadId).send({ ...EMPTY_DRAFT, text, walletFill }, { keepsDraft: true }),
    useOpenItem: () => use(WindowDialogsContext)?.openWalletItem,
    useContinuation(threadId, toolCallId) {
      const conversation = conversationOf(threadId);
      // Other kinds, such as "delete", are receipts as well but do not answer this request.
      const answer = useAnswer(
        conversation,
        session.account.profileId,
        ({ walletFill }) =>
          walletFill?.tool_call_id === toolCallId && ["fill", "reset_requested"].includes(walletFill.kind),
      );
      const receipt = answer?.walletFill;
      if (!receipt) return undefined;
      // Only a send has a `deliveryState`. One that is "failed" or "uncertain" can be retried; one
      // still "sending" cannot, nor can a message that has arrived.
      const isStuck = "deliveryState" in answer && answer.deliveryState !== "sending";
      return { receipt, retry: isStuck ? () => conversation.retry(answer.clientId) : undefined };
    },
  };
}
