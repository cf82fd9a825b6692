import { useRef, useState } from "react";
import { draftFieldValue } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { initialFormDraft, type KeptFormDraft, type WalletFormDraft } from "./form-draft";

/** For a host that keeps the draft while the form is away. */
export type DraftKeeping = Readonly<{
  draft?: KeptFormDraft;
  /** Gets nothing once the draft is to be forgotten. */
  onDraftChange?(draft: KeptFormDraft | undefined): void;
}>;

export type WalletFormEdits = Readonly<{
  draft: WalletFormDraft;
  /** The names of the fields that the person has typed in. */
  changedFields: ReadonlySet<string>;
  valueFor(name: string): string;
  setValue(name: string, text: string): void;
  setNickname(text: string, automaticCard: boolean): void;
  /** Forgets the values. */
  clear(): void;
}>;

export function useFormEdits(
  request: WalletFillRequest,
  { draft: kept, onDraftChange }: DraftKeeping,
): WalletFormEdits {
  const [draft, setDraft] = useState(() => initialFormDraft(request, kept));
  const [changedFields, setChangedFields] = useState<ReadonlySet<string>>(new Set());
  // A password manager fills several fields before the next render.
  const latest = useRef(draft);

  function edit(change: Partial<WalletFormDraft>) {
    latest.current = { ...latest.current, ...change };
    setDraft(latest.current);
  }

  function editAndKeep(change: Partial<WalletFormDraft>) {
    edit(change);
    const { handle, ownerId } = request;
    onDraftChange?.({ ...latest.current, handle, ownerId });
  }

  return {
    draft,
    changedFields,
    valueFor: (name) => draftFieldValue(draft.values, name),
    setValue(name, text) {
      setChangedFields((names) => new Set(names).add(name));
      editAndKeep({ values: { ...latest.current.values, [name]: text } });
    },
    setNickname: (label, automaticCard) => editAndKeep({ label, automaticCard, nicknameEdited: true }),
    clear() {
      edit({ values: {} });
      onDraftChange?.(undefined);
    },
  };
}
