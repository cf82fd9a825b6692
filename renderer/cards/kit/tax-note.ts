import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What a price says of taxes, which may be nothing. */
export function taxNote(taxesIncluded: boolean | undefined): string {
  if (taxesIncluded === undefined) return rendererCopy["chat.tool.reservations.taxes_unknown"];
  return rendererCopy[
    taxesIncluded ? "chat.tool.reservations.taxes_included" : "chat.tool.reservations.taxes_excluded"
  ];
}
