/*
 * Reads the text of one document through the connected account that reaches it. The thread goes
 * along as a query parameter, while provider, account and document id make up the path.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import {
  type ConnectedResourceRef,
  parseConnectedResourceUrl,
  resourceProviderSchema,
} from "./connected-resource";

export type ConnectionResourcesApi = Readonly<{
  /** The thread must have the use of the account. */
  read(threadId: string, resource: ConnectedResourceRef, signal: AbortSignal): Promise<ConnectedResource>;
}>;

/** What a document says. `partial` when it goes on after the text. */
export type ConnectedResource = Readonly<z.output<typeof resourceSchema>>;

/**
 * The link has to parse as a document's address too, so an answer with an `http:` link or one to
 * another host doesn't match the schema.
 */
const resourceSchema = z.object({
  kind: resourceProviderSchema,
  title: z.string(),
  url: z.string().check(z.refine((url) => parseConnectedResourceUrl(url) !== undefined)),
  text: z.string(),
  partial: z.boolean(),
});

export function createConnectionResourcesApi(api: ApiClient): ConnectionResourcesApi {
  return {
    read: (threadId, { provider, account, resourceId }, signal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/connections/${provider}/accounts/${account}/resources/${resourceId}`,
        query: { thread_id: threadId },
        response: resourceSchema,
        signal,
      }),
  };
}
