// What the cards of flights and hotels both say.
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const partyFormat = memoizeByLocale((locale) => new Intl.ListFormat(locale, { type: "unit" }));

/** Who travels, such as “2 adults, 1 child”, from how many there are and how that is said. */
export function partyLabel(
  groups: readonly (readonly [count: number, say: (values: { count: number }) => string])[],
): string {
  return partyFormat().format(groups.flatMap(([count, say]) => (count > 0 ? say({ count }) : [])));
}

/** What a price says of taxes, which may be nothing. */
export function taxNote(taxesIncluded: boolean | undefined): string {
  if (taxesIncluded === undefined) return rendererCopy["chat.tool.reservations.taxes_unknown"];
  return rendererCopy[
    taxesIncluded ? "chat.tool.reservations.taxes_included" : "chat.tool.reservations.taxes_excluded"
  ];
}

export function bookingStatusLabel(status: string): string {
  if (status === "confirmed") return rendererCopy["chat.tool.reservations.confirmed"];
  if (status === "cancelled") return rendererCopy["chat.tool.reservations.cancelled"];
  return rendererCopy["chat.tool.reservations.unconfirmed"];
}
