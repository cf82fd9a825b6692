/*
 * Lists a thread's apps and lets its members delete or move them. Both changes go through
 * `restingApp` first, then alter the records, and end by refreshing Home for whoever has pinned
 * the app.
 */
import * as z from "zod/mini";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { AppRecords } from "./app-records";
import type { HomePins } from "./home-pins";

type Needs = Readonly<{ apps: AppRecords; homePins: HomePins }>;

/** What people do with apps. Only the assistant makes and changes them. */
export function addAppRoutes(
  { signedIn, inThread }: ChatRoutes,
  state: ChatState,
  { apps, homePins }: Needs,
): void {
  // Membership is checked before the running operation, so an outsider gets 404 and never learns
  // that the app is busy.
  const restingApp = (...asked: Parameters<AppRecords["appOf"]>) => {
    const app = apps.appOf(...asked);
    return app.operation?.status === "running" ? refuse(409, "app_busy") : app;
  };

  inThread("GET /apps", ({ thread }) => ({ items: apps.inThread(thread).map(apps.view) }));
  signedIn("DELETE api/v1/apps/:app", ({ account, parameters }) => {
    const app = restingApp(account, parameters.app);
    // Removed before the refresh, so that a client which reloads Home on hearing of it no longer
    // finds the app.
    apps.remove(app);
    homePins.refresh(app.id);
  });
  signedIn("POST api/v1/apps/:app/move", (request) => {
    const app = restingApp(request.account, request.parameters.app);
    const { target_thread_id } = readFields(request, { target_thread_id: z.string() });
    const target = state.threadOf(request.account, target_thread_id);
    // A move to the app's own thread changes nothing: `move` would put it at the end of the list
    // and announce the thread.
    if (target.id !== app.thread_id) apps.move(app, target);
    homePins.refresh(app.id);
    return apps.view(app);
  });
}
