import { useRef, useState } from "react";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import {
  useDialogBusyHold,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";

/** Resolves once the settings have the change, and rejects when it wasn't saved. */
export type SaveAppearance = (change: Partial<ThreadAppearance>) => Promise<void>;

/**
 * Shows what the person chose at once, over what others choose, and saves it, one save at a time. What they choose
 * meanwhile is saved after that, and only the last of it.
 */
export function useAppearanceEdit({ appearance, canEditAppearance }: ThreadSettings, save: SaveAppearance) {
  const [unsaved, setUnsaved] = useState<Partial<ThreadAppearance>>({});
  const [hasFailed, setFailed] = useState(false);
  const latest = useRef(unsaved);
  const isSaving = useRef(false);
  const holdBusy = useDialogBusyHold();
  useHoldDialogUnsaved(hasFailed);

  function keep(change: Partial<ThreadAppearance>) {
    latest.current = change;
    setUnsaved(change);
  }

  function choose(change: Partial<ThreadAppearance>) {
    if (!canEditAppearance) return;
    keep({ ...latest.current, ...change });
    if (!isSaving.current) void saveLatest();
  }

  async function saveLatest() {
    const release = holdBusy();
    isSaving.current = true;
    setFailed(false);
    let change: Partial<ThreadAppearance>;
    let isRefused: boolean;
    do {
      change = latest.current;
      isRefused = await save(change).then(
        () => false,
        () => true,
      );
    } while (change !== latest.current);
    setFailed(isRefused);
    if (!isRefused) keep({});
    isSaving.current = false;
    release();
  }

  return { shown: { ...appearance, ...unsaved }, choose, hasFailed, isLocked: !canEditAppearance };
}
