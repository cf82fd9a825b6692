/*
 * Fills a chat with sample apps, from unbuilt and failed ones to ones that can be opened. It
 * writes the conversation first, then adds the apps to its thread and returns them under keys by
 * which others can find them.
 */
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { DAY, openScene, VESK } from "@/stand-ins/service/chat/scene";
import type { AppRecords } from "./app-records";

/** A chat of the ready account with an app of each kind and in each state. */
export function addLittleApps(state: ChatState, apps: AppRecords) {
  const robin = state.accounts.ready;
  const scene = openScene(state, [robin], { kind: "private", title: "Little apps" }, 45 * DAY);
  scene.say(robin, "Can you make me a few little apps?");
  scene.say(VESK, "Here they are, beside our chat. Say “build an app”, and I’ll make another.");
  scene.read(robin);

  // Fixes the thread, so each call below needs only the app's fields. The calls run from top to
  // bottom and each app gets a later `created_at` than the one before, which makes their order
  // here matter: "Packing list" is the newest.
  const add = apps.add.bind(undefined, scene.thread);
  // The null overrides the version 1 that `add` gives by default, so these have no frame and no
  // pictures.
  const unbuilt = { page: "checklist", version: null } as const;
  // While this is an app's operation, deleting or moving it is refused with 409. "Reading list"
  // has it along with a version, so it can be opened while it changes.
  const running = { status: "running" } as const;
  return {
    thread: scene,
    // A chat shows the newest first.
    apps: {
      failed: add({
        ...unbuilt,
        title: "Photo wall",
        status: "failed",
        operation: { status: "failed", error_message: "The photos couldn’t be read" },
      }),
      sourceUnavailable: add({ ...unbuilt, title: "Old calendar", status: "source_unavailable" }),
      sourceReady: add({ ...unbuilt, title: "Budget", status: "source_ready", operation: running }),
      building: add({ ...unbuilt, title: "Water tracker", status: "building", operation: running }),
      draft: add({ ...unbuilt, title: "Meal planner", status: "draft" }),
      updating: add({ title: "Reading list", page: "checklist", operation: running }),
      waysOut: add({ title: "Ways out", page: "ways-out" }),
      stuck: add({ title: "Stuck app", page: "stuck" }),
      late: add({ title: "Slow starter", page: "late" }),
      thanks: add({ title: "Thank-you note", page: "postcard" }),
      clock: add({ title: "World clock", page: "clock" }),
      packing: add({ title: "Packing list", page: "checklist" }),
    },
  };
}
