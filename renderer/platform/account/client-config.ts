import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { isAbortError } from "@/renderer/platform/async/abort";

const log = createLogger("session");

/** What the service has switched on for this account. */
export type ClientConfig = Readonly<{ chatPermissions: boolean; gifMessages: boolean }>;

export type ClientConfigApi = Readonly<{
  /** Only an abort rejects: what can't be read is off. */
  read(signal: AbortSignal): Promise<ClientConfig>;
}>;

const configSchema = z.object({
  chat_permissions_enabled: z.nullish(z.boolean()),
  gif_messages_enabled: z.nullish(z.boolean()),
});

export function createClientConfigApi(api: ApiClient): ClientConfigApi {
  return {
    async read(signal) {
      try {
        const config = await api.send({
          method: "GET",
          path: "api/v1/client-config",
          response: configSchema,
          signal,
        });
        return {
          chatPermissions: config.chat_permissions_enabled ?? false,
          gifMessages: config.gif_messages_enabled ?? false,
        };
      } catch (error) {
        if (signal.aborted || isAbortError(error)) throw error;
        log.warning("Could not read the client configuration", { error });
        return { chatPermissions: false, gifMessages: false };
      }
    },
  };
}
