/*
 * Joins a sign-out button to its confirmation. The tracked click calls `ask`, and the hook, given
 * the count of unsent work and `onSignOut`, supplies the props that open and run the dialog.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SignOutEffects } from "@/renderer/platform/session/session-manager";
import { SignOutDialog } from "./sign-out-dialog";
import { useSignOutConfirmation } from "./use-sign-out-confirmation";

/**
 * `disabled` reaches only the button, so a dialog that is already open isn't affected by it.
 */
type Props = Readonly<{ disabled?: boolean; onSignOut(): void; unsentWork?(): Promise<SignOutEffects> }>;

/** Always asks first. */
export function SignOutButton({ disabled = false, onSignOut, unsentWork }: Props) {
  const track = useTrackAction();
  const { ask, dialog } = useSignOutConfirmation(unsentWork, onSignOut);
  return (
    <>
      <Button size="large" variant="tertiary" disabled={disabled} onClick={track("sign_out", ask)}>
        {rendererCopy["common.action.sign_out"]}
      </Button>
      <SignOutDialog {...dialog} />
    </>
  );
}
