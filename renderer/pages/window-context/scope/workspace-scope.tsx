import { type UseQueryResult, useQuery } from "@tanstack/react-query";
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { emailViewsQuery } from "@/renderer/platform/people/people-api";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { type InvitationNotices, useInvitationNotices } from "./use-invitation-notices";

/** The scope of the chats that belong to no workspace of the person's. Every other scope is a workspace's id. */
export const PERSONAL_SCOPE = "all";

/** The id of the scope's workspace. None for the personal one. */
export function workspaceIdOf(scope: string): string | undefined {
  return scope === PERSONAL_SCOPE ? undefined : scope;
}

/** Which of the person's chats the window shows. */
export type WorkspaceScope = Readonly<{
  /** The service's choice. While it is off, the personal scope is the only one and shows every chat. */
  enabled: boolean;
  emails: readonly string[];
  /** Those that the person is an active member of. */
  workspaces: readonly Workspace[];
  invitations: readonly Workspace[];
  selected: string;
  select(scope: string): void;
  workspace: Workspace | undefined;
  workspaceId: string | undefined;
  isPersonal: boolean;
  /** Where a chat shows. A guest in a workspace's chat finds it among their own. */
  scopeOf(thread: Pick<Thread, "workspaceId">): string;
  /** Like `scopeOf`, the same function for as long as it gives the same answers. */
  shows(thread: Pick<Thread, "workspaceId">): boolean;
  /** The e-mail view that lists of people ask the service for. */
  peopleView: "all" | undefined;
  /** The workspaces have been asked for, whatever came of it. */
  loaded: boolean;
  viewsLoaded: boolean;
  /** Which chats show where is as sure as it will get for now, be it from an earlier run. */
  known: boolean;
  /** At least `selected` is as sure, so a screen may choose a first chat or follow a link. */
  settled: boolean;
}>;

const NONE: readonly never[] = [];

export const WorkspaceScopeContext = createContext<WorkspaceScope>({
  enabled: false,
  emails: NONE,
  workspaces: NONE,
  invitations: NONE,
  selected: PERSONAL_SCOPE,
  select() {},
  workspace: undefined,
  workspaceId: undefined,
  isPersonal: true,
  scopeOf: () => PERSONAL_SCOPE,
  shows: () => true,
  peopleView: undefined,
  loaded: false,
  viewsLoaded: true,
  known: true,
  settled: true,
});

export function useWorkspaceScope(): WorkspaceScope {
  return use(WorkspaceScopeContext);
}

/** Whether the viewer is in a workspace's chat without being in the workspace, and so can invite nobody there. */
export function useIsGuest(thread: Pick<Thread, "workspaceId"> | undefined): boolean {
  const { enabled, scopeOf } = useWorkspaceScope();
  return enabled && thread?.workspaceId !== undefined && scopeOf(thread) !== thread.workspaceId;
}

type Props = InvitationNotices &
  Readonly<{
    session: Pick<AccountSession, "people" | "workspaces"> &
      Readonly<{
        account: Readonly<{ auth: Readonly<{ uid: string }> }>;
        chat: Readonly<{ threads: Pick<ThreadsStore, "refreshQuietly"> }>;
      }>;
    /** Keeps the selection. Without it, the selection ends with the provider. */
    view?: ObservableValue<string>;
    children: ReactNode;
  }>;

export function WorkspaceScopeProvider({ session, view, notify, clear, children }: Props) {
  const [ownView] = useState(() => createObservableValue(PERSONAL_SCOPE));
  const selection = view ?? ownView;
  const stored = useStore(selection);
  const views = useQuery(emailViewsQuery(session.people));
  const list = useQuery(workspacesQuery(session.workspaces));

  const enabled = views.data?.enabled === true;
  const emails = views.data?.enabled ? views.data.emails : NONE;
  const workspaces = useMemo(() => withStatus(list.data, "active"), [list.data]);
  const invitations = useMemo(() => withStatus(list.data, "invited"), [list.data]);
  const workspace = enabled ? workspaces.find(({ id }) => id === stored) : undefined;
  const workspaceId = workspace?.id;
  const [joinedIds, setJoinedIds] = useState<ReadonlySet<string>>(new Set());
  if (workspaces.some(({ id }) => !joinedIds.has(id)))
    setJoinedIds(new Set([...joinedIds, ...workspaces.map(({ id }) => id)]));
  // The list may have the chats of a workspace that the person has left until it is read again. They are no guest's.
  const hasLeft = joinedIds.size > workspaces.length;
  const { threads } = session.chat;
  useEffect(() => {
    if (!hasLeft) return undefined;
    let isLatest = true;
    const forget = () => isLatest && setJoinedIds(new Set(workspaces.map(({ id }) => id)));
    void threads.refreshQuietly().then(forget);
    return () => {
      isLatest = false;
    };
  }, [hasLeft, workspaces, threads]);
  const isListed = list.data !== undefined;
  const scopeOf = useCallback<WorkspaceScope["scopeOf"]>(
    ({ workspaceId: id }) => (id === undefined || (isListed && !joinedIds.has(id)) ? PERSONAL_SCOPE : id),
    [isListed, joinedIds],
  );
  const shows = useCallback<WorkspaceScope["shows"]>(
    (thread) => !enabled || scopeOf(thread) === (workspaceId ?? PERSONAL_SCOPE),
    [enabled, scopeOf, workspaceId],
  );

  const loaded = list.isFetched;
  const viewsLoaded = views.isFetched;
  const known = useHasBeenTrue(needsNoWaitingFor(list) && needsNoWaitingFor(views));
  const settled = stored === PERSONAL_SCOPE || known;

  // What an earlier run remembered is not the service's word.
  const isHeard = loaded && list.isSuccess;
  useInvitationNotices(isHeard ? invitations : undefined, session.account.auth.uid, { notify, clear });

  const scope = useMemo<WorkspaceScope>(
    () => ({
      enabled,
      emails,
      workspaces,
      invitations,
      selected: workspace?.id ?? PERSONAL_SCOPE,
      select: selection.set,
      workspace,
      workspaceId: workspace?.id,
      isPersonal: !workspace,
      scopeOf,
      shows,
      peopleView: enabled ? "all" : undefined,
      loaded,
      viewsLoaded,
      known,
      settled,
    }),
    [
      enabled,
      emails,
      workspaces,
      invitations,
      workspace,
      selection,
      scopeOf,
      shows,
      loaded,
      viewsLoaded,
      known,
      settled,
    ],
  );
  return <WorkspaceScopeContext value={scope}>{children}</WorkspaceScopeContext>;
}

function withStatus(
  list: readonly Workspace[] | undefined,
  status: Workspace["status"],
): readonly Workspace[] {
  return list?.filter((workspace) => workspace.status === status) ?? NONE;
}

/** Offline the retries take seconds to minutes, and rest while the window is hidden: they go on behind the screen. */
function needsNoWaitingFor(query: UseQueryResult): boolean {
  return query.data !== undefined || query.isFetched || isOfflineError(query.failureReason);
}
