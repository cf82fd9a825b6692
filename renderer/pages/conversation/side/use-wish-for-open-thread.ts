import { useRouter } from "@tanstack/react-router";
import { useEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { ThreadSearch } from "@/renderer/pages/conversation/thread-route";

/**
 * Hears whoever asks for the thread that is open already, be it by its row, the command menu, a toast, a notification or a
 * link. The router loads its address again for each.
 */
export function useWishForOpenThread(threadId: string, onWish: (isForMessage: boolean) => void): void {
  const router = useRouter();
  const stableOnWish = useStableCallback(onWish);
  useEffect(() => {
    let { state } = router.history.location;
    return router.subscribe("onBeforeNavigate", ({ toLocation }) => {
      const before = state;
      state = toLocation.state;
      const isAskedAgain = state.__TSR_key === before.__TSR_key;
      const { message, news }: ThreadSearch = toLocation.search;
      const isForMessage = message !== undefined;
      const isOpen = toLocation.pathname === `/threads/${encodeURIComponent(threadId)}`;
      if (isOpen && (isAskedAgain || isForMessage || news !== undefined)) stableOnWish(isForMessage);
    });
  }, [router, threadId, stableOnWish]);
}
