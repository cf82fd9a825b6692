import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import type { OnDemand } from "@/renderer/platform/on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import type { FillContinuation } from "./fill-card-state";
import { readFillRequest } from "./read-fill-request";

export type WalletFillCardServices = Readonly<{
  wallet: OnDemand<WalletStore>;
  /** The viewer's answer to this tool call, once the chat has it. */
  useContinuation(threadId: string, toolCallId: string): FillContinuation | undefined;
  /** Opens the vault on an item, where there is one to open. */
  useOpenItem(): ((handle: string) => void) | undefined;
  /** Resolves once the message is sure to be delivered. The composer keeps its draft. */
  send(threadId: string, text: string, receipt: WalletFill): Promise<void>;
}>;

/** The assistant lacks something of a person's vault. */
export function createWalletFillCard(services: WalletFillCardServices): ToolCardEntry {
  const load = async () => {
    // Together, so that the card comes in one piece.
    const [card] = await Promise.all([import("./wallet-fill-card"), services.wallet.load()]);
    return card;
  };
  return {
    toolNames: ["request_wallet_fill"],
    showsContent: ({ phase, result }) =>
      phase === "succeeded" && readFillRequest(result?.content) !== undefined,
    Card: cardOnDemand(load, "WalletFillCard", services),
  };
}
