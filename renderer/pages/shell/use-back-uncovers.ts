import { useRouter } from "@tanstack/react-router";
import { useEffect } from "react";
import {
  isPageCovered,
  stayCovered,
  subscribePageCovers,
  uncoverPage,
} from "@/renderer/design/foundation/overlays/page-covers";
import { isInBrowser } from "@/renderer/platform/in-browser";

/** A browser's own Back closes the dialog that lies on top, instead of changing the page behind it. */
export function useBackUncovers(): void {
  const { history } = useRouter();
  useEffect(() => {
    if (!isInBrowser()) return;
    let unblock: (() => void) | undefined;
    const block = () =>
      history.block({
        enableBeforeUnload: false,
        blockerFn({ action }) {
          if (action === "PUSH" || action === "REPLACE") return false;
          uncoverPage(() => {});
          // What lies under it stays.
          stayCovered();
          return true;
        },
      });
    const follow = () => {
      if (isPageCovered()) unblock ??= block();
      else {
        unblock?.();
        unblock = undefined;
      }
    };
    follow();
    const stopFollowing = subscribePageCovers(follow);
    return () => {
      stopFollowing();
      unblock?.();
    };
  }, [history]);
}
