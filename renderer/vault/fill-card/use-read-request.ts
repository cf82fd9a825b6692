import { useEffect } from "react";
import { type ReadTerms, type Terms, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import type { TypedFormDraft } from "@/renderer/vault/form/form-draft";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { walletRequestTitle } from "@/renderer/vault/items/item-texts";
import { siteBesideTitle } from "./requested-site";

/** What the person has typed, and what it was typed for. */
export type TypedAnswer = TypedFormDraft & Readonly<{ terms?: Terms }>;

/** A request counts as read for as long as what was typed for it is kept, which outlasts the card. */
export function useReadRequest(
  request: WalletFillRequest,
  isOpen: boolean,
  unsaved: UnsavedForm<TypedAnswer>,
): ReadTerms {
  const typed = useStore(unsaved);
  const now = termsOf(request);
  const terms = useReadTerms(isOpen || typed ? (typed?.terms ?? now) : undefined);
  useEffect(() => {
    if (typed && !typed.terms) unsaved.set({ ...typed, terms: now });
  });
  return { ...terms, holds: () => terms.holds(now) };
}

/** Who gets the values, and those that are there before the person has typed any. */
function termsOf(request: WalletFillRequest): Terms {
  return [
    walletRequestTitle(request),
    siteBesideTitle(request),
    ...request.fields.map(({ prefill }) => prefill),
  ];
}
