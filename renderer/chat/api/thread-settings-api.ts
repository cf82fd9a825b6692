/*
 * Reads and changes a thread's settings over HTTP, with one schema for the answers to GET and
 * PATCH alike. Changes that build on a revision go through `patchOnce`, which pairs the request
 * with a read that can tell whether the change is already in place. Proactivity carries no
 * revision and is repeated instead.
 */
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type {
  ProactivityLevel,
  ThreadSettings,
  ThreadSettingsChange,
} from "@/renderer/chat/model/thread-settings";
import { holds } from "@/renderer/chat/store/keep-unchanged";
import { threadSettingsSchema } from "@/renderer/chat/wire/settings-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { repeatUntilSettled, settleChange } from "@/renderer/platform/api/settle-change";
import { whenRefused } from "./refusals";

export type ThreadSettingsApi = ReturnType<typeof createThreadSettingsApi>;

/** `conflict`: somebody else saved since this revision was read. */
export type SettingsOutcome = Readonly<{ kind: "saved"; settings: ThreadSettings } | { kind: "conflict" }>;

export function createThreadSettingsApi(api: ApiClient) {
  const read = (id: string, signal?: AbortSignal) =>
    api.send({ method: "GET", path: settingsPath(id), signal, response: threadSettingsSchema });
  const patch = (path: string, body: object, signal?: AbortSignal) =>
    api.send({ method: "PATCH", path, body, signal, response: threadSettingsSchema });

  /** Builds on a revision, so that it can't be sent twice. */
  function patchOnce(
    id: string,
    wanted: Partial<ThreadSettings>,
    send: () => Promise<ThreadSettings>,
    signal?: AbortSignal,
  ) {
    // Answers whether the change has arrived by comparing the current settings with `wanted`.
    // `undefined` means that they don't hold it.
    const findSaved = async () => {
      const now = await read(id, signal);
      return holds(now, wanted) ? now : undefined;
    };
    return settleChange(send, findSaved, signal);
  }

  return {
    settings: read,

    saveSettings(id: string, change: ThreadSettingsChange, signal?: AbortSignal): Promise<SettingsOutcome> {
      // The revision is split off because `wanted` is compared with later settings. It keeps the
      // model's names, while `body` has the wire's, such as `image_prompt`.
      const { revision, ...wanted } = change;
      const { title, description, imagePrompt } = wanted;
      const body = { revision, title, description, image_prompt: imagePrompt };
      return patchOnce(id, wanted, () => patch(settingsPath(id), body, signal), signal).then(
        (settings) => ({ kind: "saved", settings }),
        whenRefused(["thread_settings_conflict"], { kind: "conflict" }),
      );
    },

    // Setting the same level twice ends in the same state, so this needs neither a revision nor a
    // comparison.
    saveProactivity: (id: string, excitability: ProactivityLevel, signal?: AbortSignal) =>
      repeatUntilSettled(() => patch(`${settingsPath(id)}/proactivity`, { excitability }, signal), signal),

    // Takes the appearance's own revision. Unlike `saveSettings`, it maps no refusal to
    // `conflict`, so callers must handle a rejection.
    saveAppearance: (
      id: string,
      appearanceRevision: number,
      { hue, finish }: ThreadAppearance,
      signal?: AbortSignal,
    ) => {
      // Nested as in `ThreadSettings`, so that one object serves both the comparison and the body.
      const wanted = { appearance: { hue, finish } };
      const body = { revision: appearanceRevision, ...wanted };
      return patchOnce(id, wanted, () => patch(`${settingsPath(id)}/appearance`, body, signal), signal);
    },
  };
}

function settingsPath(id: string): string {
  return apiPath`api/v1/threads/${id}/settings`;
}
