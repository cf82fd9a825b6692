/*
 * Serves the settings of a thread, its commitments and, for administrators, the assistant's goals.
 * Settings, appearance and commitments each carry a revision: a client sends the one it last saw,
 * and a 409 answers it when the record has moved on since. Handlers count on refuse not returning,
 * check first and change the shared thread record afterwards. The settings routes then answer with
 * a view built from the changed record.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { addNotice } from "./message-actions";
import { iso } from "./records";
import { saveSettings } from "./thread-actions";

/** How long the assistant listens before it speaks up unasked, and how long it has. */
const CHARGE_HOURS: Readonly<Record<string, number>> = { high: 2, normal: 6, low: 24 };
/**
 * A fixed amount, compared with the hours above: 4.5 is enough for "high" at 2, but not for
 * "normal" at 6 or "low" at 24.
 */
const CHARGED_HOURS = 4.5;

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
    // If two clients both hold revision 3, the first save makes it 4 and the second is refused
    // before anything is written.
    if (revision !== thread.settings_revision) refuse(409, "thread_settings_conflict");
    saveSettings(state, thread, account, change);
    return settingsView(request);
  });

  inThread("PATCH /settings/proactivity", (request) => {
    const { thread, account } = request;
    // No revision is asked for here, so of two changes the later one stands. The schema admits
    // "off" besides the levels that have an entry in CHARGE_HOURS.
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
    // The check above made the two revisions equal, so this is the next one. Appearance counts
    // apart from the other settings: a new hue doesn't turn away somebody who is still editing the
    // title.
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
    // The commitment may have been reworded since the client saw it, and then it stays until the
    // client asks again with the new revision.
    if (readFields(request, { revision: z.int() }).revision !== commitment.revision)
      refuse(409, "commitment_changed");
    // Compares the objects themselves and puts a new array in place of the old one.
    thread.commitments = thread.commitments.filter((each) => each !== commitment);
    return { ok: true };
  });

  signedIn("GET api/v1/goals", ({ account, query }) => {
    if (!account.is_admin) refuse(403, "forbidden");
    const thread = state.threadOf(account, query.get("thread_id"));
    const { goals, title, excitability, turn, updated_at, settings_revision } = thread;
    // "off" has no entry, so the threshold is null and ambient_ready below stays false whatever
    // the charge.
    const threshold = CHARGE_HOURS[excitability] ?? null;
    return {
      items: goals,
      activity: {
        title,
        settings: { excitability },
        threshold,
        attention: {
          potential: CHARGED_HOURS,
          revision: turn.revision,
          updated_at: iso(updated_at),
          last_turn_id: null,
        },
        ambient_ready: threshold !== null && CHARGED_HOURS >= threshold,
        policy: "Speak up when a plan is about to slip, or when somebody asks. Otherwise listen.",
        revision: settings_revision,
      },
    };
  });
}

/**
 * Takes the whole request and not just the thread, because can_edit depends on who is asking. The
 * other permissions are the same for everybody.
 */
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
    user_goals,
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
    can_view_user_goals: true,
    user_goals,
  };
}

/**
 * The main agent's thread can't be edited even by its owner. A direct chat gets a null owner from
 * addThread unless the fields name one, so neither person can edit it.
 */
function canEdit({ thread, account }: ThreadRequest): boolean {
  return thread.kind !== "main_agent" && thread.owner_id === account.id;
}
