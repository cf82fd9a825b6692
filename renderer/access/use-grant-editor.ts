import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type AccessGrant, sameGrant } from "./access-grant";
import type { SaveGrantResult } from "./save-access-grant";

const log = createLogger("access");

/** One change, to whatever the grant is by the time that it is saved. */
export type GrantEdit = (grant: AccessGrant) => AccessGrant;

export type GrantEditor = Readonly<{
  /** The grant that is being saved, else the caller's. */
  shown: AccessGrant | undefined;
  isSaving: boolean;
  failed: boolean;
  /** Saves at once. While a save runs, further edits wait for its end, and then go together. */
  edit(change: GrantEdit): void;
  /** Once more what the last save was to do. */
  retry(): void;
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
  const waiting = useRef<GrantEdit[]>([]);
  /** All of them in their order, since a later one may have taken an earlier one back. */
  const tried = useRef<GrantEdit[]>([]);
  const isRunning = useRef(false);
  const tellUnseen = useUnseenFailure(open);

  if (access !== lastAccess) {
    setLastAccess(access);
    if (!isSaving) setHeld(undefined);
  }
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setFailed(false);
  }

  async function saveWaiting(current: AccessGrant): Promise<void> {
    let known: AccessGrant | undefined = current;
    let hasFailed = false;
    setFailed(false);
    while (known && waiting.current.length > 0) {
      const desired = applyAll(waiting.current.splice(0), known);
      if (sameGrant(known, desired)) continue;
      setHeld({ grant: desired, isSaving: true });
      let result: SaveGrantResult = { kind: "failed" };
      try {
        result = await save(known, desired);
      } catch (error) {
        if (isAbortError(error)) return;
        log.warning("Could not save what the assistant may use", { error });
      }
      hasFailed ||= result.kind === "failed";
      known = result.access;
    }
    waiting.current = [];
    isRunning.current = false;
    setFailed(hasFailed);
    if (hasFailed) tellUnseen({ message: title, detail: rendererCopy["threads.home.update_failed.title"] });
    // The caller passes the answer on a moment later. Until then the old grant would flash up.
    setHeld(known && { grant: known, isSaving: false });
  }

  const shown = held?.grant ?? access;

  function edit(change: GrantEdit): void {
    const desired = shown && change(shown);
    if (!desired || sameGrant(shown, desired)) return;
    waiting.current.push(change);
    if (!isRunning.current) tried.current = [];
    tried.current.push(change);
    setHeld({ grant: desired, isSaving: true });
    if (isRunning.current) return;
    isRunning.current = true;
    void saveWaiting(shown);
  }

  return {
    shown,
    isSaving,
    failed,
    edit,
    retry() {
      const changes = tried.current;
      // Another device may have done it by now.
      setFailed(false);
      edit((grant) => applyAll(changes, grant));
    },
  };
}

function applyAll(changes: readonly GrantEdit[], grant: AccessGrant): AccessGrant {
  return changes.reduce((changed, change) => change(changed), grant);
}
