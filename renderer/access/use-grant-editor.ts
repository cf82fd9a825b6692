import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import { type AccessGrant, sameGrant } from "./access-grant";
import type { SaveGrantResult } from "./save-access-grant";
import { useUnseenFailure } from "./use-unseen-failure";

const log = createLogger("access");

export type GrantEditor = Readonly<{
  /** The grant that is being saved, else the caller's. */
  shown: AccessGrant | undefined;
  isSaving: boolean;
  failed: boolean;
  /** Saves at once. While a save runs, another edit is dropped. */
  edit(desired: AccessGrant): void;
  clearFailure(): void;
}>;

/** `title` is the panel's. */
export function useGrantEditor(
  access: AccessGrant | undefined,
  save: (current: AccessGrant, desired: AccessGrant) => Promise<SaveGrantResult>,
  open: boolean,
  title: string,
): GrantEditor {
  const [lastAccess, setLastAccess] = useState(access);
  const [wasOpen, setWasOpen] = useState(open);
  const [held, setHeld] = useState<Readonly<{ grant: AccessGrant; isSaving: boolean }>>();
  const [failed, setFailed] = useState(false);
  const isSaving = held?.isSaving === true;
  const tellUnseen = useUnseenFailure(open);

  if (access !== lastAccess) {
    setLastAccess(access);
    if (!isSaving) setHeld(undefined);
  }
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setFailed(false);
  }

  async function saveEdit(current: AccessGrant, desired: AccessGrant): Promise<void> {
    setHeld({ grant: desired, isSaving: true });
    setFailed(false);
    let result: SaveGrantResult = { kind: "failed" };
    try {
      result = await save(current, desired);
    } catch (error) {
      if (isAbortError(error)) return;
      log.warning("Could not save what the assistant may use", { error });
    }
    setFailed(result.kind === "failed");
    if (result.kind === "failed") tellUnseen(title);
    // The caller passes the answer on a moment later. Until then the old grant would flash up.
    setHeld(result.access && { grant: result.access, isSaving: false });
  }

  const shown = held?.grant ?? access;
  return {
    shown,
    isSaving,
    failed,
    edit(desired) {
      if (shown && !isSaving && !sameGrant(shown, desired)) void saveEdit(shown, desired);
    },
    clearFailure: () => setFailed(false),
  };
}
