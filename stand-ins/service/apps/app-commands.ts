import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { namedThread } from "@/stand-ins/service/chat/named-thread";
import type { World } from "@/stand-ins/service/chat/world";
import { refuse } from "@/stand-ins/service/routes";
import type { AppRecord } from "./app-records";
import type { AppsSide } from "./apps-side";

export type AppCommands = ReturnType<typeof createAppCommands>;

/** By its id, or its name in `world.apps`. */
type On = Readonly<{ app: string }>;

const PAGES = ["checklist", "clock", "postcard"] as const;

export function createAppCommands(state: ChatState, side: AppsSide, world: World) {
  const worldApps = new Map<string, string>(Object.entries(world.apps));
  const appNamed = (name: string) =>
    side.apps.find(worldApps.get(name) ?? name) ?? refuse(404, "app_not_found");

  return {
    /** Clients then clear the apps' web cache. Returns the new epoch. */
    raiseCacheEpoch: side.raiseCacheEpoch,
    /** The build that ends next fails. */
    failBuild: ({ message = "The app didn’t start" }: Readonly<{ message?: string }> = {}) =>
      side.builds.failNext(message),
    /** Ready ones, in “Little apps” unless another thread is named. Returns their ids. */
    addApps({ thread = "apps", count }: Readonly<{ thread?: string; count: number }>): string[] {
      const record = namedThread(state, world, thread);
      const ids = Array.from({ length: count }, (_, index) => {
        const page = PAGES[index % PAGES.length] ?? "checklist";
        return side.apps.add(record, { title: `App ${index + 1}`, page }).id;
      });
      state.announce(record);
      return ids;
    },
    /** As the assistant does. A new version has new files and pictures. */
    changeApp: ({
      app,
      ...change
    }: On & Partial<Pick<AppRecord, "title" | "status" | "operation" | "version">>) =>
      side.apps.change(appNamed(app), change),
    /** How long the credentials last that apps get from now on. */
    setAppTokens: ({ seconds }: Readonly<{ seconds: number }>) => side.credentials.setLifetime(seconds),
    /** What apps have sent from people's mailboxes. */
    sentEmails: () => side.emails.sent,
    /** What “Ways out” has tried so far. */
    waysOut: ({ app = "waysOut" }: Partial<On> = {}) => side.reports.get(appNamed(app).id) ?? [],
  };
}
