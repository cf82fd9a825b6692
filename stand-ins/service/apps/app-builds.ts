/*
 * Recognizes a request for an app in a chat message, answers it and plays out a build on the
 * state's clock. `replyTo` only describes the work; the build begins when the reply's `finish` is
 * called, and then runs on by itself to success or failure.
 */
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { ThreadRecord } from "@/stand-ins/service/chat/records";
import type { AppRecord, AppRecords } from "./app-records";

export type AppBuilds = Readonly<{
  /** Where a message asks for an app. */
  replyTo(text: string, thread: ThreadRecord): ReplyPart[] | undefined;
  /** The build that ends next fails. */
  failNext(message: string): void;
}>;

/** Between the steps of a build. */
const STEP_MS = 2_000;

/** The assistant's work on apps, which goes on after it has answered. */
export function createAppBuilds(state: ChatState, apps: AppRecords): AppBuilds {
  let failure: string | undefined;

  return {
    replyTo(text, thread) {
      // "Build me an app called Trip planner." gives the title "Trip planner", which ends before
      // the full stop. Without a name, the title falls back to "Shopping list".
      const request = /\bbuild (?:me )?an? app\b(?: (?:called|named) (\w[^.!?\n]*))?/i.exec(text);
      if (!request) return undefined;
      const title = request[1]?.trim() || "Shopping list";
      const create = {
        name: "create_app",
        kind: "app",
        label: "Made an app",
        loading_label: "Making an app",
      };
      return [
        {
          ...create,
          input: { title },
          summary: title,
          // Left as a function because the app's id exists only once the build has begun.
          finish: () => ({ app_id: build(thread, title).id, title }),
        },
        `**${title}** is taking shape beside our chat. Tell me what it should do differently.`,
      ];
    },
    failNext(message) {
      failure = message;
    },
  };

  function build(thread: ThreadRecord, title: string): AppRecord {
    const app = apps.add(thread, {
      title,
      page: "checklist",
      status: "building",
      operation: { status: "running" },
      version: null,
    });
    state.announce(thread);
    apps.announce(app);
    // The second step is set only when the first has run: source ready after 2 seconds, the end
    // after 4.
    state.clock.after(STEP_MS, () => {
      apps.change(app, { status: "source_ready" });
      state.clock.after(STEP_MS, () => end(app));
    });
    return app;
  }

  function end(app: AppRecord): void {
    // Read at the end, so `failNext` also reaches a build already under way. Comparing with
    // undefined lets even an empty message count as a failure.
    if (failure === undefined) {
      apps.change(app, { status: "ready", operation: { status: "succeeded" }, version: 1 });
      return;
    }
    apps.change(app, { status: "failed", operation: { status: "failed", error_message: failure } });
    // Used up by this build, so that the next one succeeds again.
    failure = undefined;
  }
}
