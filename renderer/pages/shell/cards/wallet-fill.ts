import { use, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { WalletFillCardServices } from "@/renderer/vault/fill-card/wallet-fill-cards";
import type { CardHost } from "./build-workspace-pane-services";

/** Takes the person's answers to the assistant's requests to the chat in which it asked. */
export function walletFillOf({ session }: CardHost): WalletFillCardServices {
  const conversationOf = (threadId: string) => session.chat.conversation(threadId);
  return {
    wallet: session.wallet,
    send: (threadId, text, walletFill) =>
      conversationOf(threadId).send({ ...EMPTY_DRAFT, text, walletFill }, { keepsDraft: true }),
    useOpenItem: () => use(WindowDialogsContext)?.openWalletItem,
    useContinuation(threadId, toolCallId) {
      const answer = useAnswer(session, threadId, toolCallId);
      const receipt = answer?.walletFill;
      if (!receipt) return undefined;
      const isStuck = "deliveryState" in answer && answer.deliveryState !== "sending";
      return { receipt, retry: isStuck ? () => conversationOf(threadId).retry(answer.clientId) : undefined };
    },
  };
}

/** The send or the message that answers a tool call, a send first. */
function useAnswer({ chat, account }: AccountSession, threadId: string, toolCallId: string) {
  const conversation = useMemo(() => chat.conversation(threadId), [chat, threadId]);
  const isAnswer = ({ walletFill }: Readonly<{ walletFill?: WalletFill }>) =>
    walletFill?.tool_call_id === toolCallId && ["fill", "reset_requested"].includes(walletFill.kind);
  return useStorePart(
    conversation,
    ({ sends, messages }) =>
      sends.find(isAnswer) ??
      messages.find((message) => {
        const { role, userId = account.profileId } = message;
        return role === "user" && userId === account.profileId && isAnswer(message);
      }),
  );
}
