/*
 * Shows workspace event cards the workspace they are about and sends the person's answer to an
 * invitation or a request to join. `useWorkspace` reads the list of workspaces from the query
 * cache, and `answer` writes the service's reply into that same list, so the card changes without
 * waiting for a refetch. The editor and the workspaces API are loaded only when they are needed.
 */
import { useQuery } from "@tanstack/react-query";
import type { WorkspaceEventHost } from "@/renderer/cards/workspaces/workspace-event-cards";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { clientFor } from "@/renderer/platform/api/client-for";
import { onDemand } from "@/renderer/platform/on-demand";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import {
  refreshWorkspaceMembership,
  workspacesQuery,
} from "@/renderer/platform/workspaces/workspace-queries";
import type { CardHost } from "./build-workspace-pane-services";

const defaultsEditor = onDemand(
  () => import("@/renderer/access/workspace-defaults/workspace-defaults-editor"),
);
const workspacesApi = onDemand(() => import("@/renderer/platform/workspaces/workspaces-api"));

/** The person's workspaces, for the cards that tell of an invitation or of somebody who wants to join. */
export function workspaceEventsOf({ session, onOpenWorkspace }: CardHost): WorkspaceEventHost {
  const { api, chat, queryClient, workspaces } = session;
  const listQuery = workspacesQuery(workspaces);

  return {
    useWorkspace(workspaceId) {
      // A cached list may be older than the event, so each card asks again when it mounts. Until
      // that first fetch is done `loading` holds, even with a list at hand. `failed` is withheld
      // during a fetch, so a reload hides the old failure.
      const list = useQuery({ ...listQuery, refetchOnMount: "always" });
      return {
        workspace: list.data?.find(({ id }) => id === workspaceId),
        loading: list.isPending || (list.isFetching && !list.isFetchedAfterMount),
        failed: list.isError && !list.isFetching,
        review: () => void onOpenWorkspace(workspaceId),
        reload: () => void list.refetch(),
      };
    },
    defaults: ({ baseDefaults }) => (
      <PieceOnDemand piece={defaultsEditor}>
        {({ WorkspaceDefaultsEditor }) => (
          <WorkspaceDefaultsEditor disabled value={baseDefaults} onChange={() => {}} />
        )}
      </PieceOnDemand>
    ),
    async answer(event, accept, permissionsVersion) {
      // If the API can't be loaded, this rejects before anything is sent.
      const client = clientFor(api, (await workspacesApi.load()).createWorkspacesApi);
      const { workspace_id: id } = event;
      const answered =
        event.kind === "invitation"
          ? await client.respond(id, accept, { permissionsVersion, invitationId: event.invitation_id })
          : await client.answerJoin(id, event.user_id, accept, event.request_id);
      // A read begun before the answer could otherwise land later and undo the change below.
      await queryClient.cancelQueries(listQuery);
      // A list that was never loaded stays unset, since one made from this answer alone would pass
      // for the whole.
      queryClient.setQueryData(listQuery.queryKey, (list) => list && withWorkspace(list, id, answered));
      void refreshWorkspaceMembership(queryClient, chat.threads);
    },
  };
}

/** Without an answer the person is no longer in the workspace. */
function withWorkspace(
  list: readonly Workspace[],
  workspaceId: string,
  answered: Workspace | undefined,
): readonly Workspace[] {
  // `flatMap` drops an empty array: in [a, b], answering for b with undefined leaves [a], and with
  // a workspace replaces b in its place. A workspace that is not in the list is not added here.
  return list.flatMap((each) => (each.id === workspaceId ? (answered ?? []) : each));
}
