import type { WalletFill } from "@/renderer/chat/model/receipts";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { fieldNameLabel } from "@/renderer/platform/localization/field-name";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { paymentCardLabel } from "./payment-card-label";
import styles from "./wallet-receipt-note.module.css";

type Props = Readonly<{
  receipt: WalletFill;
  sender: Sender;
  onOpen?: TranscriptActions["onOpenWalletItem"];
}>;

/** What the person allowed, kept or deleted in their vault. */
export function WalletReceiptNote({ receipt, sender, onOpen }: Props) {
  const { handle } = receipt;
  const open = sender === "own" && handle && onOpen ? () => onOpen(handle) : undefined;
  const detail = detailOf(receipt);
  return (
    <PillButton disabled={!open} onClick={open} leading={<span aria-hidden>🔑</span>} className={styles.note}>
      <span dir="auto">{textOf(receipt)}</span>
      {detail && (
        <span dir="auto" className={styles.detail}>
          {detail}
        </span>
      )}
    </PillButton>
  );
}

function textOf({ kind, label }: WalletFill): string {
  switch (kind) {
    case "fill":
    case "unknown":
      return rendererCopy["chat.tool.wallet.receipt"]({ label });
    case "keep":
      return rendererCopy["chat.tool.wallet.receipt_kept"]({ label });
    case "delete":
      return rendererCopy["chat.tool.wallet.receipt_deleted"]({ label });
    case "reset_requested":
      return rendererCopy["chat.tool.wallet.receipt_reset_requested"]({ label });
    case "gmail_connect":
      return rendererCopy["chat.tool.gmail.connected"];
  }
}

function detailOf({ card_brand, card_last4, account, fields }: WalletFill): string {
  const card = paymentCardLabel(card_brand, card_last4);
  return card ?? [account, fields.map(fieldNameLabel).join(", ")].filter(Boolean).join(" · ");
}
