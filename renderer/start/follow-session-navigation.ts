import type { Sessions } from "@/renderer/account/account-session";
import { isWindowOnlyPath } from "@/renderer/pages/routes/is-window-only-path";
import type { AppRouter } from "./router";

/** Runs every guard again when the session changes, and leaves the place of an account that is ending. */
export function followSessionNavigation(sessions: Sessions, router: AppRouter): void {
  sessions.subscribe(() => {
    const snapshot = sessions.getSnapshot();
    router.clearCache();
    if (snapshot.kind === "stopping" && !isWindowOnlyPath(router.state.location.pathname)) {
      const to = snapshot.reason === "sign-out" ? "/sign-in" : "/";
      // What the page holds unsaved ends with the account.
      router.navigate({ to, search: {}, replace: true, ignoreBlocker: true });
    }
    router.invalidate();
  });
}
