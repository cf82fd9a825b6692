import type { AccountSession } from "@/renderer/account/account-session";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { WorkspaceJoinPage } from "@/renderer/platform/workspaces/workspace-joining";
import { workspaceJoinPageQuery } from "@/renderer/platform/workspaces/workspace-page-queries";
import { refreshWorkspaceMembership } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Session = Pick<AccountSession, "api" | "queryClient"> &
  Readonly<{
    chat: Readonly<{ threads: Pick<AccountSession["chat"]["threads"], "refresh"> }>;
    pendingWorkspaceTools: Pick<AccountSession["pendingWorkspaceTools"], "getSnapshot" | "set">;
  }>;

/** Joins, or asks to. Whoever leaves the page meanwhile finds the workspace in their list all the same. */
export async function joinThroughLink(
  session: Session,
  token: string,
  { workspaceId, status, permissionsVersion }: WorkspaceJoinPage,
  email: string | undefined,
): Promise<void> {
  const { api, queryClient, chat } = session;
  const workspaces = clientFor(api, createWorkspacesApi);
  const ask = status === "invited" ? workspaces.acceptJoin : workspaces.requestJoin;
  const answer = await ask(token, permissionsVersion, email);
  expectTools(session, workspaceId);
  queryClient.setQueryData(workspaceJoinPageQuery(workspaces, token).queryKey, answer);
  if (answer.status === "active") void refreshWorkspaceMembership(queryClient, chat.threads);
}

/** Whoever comes in by a link sets their tools up first. */
export function expectTools(
  { pendingWorkspaceTools }: Pick<Session, "pendingWorkspaceTools">,
  workspaceId: string,
): void {
  const pending = pendingWorkspaceTools.getSnapshot();
  if (!pending.includes(workspaceId)) pendingWorkspaceTools.set([...pending, workspaceId]);
}
