import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type {
  ProactivityLevel,
  ThreadSettings,
  ThreadSettingsChange,
} from "@/renderer/chat/model/thread-settings";
import { threadSettingsSchema } from "@/renderer/chat/wire/settings-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { whenRefused } from "./refusals";

export type ThreadSettingsApi = ReturnType<typeof createThreadSettingsApi>;

/** `conflict`: somebody else saved since this revision was read. */
export type SettingsOutcome = Readonly<{ kind: "saved"; settings: ThreadSettings } | { kind: "conflict" }>;

export function createThreadSettingsApi(api: ApiClient) {
  const patch = (path: string, body: object, signal?: AbortSignal) =>
    api.send({ method: "PATCH", path, body, signal, response: threadSettingsSchema });

  return {
    settings: (id: string, signal?: AbortSignal) =>
      api.send({ method: "GET", path: settingsPath(id), signal, response: threadSettingsSchema }),

    saveSettings(id: string, change: ThreadSettingsChange, signal?: AbortSignal): Promise<SettingsOutcome> {
      const { revision, title, description, imagePrompt } = change;
      return patch(
        settingsPath(id),
        { revision, title, description, image_prompt: imagePrompt },
        signal,
      ).then(
        (settings) => ({ kind: "saved", settings }),
        whenRefused(["thread_settings_conflict"], { kind: "conflict" }),
      );
    },

    saveProactivity: (id: string, excitability: ProactivityLevel, signal?: AbortSignal) =>
      patch(`${settingsPath(id)}/proactivity`, { excitability }, signal),

    saveAppearance: (
      id: string,
      appearanceRevision: number,
      { hue, finish }: ThreadAppearance,
      signal?: AbortSignal,
    ) =>
      patch(
        `${settingsPath(id)}/appearance`,
        { revision: appearanceRevision, appearance: { hue, finish } },
        signal,
      ),
  };
}

function settingsPath(id: string): string {
  return apiPath`api/v1/threads/${id}/settings`;
}
