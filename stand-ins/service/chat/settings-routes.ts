import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { addNotice } from "./message-actions";
import { iso } from "./records";

/** A thread's settings, and what the assistant has taken on in it. */
export function addSettingsRoutes({ signedIn, inThread }: ChatRoutes, state: ChatState): void {
  inThread("GET /settings", settingsView);

  inThread("PATCH /settings", (request) => {
    const { thread, account } = request;
    const { revision, ...change } = readFields(request, {
      revision: z.int(),
      title: z.string(),
      description: z.string(),
      image_prompt: z.string(),
    });
    if (!canEdit(request)) refuse(403, "forbidden");
    if (revision !== thread.settings_revision) refuse(409, "thread_settings_conflict");
    const isRenamed = change.title !== thread.title;
    Object.assign(thread, change, { settings_revision: revision + 1 });
    if (isRenamed) addNotice(state, thread, account, { kind: "renamed" });
    return settingsView(request);
  });

  inThread("PATCH /settings/proactivity", (request) => {
    const { thread, account } = request;
    thread.excitability = readFields(request, {
      excitability: z.enum(["off", "low", "normal", "high"]),
    }).excitability;
    addNotice(state, thread, account, { kind: "proactivity_changed" });
    return settingsView(request);
  });

  inThread("PATCH /settings/appearance", (request) => {
    const { thread, account } = request;
    const { revision, appearance } = readFields(request, {
      revision: z.int(),
      appearance: z.object({ hue: z.string(), finish: z.string() }),
    });
    if (revision !== thread.appearance_revision) refuse(409, "thread_settings_conflict");
    Object.assign(thread, { appearance, appearance_revision: revision + 1 });
    addNotice(state, thread, account, { kind: "theme_changed", theme: appearance });
    return settingsView(request);
  });

  inThread("GET /commitments", ({ thread }) => ({ items: thread.commitments, recurring_status: "ready" }));
  inThread("POST /commitments/:commitment/cancel", (request) => {
    const { thread, parameters } = request;
    const commitment =
      thread.commitments.find(({ id }) => id === parameters.commitment) ??
      refuse(404, "commitment_not_found");
    if (readFields(request, { revision: z.int() }).revision !== commitment.revision)
      refuse(409, "commitment_changed");
    thread.commitments = thread.commitments.filter((each) => each !== commitment);
    return { ok: true };
  });

  // The assistant here has no goals but what it promised.
  signedIn("GET api/v1/goals", ({ account, query }) => {
    const thread = state.threadOf(account, query.get("thread_id"));
    const updated_at = iso(thread.updated_at);
    return {
      items: thread.commitments.map(({ id, revision, text }) => ({
        id,
        thread_id: thread.id,
        objective: text,
        status: "open",
        active: true,
        revision,
        historical: false,
        updated_at,
        entries: [{ text: "Agreed in this chat.", created_at: iso(thread.created_at), sources: [] }],
        reminders: [],
        sources: [],
      })),
      activity: {
        title: thread.title,
        settings: { excitability: thread.excitability },
        threshold: 0.6,
        attention: { potential: 0.2, revision: thread.turn.revision, updated_at, last_turn_id: null },
        ambient_ready: true,
        policy: "default",
        revision: thread.settings_revision,
      },
    };
  });
}

function settingsView(request: ThreadRequest) {
  const {
    owner_id,
    title,
    description,
    image_prompt,
    appearance,
    appearance_revision,
    excitability,
    settings_revision,
  } = request.thread;
  return {
    owner_id,
    title,
    revision: settings_revision,
    description,
    image_prompt,
    appearance,
    appearance_revision,
    excitability,
    can_edit: canEdit(request),
    can_edit_appearance: true,
    can_edit_proactivity: true,
    user_goals: [],
  };
}

function canEdit({ thread, account }: ThreadRequest): boolean {
  return thread.kind !== "main_agent" && thread.owner_id === account.id;
}
