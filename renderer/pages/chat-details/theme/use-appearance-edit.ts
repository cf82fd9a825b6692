import { useRef, useState } from "react";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import type { AppearanceOutcome } from "@/renderer/chat/threads/thread-edits";
import {
  useDialogBusyHold,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";

export type SaveAppearance = (
  settings: ThreadSettings,
  appearance: ThreadAppearance,
) => Promise<AppearanceOutcome>;

/**
 * Shows what the person chose at once and saves it, one save at a time. What they choose meanwhile is saved after that,
 * and only the last of it.
 */
export function useAppearanceEdit(settings: ThreadSettings, save: SaveAppearance) {
  const [shown, setShown] = useState(settings.appearance);
  const [hasFailed, setFailed] = useState(false);
  const [mayEdit, setMayEdit] = useState(settings.canEditAppearance);
  // Each save builds on the revision that the one before it has left.
  const latest = useRef(settings);
  const pending = useRef<ThreadAppearance>(undefined);
  const isSaving = useRef(false);
  const holdBusy = useDialogBusyHold();
  useHoldDialogUnsaved(hasFailed);
  const isLocked = !settings.canEditAppearance || !mayEdit;

  function choose(appearance: ThreadAppearance) {
    if (isLocked) return;
    setShown(appearance);
    pending.current = appearance;
    if (!isSaving.current) void savePending();
  }

  async function savePending() {
    const release = holdBusy();
    isSaving.current = true;
    setFailed(false);
    while (pending.current) {
      const appearance = pending.current;
      pending.current = undefined;
      setFailed(await isRefused(appearance));
      if (!latest.current.canEditAppearance) pending.current = undefined;
    }
    isSaving.current = false;
    release();
  }

  async function isRefused(appearance: ThreadAppearance): Promise<boolean> {
    try {
      const outcome = await save(latest.current, appearance);
      latest.current = outcome.settings ?? latest.current;
      setMayEdit(latest.current.canEditAppearance);
      return outcome.kind === "failed";
    } catch {
      return true;
    }
  }

  return { shown, choose, hasFailed, isLocked };
}
