/*
 * Follows the session store from an effect and renders nothing itself; what the person sees is a
 * toast. The snapshots drive a small state machine in the effect's closure: a ready session is
 * remembered, stopping checks it for unsaved forms, and signed-out shows the toast only if a
 * session had been seen.
 */
import { useEffect } from "react";
import type { AccountSession, Sessions } from "@/renderer/account/account-session";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * Says why the sign-in page is there to whoever was signed out from elsewhere, until they are back. Drafts wait for them, but
 * a half-filled form doesn't.
 */
export function SignedOutNotice({ sessions }: Readonly<{ sessions: Sessions }>) {
  const toasts = useToast();
  useEffect(() => {
    let session: AccountSession | undefined;
    let hadUnsaved = false;
    let notice = new AbortController();
    const follow = () => {
      const snapshot = sessions.getSnapshot();
      if (snapshot.kind === "ready") {
        session = snapshot.session;
        notice.abort();
      } else if (snapshot.kind === "stopping") {
        // Read while the session is still held: the signed-out branch lets go of it before the
        // toast is built.
        hadUnsaved = session !== undefined && session.unsavedForms.count.getSnapshot() > 0;
      } else if (snapshot.kind === "signed-out" && session) {
        session = undefined;
        // The session is already forgotten here, so a later signed-out snapshot stays silent too.
        if (snapshot.forGood) return;
        notice = new AbortController();
        toasts.show({
          message: rendererCopy["account_security.error.signed_out"],
          detail: hadUnsaved ? rendererCopy["thread_settings.discard_message"] : undefined,
          stays: true,
          signal: notice.signal,
        });
      }
    };
    // Takes in the state that already holds at mount, without waiting for a change.
    follow();
    const unfollow = sessions.subscribe(follow);
    return () => {
      unfollow();
      notice.abort();
    };
  }, [sessions, toasts]);
  return null;
}
