import type { WalletFill } from "@/renderer/chat/model/receipts";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { fieldNameLabel } from "@/renderer/platform/localization/field-name";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { paymentCardLabel } from "./payment-card-label";
import styles from "./wallet-receipt-note.module.css";
import { walletReceiptText } from "./wallet-receipt-text";

type Props = Readonly<{
  receipt: WalletFill;
  sender: Sender;
  onOpen?: TranscriptActions["onOpenWalletItem"];
}>;

/** What the person allowed, kept or deleted in their vault. */
export function WalletReceiptNote({ receipt, sender, onOpen }: Props) {
  const { handle } = receipt;
  const isOwn = sender === "own";
  const open = isOwn && handle && onOpen ? () => onOpen(handle) : undefined;
  const detail = isOwn && detailOf(receipt);
  return (
    <PillButton disabled={!open} onClick={open} leading={<span aria-hidden>🔑</span>} className={styles.note}>
      <span dir="auto">{walletReceiptText(receipt, isOwn)}</span>
      {detail && (
        <span dir="auto" className={styles.detail}>
          {detail}
        </span>
      )}
    </PillButton>
  );
}

function detailOf({ card_brand, card_last4, account, fields }: WalletFill): string {
  const card = paymentCardLabel(card_brand, card_last4);
  return card ?? [account, fields.map(fieldNameLabel).join(", ")].filter(Boolean).join(" · ");
}
