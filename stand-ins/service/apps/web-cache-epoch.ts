import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";

/** Returns how to raise the epoch, at which clients clear the apps' web cache. */
export function addWebCacheEpoch({ signedIn }: ChatRoutes, state: ChatState): () => number {
  let web_cache_epoch = 0;
  signedIn("GET api/v1/capabilities", () => ({
    schema_version: "duvo.capabilities.v1",
    client_maintenance: { web_cache_epoch },
  }));
  return () => {
    // Higher than in all earlier runs, since clients remember.
    web_cache_epoch = Math.max(web_cache_epoch + 1, state.firstRevision);
    for (const { id } of state.accounts.all())
      state.tell(id, { type: "client_maintenance", web_cache_epoch });
    return web_cache_epoch;
  };
}
