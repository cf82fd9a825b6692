import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { ToastScope } from "@/renderer/design/foundation/notices/toast-provider";
import { ServiceReachContext } from "@/renderer/platform/api/service-reach";
import { PresenceContext } from "@/renderer/platform/presence/use-presence";
import { GifCacheContext, MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import type { AccountSession } from "./account-session";
import { SessionConfirmations } from "./session-confirmations";

/** What every screen of a ready session stands in. A new session mounts all of it afresh. */
export function SessionProviders({
  session,
  children,
}: Readonly<{ session: AccountSession; children: ReactNode }>) {
  return (
    <QueryClientProvider key={session.generation} client={session.queryClient}>
      <PresenceContext value={session.presence}>
        <MediaLoaderContext value={session.media}>
          <GifCacheContext value={session.gifs}>
            <ServiceReachContext value={session.reach}>
              <ToastScope signal={session.signal}>
                {children}
                <SessionConfirmations session={session} />
              </ToastScope>
            </ServiceReachContext>
          </GifCacheContext>
        </MediaLoaderContext>
      </PresenceContext>
    </QueryClientProvider>
  );
}
