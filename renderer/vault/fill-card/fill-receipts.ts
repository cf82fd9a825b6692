import type { WalletFill } from "@/renderer/chat/model/receipts";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { USERNAME_FIELD_NAMES } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { walletRequestTitle } from "@/renderer/vault/items/item-texts";
import { type WalletItem, walletItemField } from "@/renderer/vault/items/wallet-item";

/** What tells the assistant that its request is answered. It names fields, and holds nothing secret. */
export type FillMessage = Readonly<{ text: string; receipt: WalletFill }>;

type Saved = Readonly<{
  item: WalletItem | undefined;
  confirmationText: string;
  fieldNames: readonly string[];
  nickname: string;
  /** As the person typed it. */
  account: string | undefined;
}>;

export function buildFillReceipt(
  { handle, identity }: WalletFillRequest,
  toolCallId: string,
  { item, confirmationText, fieldNames, nickname, account }: Saved,
): FillMessage {
  const lastFour = item && walletItemField(item, "card_last4");
  return {
    text: confirmationText,
    receipt: {
      kind: "fill",
      label: nickname,
      handle: item?.handle ?? handle,
      fields: fieldNames,
      tool_call_id: toolCallId,
      account: (item && accountOf(item)) || account || identity[0]?.value || undefined,
      card_brand: (item && walletItemField(item, "card_brand")) || undefined,
      card_last4: lastFour && /^\d{4}$/.test(lastFour) ? lastFour : undefined,
    },
  };
}

export function buildResetReceipt(
  request: WalletFillRequest,
  toolCallId: string,
  account: string | undefined,
): FillMessage {
  const { handle, identity, fields } = request;
  const label = walletRequestTitle(request);
  return {
    text: stripBidiMarks(rendererCopy["chat.tool.wallet.reset_message"]({ label })),
    receipt: {
      kind: "reset_requested",
      label,
      handle,
      fields: fields.flatMap(({ name, type }) => (type === "password" ? [name] : [])),
      tool_call_id: toolCallId,
      account: account || identity[0]?.value || undefined,
    },
  };
}

function accountOf({ fields }: WalletItem): string | undefined {
  return fields.find(({ name, secured }) => !secured && USERNAME_FIELD_NAMES.includes(name))?.value;
}
