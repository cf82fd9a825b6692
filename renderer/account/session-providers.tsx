/*
 * Surrounds the screens of one session with its own services, such as the query cache, presence,
 * media and a reader of the people list. They come from the one session object, so screens below
 * read contexts instead of being handed the session. The confirmation dialog stands beside the
 * children, inside the same providers and toast scope.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { type ReactNode, useCallback } from "react";
import { ToastScope } from "@/renderer/design/foundation/notices/toast-provider";
import { clientFor } from "@/renderer/platform/api/client-for";
import { ServiceReachContext } from "@/renderer/platform/api/service-reach";
import { createPeopleDirectoryApi, peopleListQuery } from "@/renderer/platform/people/people-directory";
import { PresenceContext } from "@/renderer/platform/presence/use-presence";
import { ReadPeopleContext } from "@/renderer/threads/members/known-people";
import { PdfFormProvider } from "@/renderer/transcript/files/pdf-forms";
import { GifCacheContext, MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import type { AccountSession } from "./account-session";
import { SessionConfirmations } from "./session-confirmations";

/** What every screen of a ready session stands in. A new session mounts all of it afresh. */
export function SessionProviders({
  session,
  children,
}: Readonly<{ session: AccountSession; children: ReactNode }>) {
  const { api, queryClient } = session;
  // Reads through the session's query client, so the list is shared with other queries under the
  // same key. The callback keeps its identity while api and queryClient stay the same; otherwise
  // each render would give the context's readers a new value.
  const readPeople = useCallback(
    () => queryClient.fetchQuery(peopleListQuery(clientFor(api, createPeopleDirectoryApi))),
    [api, queryClient],
  );
  // The key does the remounting: when generation changes, React drops the tree below with its
  // state.
  return (
    <QueryClientProvider key={session.generation} client={queryClient}>
      <PresenceContext value={session.presence}>
        <MediaLoaderContext value={session.media}>
          <GifCacheContext value={session.gifs}>
            <ServiceReachContext value={session.reach}>
              <ReadPeopleContext value={readPeople}>
                <ToastScope signal={session.signal}>
                  <PdfFormProvider>{children}</PdfFormProvider>
                  <SessionConfirmations session={session} />
                </ToastScope>
              </ReadPeopleContext>
            </ServiceReachContext>
          </GifCacheContext>
        </MediaLoaderContext>
      </PresenceContext>
    </QueryClientProvider>
  );
}
