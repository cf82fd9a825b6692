/*
 * Sorts a wallet fill request into one of four kinds and holds, for each kind, its heading, its
 * button label, a default category and whether artwork is shown. The kind is decided from the
 * types of the requested fields first and from the category second. The icon's category goes the
 * other way: the request's own comes first, and the kind's default only fills the gap.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CARD_FIELD_TYPES, PASSWORD_FIELD_TYPES } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import type { WalletCategory } from "@/renderer/vault/items/wallet-item";

export type FillKind = "paymentCard" | "password" | "personalDetails" | "other";

export type FillKindEntry = Readonly<{
  savedHeading: string;
  addLabel: string;
  /** Of a request that names none. */
  category?: WalletCategory;
  /** Shows the payment card itself. */
  hasArtwork: boolean;
}>;

const DETAILS: FillKindEntry = {
  savedHeading: rendererCopy["vault.details_saved"],
  addLabel: rendererCopy["vault.add_details_short"],
  hasArtwork: false,
};

export const FILL_KIND_ENTRIES: Readonly<Record<FillKind, FillKindEntry>> = {
  paymentCard: {
    savedHeading: rendererCopy["vault.card_saved"],
    addLabel: rendererCopy["chat.tool.wallet.add_card"],
    category: "payment_card",
    hasArtwork: true,
  },
  password: {
    savedHeading: rendererCopy["vault.login_saved"],
    addLabel: rendererCopy["vault.add_login_short"],
    category: "login",
    hasArtwork: false,
  },
  personalDetails: DETAILS,
  other: DETAILS,
};

export function fillRequestKind({ category, fields }: WalletFillRequest): FillKind {
  const asksFor = (types: readonly string[]) => fields.some(({ type }) => types.includes(type));
  // Card fields win over any category: a request with category "login" that also asks for a card
  // field is a "paymentCard".
  if (asksFor(CARD_FIELD_TYPES)) return "paymentCard";
  // A password field counts only without a category or with "login". With category "address" the
  // same field is passed over, and the request ends as "personalDetails".
  if ((!category || category === "login") && asksFor(PASSWORD_FIELD_TYPES)) return "password";
  const isPersonal = category === "address" || category === "phone" || category === "email";
  return isPersonal ? "personalDetails" : "other";
}

/** Whose icon stands for the request. */
export function glyphCategory(request: WalletFillRequest): WalletCategory | undefined {
  // Stays undefined for a request of kind "other" that names no category, since that entry has
  // none to lend.
  return request.category ?? FILL_KIND_ENTRIES[fillRequestKind(request)].category;
}
