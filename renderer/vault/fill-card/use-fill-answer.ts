import { useState } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletFormOutcome } from "@/renderer/vault/form/use-wallet-save";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import type { WalletAction } from "@/renderer/vault/kit/use-wallet-action";
import type { FillContinuation, SavedFill } from "./fill-card-state";
import { buildFillReceipt, buildResetReceipt, type FillMessage } from "./fill-receipts";

type Needs = Readonly<{
  request: WalletFillRequest;
  toolCallId: string;
  continuation: FillContinuation | undefined;
  action: WalletAction;
  /** Others get the message, too. */
  isShared: boolean;
  send(message: FillMessage): Promise<void>;
}>;

export type FillAnswer = Pick<Required<WalletFormOutcome>, "onSaved" | "onReset"> &
  Readonly<{
    saved: SavedFill | undefined;
    /** The wish for a new password is being sent. */
    isResetting: boolean;
    /** Tells the assistant of it again. */
    retry(): void;
  }>;

/**
 * Tells the assistant what the person has done about its request. It waits for that message, which therefore also goes
 * out when the card has left meanwhile.
 */
export function useFillAnswer(needs: Needs): FillAnswer {
  const { request, toolCallId, continuation, action, isShared, send } = needs;
  const [saved, setSaved] = useState<SavedFill>();
  const [isResetting, setResetting] = useState(false);

  function deliver(task: () => Promise<void>) {
    void action.run(task, () => rendererCopy["chat.tool.wallet.confirmation_not_sent"]);
  }

  return {
    saved,
    isResetting,
    onSaved(item, confirmationText, fieldNames, nickname, account) {
      const answer = { item, confirmationText, fieldNames, nickname, account };
      const message = buildFillReceipt(request, toolCallId, isShared, answer);
      setSaved({ ...message, item });
      deliver(() => send(message));
    },
    async onReset(account) {
      const message = buildResetReceipt(request, toolCallId, isShared, account);
      setResetting(true);
      await send(message).finally(() => setResetting(false));
      setSaved(message);
    },
    retry() {
      const task = continuation?.retry ?? (saved && (() => send(saved)));
      if (task) deliver(task);
    },
  };
}
