import { type QueryClient, queryOptions } from "@tanstack/react-query";
import { type ClientConfigApi, readChatPermissionsEnabled } from "@/renderer/platform/account/client-config";
import { chatAccessQueryKeys } from "@/renderer/platform/query/query-keys";
import type { AccessGrant } from "./access-grant";
import type { ChatAccessApi } from "./chat-access-api";
import { type SaveGrantResult, saveAccessGrant } from "./save-access-grant";

/** Read anew wherever it shows, since other devices change it too. */
export const chatAccessGrantsQuery = (chatAccess: ChatAccessApi, threadId: string) =>
  queryOptions({
    queryKey: chatAccessQueryKeys.grant(threadId),
    queryFn: ({ signal }) => chatAccess.load(threadId, signal),
    staleTime: 0,
    gcTime: 0,
  });

type Needs = Readonly<{
  chatAccess: ChatAccessApi;
  clientConfig: ClientConfigApi;
  queryClient: QueryClient;
  signal: AbortSignal;
}>;

/** Saves a change for all views of the grant. Where the service has switched chat permissions off, it saves nothing. */
export async function updateChatAccess(
  { chatAccess, clientConfig, queryClient, signal }: Needs,
  threadId: string,
  current: AccessGrant,
  desired: AccessGrant,
): Promise<SaveGrantResult> {
  if (!(await readChatPermissionsEnabled(clientConfig, queryClient, signal)))
    return { kind: "failed", access: current };

  const result = await saveAccessGrant(chatAccess, threadId, current, desired, signal);
  const { queryKey } = chatAccessGrantsQuery(chatAccess, threadId);
  // A read from before the save would put the old grant back.
  await queryClient.cancelQueries({ queryKey });
  // Only where a view still holds it: the next one reads it anew.
  if (result.access) queryClient.setQueryData(queryKey, (held) => held && result.access);
  else void queryClient.invalidateQueries({ queryKey });
  return result;
}
