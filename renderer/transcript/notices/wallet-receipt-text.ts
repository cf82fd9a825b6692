import type { WalletFill } from "@/renderer/chat/model/receipts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What was done with something of a vault. Only its owner reads how they call it. */
export function walletReceiptText({ kind, label }: WalletFill, isOwn: boolean): string {
  const named = { label: isOwn ? label : rendererCopy["wallet.item.title"] };
  switch (kind) {
    case "fill":
    case "unknown":
      return rendererCopy["chat.tool.wallet.receipt"](named);
    case "keep":
      return rendererCopy["chat.tool.wallet.receipt_kept"](named);
    case "delete":
      return rendererCopy["chat.tool.wallet.receipt_deleted"](named);
    case "reset_requested":
      return rendererCopy["chat.tool.wallet.receipt_reset_requested"](named);
    case "gmail_connect":
      return rendererCopy["chat.tool.gmail.connected"];
  }
}
