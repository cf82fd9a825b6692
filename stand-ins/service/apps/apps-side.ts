/*
 * Builds the parts of the apps' side and registers their routes. All of them that deal with app
 * records share the one `apps` object, so a change by one is seen by the others. It has to exist
 * first, and the credentials and e-mails before the host, which takes both.
 */
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Routes } from "@/stand-ins/service/routes";
import { createAppBuilds } from "./app-builds";
import { addAppCredentials } from "./app-credentials";
import { addAppEmails } from "./app-emails";
import { addAppHost } from "./app-host";
import { createAppRecords } from "./app-records";
import { addAppRoutes } from "./app-routes";
import { addHomePins } from "./home-pins";
import { addWebCacheEpoch } from "./web-cache-epoch";

/**
 * Derived from the returned object, so a part added there is available to the chat commands
 * without a second declaration.
 */
export type AppsSide = ReturnType<typeof addAppsSide>;

/** Everything of the service that is about the assistant's apps. `host` is the address of their pages. */
export function addAppsSide(routes: Routes, chatRoutes: ChatRoutes, state: ChatState, host: string) {
  const apps = createAppRecords(state, host);
  const credentials = addAppCredentials(chatRoutes, state, apps);
  const emails = addAppEmails(chatRoutes, state);
  const homePins = addHomePins(chatRoutes, state, apps);
  addAppRoutes(chatRoutes, state, { apps, homePins });
  return {
    apps,
    credentials,
    emails,
    homePins,
    builds: createAppBuilds(state, apps),
    reports: addAppHost(routes, state, { apps, credentials, emails }),
    raiseCacheEpoch: addWebCacheEpoch(chatRoutes, state),
  };
}
