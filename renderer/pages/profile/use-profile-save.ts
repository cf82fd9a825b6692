/*
 * Runs one save at a time and exposes its state to an editor: whether it is running, and the text
 * of the last failure. The controller in the ref marks a running save, and unmounting aborts it.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { classifyUsernameError, type ProfileStore } from "@/renderer/platform/account/profile-store";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { USERNAME_REFUSALS } from "./username-availability";

const log = createLogger("profile");

export type SaveProfile = ProfileStore["saveProfile"];

/** Saves one field of the profile, and keeps the editor open until that is done. */
export function useProfileSave(save: SaveProfile, onDone: () => void) {
  const [saving, setSaving] = useState(false);
  const [error, setError] = useState<string>();
  const running = useRef<AbortController>(undefined);
  useHoldDialogBusy(saving);
  useEffect(() => () => running.current?.abort(), []);

  async function run(changes: Parameters<SaveProfile>[0]): Promise<void> {
    // The ref changes at once, while the saving state changes with the next render, so a second
    // press before that is dropped here.
    if (running.current) return;
    running.current = new AbortController();
    const { signal } = running.current;
    setSaving(true);
    setError(undefined);
    try {
      await save(changes, signal);
      onDone();
    } catch (failure) {
      // An aborted save is no failure to log or show, though the finally block still runs.
      if (signal.aborted) return;
      log.error("Could not save the profile", { error: failure });
      const refusal = classifyUsernameError(failure);
      setError(refusal ? USERNAME_REFUSALS[refusal] : rendererCopy["common.error.generic.desc"]);
    } finally {
      running.current = undefined;
      setSaving(false);
    }
  }

  return { saving, error, setError, run };
}
