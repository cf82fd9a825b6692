import { type QueryClient, queryOptions } from "@tanstack/react-query";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientConfigQueryKeys } from "@/renderer/platform/query/query-keys";
import { whileWatched } from "@/renderer/platform/query/while-watched";

const log = createLogger("session");

/** What the service has switched on for this account. */
type ClientConfig = Readonly<{ chatPermissions: boolean; gifMessages: boolean }>;

export type ClientConfigApi = Readonly<{ read(signal: AbortSignal): Promise<ClientConfig> }>;

const configSchema = z.object({
  chat_permissions_enabled: z.nullish(z.boolean()),
  gif_messages_enabled: z.nullish(z.boolean()),
});

export function createClientConfigApi(api: ApiClient): ClientConfigApi {
  return {
    async read(signal) {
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
    },
  };
}

const FRESH_MS = 60_000;

const clientConfigQuery = (client: ClientConfigApi) =>
  queryOptions({
    queryKey: clientConfigQueryKeys.config(),
    queryFn: ({ signal }) => client.read(signal),
    staleTime: FRESH_MS,
    refetchInterval: whileWatched(FRESH_MS),
    refetchOnWindowFocus: "always",
  });

/** Whether a person decides in each chat what the assistant may use of them. */
export const chatPermissionsQuery = (client: ClientConfigApi) =>
  queryOptions({ ...clientConfigQuery(client), select: ({ chatPermissions }) => chatPermissions });

/** Whether messages can be GIFs. */
export const gifMessagesQuery = (client: ClientConfigApi) =>
  queryOptions({ ...clientConfigQuery(client), select: ({ gifMessages }) => gifMessages });

/**
 * Asks the service now. It isn't the cache that asks, since that ends its reads when the screen goes, and a change
 * that waits for the answer outlives the screen.
 */
export async function readChatPermissionsEnabled(
  client: ClientConfigApi,
  queryClient: QueryClient,
  signal: AbortSignal,
): Promise<boolean> {
  const { queryKey } = clientConfigQuery(client);
  try {
    queryClient.setQueryData(queryKey, await client.read(signal));
  } catch (error) {
    signal.throwIfAborted();
    log.warning("Could not read the client configuration", { error });
  }
  // What was never read is off.
  return queryClient.getQueryData(queryKey)?.chatPermissions ?? false;
}
