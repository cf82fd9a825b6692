import type { QueryClient } from "@tanstack/react-query";
import { createAppsApi } from "@/renderer/apps/records/apps-api";
import { homePinsQuery, refreshHomePins } from "@/renderer/apps/records/home-pins";
import type { HomePinsApi } from "@/renderer/apps/records/home-pins-api";
import { prefetchAppScreenshots } from "@/renderer/apps/records/prefetch-app-screenshots";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import { createAppsWebCachePurge } from "@/renderer/apps/records/web-cache-purge";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import type { WebCache } from "@/renderer/platform/host/app-views";
import { createLimiter } from "@/renderer/platform/host/limiter";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";

type Services = Readonly<{
  steadyApi: ApiClient;
  apps: ThreadAppsStore;
  homePins: HomePinsApi;
  chat: ChatEngine;
  media: MediaLoader;
  queryClient: QueryClient;
}>;

/** Keeps the chats' apps and Home as the service has them. */
export function followApps(
  { steadyApi, apps, homePins, chat, media, queryClient }: Services,
  webCache: WebCache | undefined,
  scope: AbortableScope,
): void {
  const { signal } = scope;
  // Many chats may be read ahead in one go.
  const limited = createLimiter(2);
  apps.start();
  if (webCache)
    createAppsWebCachePurge({ ...webCache, chat, api: clientFor(steadyApi, createAppsApi), signal });
  scope.defer(chat.follow(["home_pins_updated"], () => void refreshHomePins(queryClient)));
  scope.defer(
    chat.prefetched.subscribe((threadId) => {
      scope.fork(() => limited(() => prefetchAppScreenshots(apps, media, threadId, signal), signal));
    }),
  );
  scope.fork(() => queryClient.prefetchQuery(homePinsQuery(homePins)));
}
