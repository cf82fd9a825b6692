/*
 * Joins the sign-out confirmation to the session's actions. One callback does the signing out,
 * called directly when the count finds no losses and otherwise when the dialog is confirmed.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import type { SignOutDialogProps } from "./sign-out-dialog";
import { useSignOutConfirmation } from "./use-sign-out-confirmation";

export type SignOutRequest = Readonly<{ request(): void; dialog: SignOutDialogProps }>;

/** Signs out at once, unless that could delete something. */
export function useSignOutRequest(actions: Pick<SessionActions, "signOut" | "unsentWork">): SignOutRequest {
  const track = useTrackAction();
  // Deleting is allowed on both paths, as the callback runs only after an empty count or a
  // confirmation.
  const signOut = () => void actions.signOut({ deleteUnsentWork: true });
  const { askIfUnsent, dialog } = useSignOutConfirmation(actions.unsentWork, signOut);
  return { request: track("sign_out", () => void askIfUnsent(signOut)), dialog };
}
