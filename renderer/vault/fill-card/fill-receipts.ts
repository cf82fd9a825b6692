import type { WalletFill } from "@/renderer/chat/model/receipts";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { nameAssistant } from "@/renderer/transcript/mentions/name-assistant";
import { USERNAME_FIELD_NAMES } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost, walletRequestTitle } from "@/renderer/vault/items/item-texts";
import { type WalletItem, walletItemField } from "@/renderer/vault/items/wallet-item";
import { FILL_KIND_ENTRIES, fillRequestKind } from "./fill-kinds";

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

/** What the service takes. */
const LONGEST_LABEL = 120;

export function buildFillReceipt(
  request: WalletFillRequest,
  toolCallId: string,
  isShared: boolean,
  { item, confirmationText, fieldNames, nickname, account }: Saved,
): FillMessage {
  const lastFour = item && walletItemField(item, "card_last4");
  const whole = {
    kind: "fill",
    label: nickname,
    handle: item?.handle ?? request.handle,
    fields: fieldNames,
    tool_call_id: toolCallId,
    account: (item && accountOf(item)) || account || request.identity[0]?.value || undefined,
    card_brand: (item && walletItemField(item, "card_brand")) || undefined,
    card_last4: lastFour && /^\d{4}$/.test(lastFour) ? lastFour : undefined,
  } as const;
  // The service's words name the item, and chat lists and notifications show them.
  const ownWords = stripBidiMarks(FILL_KIND_ENTRIES[fillRequestKind(request)].savedHeading);
  return { text: isShared ? ownWords : confirmationText, receipt: receiptFor(request, isShared, whole) };
}

export function buildResetReceipt(
  request: WalletFillRequest,
  toolCallId: string,
  isShared: boolean,
  account: string | undefined,
): FillMessage {
  const { handle, identity, fields, site } = request;
  const whole = {
    kind: "reset_requested",
    label: walletRequestTitle(request),
    handle,
    fields: fields.flatMap(({ name, type }) => (type === "password" ? [name] : [])),
    tool_call_id: toolCallId,
    account: account || identity[0]?.value || undefined,
  } as const;
  const receipt = receiptFor(request, isShared, whole);
  const label = siteHost(site) ?? receipt.label;
  const wish = stripBidiMarks(rendererCopy["chat.tool.wallet.reset_message"]({ label }));
  return { text: isShared ? nameAssistant(wish) : wish, receipt };
}

/** In a shared chat everybody gets it, and only its owner is to know how they call an item, and whose login or which card it is. */
function receiptFor(request: WalletFillRequest, isShared: boolean, whole: WalletFill): WalletFill {
  const { kind, handle, fields, tool_call_id } = whole;
  const receipt = isShared
    ? { kind, handle, fields, tool_call_id, label: walletRequestTitle(request, false) }
    : whole;
  // The end of a long address tells whose it is.
  return { ...receipt, label: receipt.label.slice(-LONGEST_LABEL) };
}

function accountOf({ fields }: WalletItem): string | undefined {
  return fields.find(({ name, secured }) => !secured && USERNAME_FIELD_NAMES.includes(name))?.value;
}
