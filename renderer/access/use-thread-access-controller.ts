import { useQuery, useQueryClient } from "@tanstack/react-query";
import type { Thread } from "@/renderer/chat/model/thread";
import { createClientConfigApi } from "@/renderer/platform/account/client-config";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { Person } from "@/renderer/platform/people/person";
import type { AccessPanelProps } from "./access-panel";
import { createChatAccessApi } from "./chat-access-api";
import { chatAccessGrantsQuery, updateChatAccess } from "./chat-access-queries";
import { accessPrototypeFor } from "./people-access-prototype";

export type ThreadAccess = Readonly<{
  session: Readonly<{ api: ApiClient; signal: AbortSignal; account: Readonly<{ profileId: string }> }>;
  thread: Thread;
  members: ReadonlyMap<string, Person>;
}>;

/** The viewer's grant in a chat, as the pill, the dialog and the details all show it. */
export function useThreadAccessController({ session, thread, members }: ThreadAccess): AccessPanelProps {
  const { api, signal, account } = session;
  const queryClient = useQueryClient();
  const chatAccess = clientFor(api, createChatAccessApi);
  const clientConfig = clientFor(api, createClientConfigApi);
  const grant = useQuery(chatAccessGrantsQuery(chatAccess, thread.id));
  return {
    access: grant.data,
    // While it is read again, a notice that stayed would look as if the press had done nothing.
    loadFailed: grant.isError && !grant.isFetching,
    reload: () => void grant.refetch(),
    save: (current, desired) =>
      updateChatAccess({ chatAccess, clientConfig, queryClient, signal }, thread.id, current, desired),
    prototype: accessPrototypeFor(account.profileId, thread, members),
  };
}
