/*
 * Reads and writes one on-off setting over a single path. Both methods resolve to the value in the
 * service's answer, so a save reports what the service says, not what was sent.
 */
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";

/** Whether the assistant suggests things from the person's e-mail. */
export type EmailSuggestionsApi = Readonly<{
  read(signal: AbortSignal): Promise<boolean>;
  save(enabled: boolean): Promise<boolean>;
}>;

const SWITCH = { path: "api/v1/me/email-suggestions", response: z.object({ enabled: z.boolean() }) };

export function createEmailSuggestionsApi(api: ApiClient): EmailSuggestionsApi {
  return {
    read: async (signal) => (await api.send({ method: "GET", ...SWITCH, signal })).enabled,
    save: async (enabled) => (await api.send({ method: "PUT", ...SWITCH, body: { enabled } })).enabled,
  };
}
