/*
 * Gathers the people that the new-chat and invitation dialogs offer from two sources: the viewer's
 * own list, read by a query, and the members of the workspace in scope, derived from what the
 * scope holds. With a workspace in scope its members take the place of the own list in
 * `newChatPeople`, while `state` stays with the own list. A dialog that opens renews just one
 * source, the one that `showsMembers` picks.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import {
  useWorkspaceScope,
  type WorkspaceScope,
} from "@/renderer/pages/window-context/scope/workspace-scope";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createPeopleDirectoryApi, peopleListQuery } from "@/renderer/platform/people/people-directory";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { type PeopleState, workspaceMembersDirectory } from "./people-state";

type Session = Pick<AccountSession, "api"> &
  Readonly<{ account: Pick<AccountSession["account"], "profileId"> }>;

type Dialogs = Readonly<{
  isNewChatOpen: boolean;
  isInviteOpen: boolean;
  /** Of the thread that people are invited into. */
  inviteWorkspaceId?: string;
}>;

export type NewChatPeople = Readonly<{
  /** The person's own people, whatever the scope. */
  state: PeopleState;
  /** Those of the scope. */
  newChatPeople: PeopleState;
  /** Only in a workspace: the ids of `newChatPeople`. */
  memberIds: ReadonlySet<string> | undefined;
  retry(): void;
  retryWorkspace(): void;
  views: WorkspaceScope;
}>;

/** Whom the dialogs that start chats and invite people offer. Each opening reads them anew. */
export function useNewChatPeople(session: Session, dialogs: Dialogs): NewChatPeople {
  const { isNewChatOpen, isInviteOpen, inviteWorkspaceId } = dialogs;
  const queryClient = useQueryClient();
  const viewerId = session.account.profileId;
  const views = useWorkspaceScope();
  const { workspace, workspaceId, viewsLoaded } = views;

  const people = clientFor(session.api, createPeopleDirectoryApi);
  // The view is an input of the query, so opening an invitation switches to the list without a
  // view, and closing it switches back.
  const { data, isError, refetch } = useQuery({
    ...peopleListQuery(people, isInviteOpen ? undefined : views.peopleView),
    enabled: viewsLoaded,
  });
  // Data goes before the error: when a later read fails, the list that was loaded stays, and
  // "failed" is left for having nothing to show.
  const state = useMemo((): PeopleState => {
    if (data) return { kind: "loaded", people: data };
    return { kind: isError ? "failed" : "loading" };
  }, [data, isError]);

  const retry = useStableCallback(() => void refetch());
  const retryWorkspace = useStableCallback(
    () => void queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.list() }),
  );

  // A new chat goes by the workspace in scope, an invitation by that of its thread; the two can
  // differ.
  const showsMembers =
    views.enabled &&
    ((isNewChatOpen && workspaceId !== undefined) || (isInviteOpen && inviteWorkspaceId !== undefined));
  // Opening an invitation can change the query and so start a read by itself. `cancelRefetch:
  // false` joins that read, where the default would cancel it and ask a second time.
  const renew = useStableCallback(() => {
    if (showsMembers) retryWorkspace();
    else void refetch({ cancelRefetch: false });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another scope or thread has people of its own
  useEffect(() => {
    // The effect also runs when a dialog closes; with both closed nothing is read.
    if (viewsLoaded && (isNewChatOpen || isInviteOpen)) renew();
  }, [viewsLoaded, isNewChatOpen, isInviteOpen, workspaceId, inviteWorkspaceId, renew]);

  const members = useMemo(
    () => (workspace ? workspaceMembersDirectory(workspace, viewerId) : undefined),
    [workspace, viewerId],
  );
  // Undefined as well while the members aren't loaded, so an absent set doesn't prove that there
  // is no workspace.
  const memberIds = useMemo(
    () => (members?.kind === "loaded" ? new Set(members.people.users.map(({ id }) => id)) : undefined),
    [members],
  );
  // Members that are still loading or have failed are passed on as such; the own list steps in
  // only without a workspace.
  return { state, newChatPeople: members ?? state, memberIds, retry, retryWorkspace, views };
}
