import { useMemo } from "react";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import { draftFieldValue } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { initialFormDraft, type TypedFormDraft, type WalletFormDraft } from "./form-draft";

export type WalletFormEdits = Readonly<{
  draft: WalletFormDraft;
  /** The names of the fields that the person has typed in. */
  changedFields: ReadonlySet<string>;
  valueFor(name: string): string;
  setValue(name: string, text: string): void;
  setNickname(text: string, automaticCard: boolean): void;
  /** Forgets what was typed. */
  clear(): void;
}>;

export function useFormEdits(
  request: WalletFillRequest,
  unsaved: UnsavedForm<TypedFormDraft>,
): WalletFormEdits {
  const typed = useStore(unsaved);
  const initial = useMemo(() => initialFormDraft(request), [request]);
  const draft = { ...initial, ...typed, values: { ...initial.values, ...typed?.values } };
  // A password manager fills several fields before the next render.
  const latest = unsaved.getSnapshot;
  const edit = (change: TypedFormDraft) => unsaved.set({ ...latest(), ...change });
  return {
    draft,
    changedFields: new Set(Object.keys(typed?.values ?? {})),
    valueFor: (name) => draftFieldValue(draft.values, name),
    setValue: (name, text) => edit({ values: { ...latest()?.values, [name]: text } }),
    setNickname: (label, automaticCard) => edit({ label, automaticCard, nicknameEdited: true }),
    clear: () => unsaved.set(undefined),
  };
}
