/*
 * Runs the save of an editor and turns its state into what a form shows: a busy flag, an error
 * text and a way to forget it. While a save is pending the dialog is held busy; success calls
 * onDone, and failure leaves the editor open with its draft.
 */
import { createLogger } from "@/packages/log/logger";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { classifyUsernameError, type ProfileStore } from "@/renderer/platform/account/profile-store";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { USERNAME_REFUSALS } from "./username-availability";

const log = createLogger("profile");

export type SaveProfile = ProfileStore["saveProfile"];

/** Saves one field of the profile, and keeps the editor open until that is done. */
export function useProfileSave(save: SaveProfile, onDone: () => void) {
  const lifetime = useLifetimeController();
  const saving = useSingleMutation({
    // The signal is read when the save starts, not when the component renders.
    run: (changes: Parameters<SaveProfile>[0]) => save(changes, lifetime.current.signal),
  });
  useHoldDialogBusy(saving.isPending);
  return {
    saving: saving.isPending,
    error: saving.error ? textOf(saving.error) : undefined,
    // Called on each keystroke, so it resets only after a failure and leaves other states alone.
    forgetError() {
      if (saving.isError) saving.reset();
    },
    run: (changes: Parameters<SaveProfile>[0]) =>
      saving.mutate(changes, {
        onSuccess: onDone,
        onError: (error) => log.error("Could not save the profile", { error }),
      }),
  };
}

/**
 * A refused username gets the same words as in the check before saving; other errors get the
 * general text.
 */
function textOf(error: Error): string {
  const refusal = classifyUsernameError(error);
  return refusal ? USERNAME_REFUSALS[refusal] : rendererCopy["common.error.generic.desc"];
}
