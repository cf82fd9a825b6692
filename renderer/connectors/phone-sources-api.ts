/*
 * Asks the service which sources the person's phone shares, and answers with a set, in which a
 * repeated name counts once.
 */
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { readableTexts } from "@/renderer/platform/api/wire-schemas";

export type PhoneSourcesApi = Readonly<{
  /** The names of what the person's phone shares. */
  connected(signal: AbortSignal): Promise<ReadonlySet<string>>;
}>;

export function createPhoneSourcesApi(api: ApiClient): PhoneSourcesApi {
  return {
    async connected(signal) {
      const response = z.object({ connected: readableTexts });
      try {
        const answer = await api.send({
          method: "GET",
          path: "api/v1/me/device-sources",
          response,
          signal,
        });
        return new Set(answer.connected);
      } catch (error) {
        // A service without this route counts as no shared sources. Other failures, an abort among
        // them, reach the caller.
        if (hasStatus(error, 404)) return new Set();
        throw error;
      }
    },
  };
}
