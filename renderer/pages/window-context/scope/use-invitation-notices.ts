import { useEffect, useRef } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type WorkspaceInvitationNotice = Readonly<{
  id: string;
  workspaceId: string;
  title: string;
  body: string;
  silent: boolean;
}>;

export type InvitationNotices = Readonly<{
  notify?(notice: WorkspaceInvitationNotice, userId: string): void;
  clear?(workspaceIds: readonly string[]): void;
}>;

/**
 * Raises a notice for each invitation that arrives, and takes it back when the invitation goes. Those of the first
 * answer are no news. `invitations` is absent while the service's last word on them is not known.
 */
export function useInvitationNotices(
  invitations: readonly Workspace[] | undefined,
  userId: string,
  { notify, clear }: InvitationNotices,
): void {
  const known = useRef<ReadonlyMap<string, Workspace>>(undefined);

  useEffect(() => {
    if (!invitations) return;
    const before = known.current;
    const now = new Map(invitations.map((workspace) => [workspace.invitationId ?? workspace.id, workspace]));
    known.current = now;
    if (!before) return;

    // First, since a renewed invitation's notice takes the place of the old one's.
    const gone = [...before].filter(([id]) => !now.has(id)).map(([, workspace]) => workspace.id);
    if (gone.length > 0) clear?.([...new Set(gone)]);
    for (const [id, workspace] of now) if (!before.has(id)) notify?.(noticeOf(id, workspace), userId);
  }, [invitations, userId, notify, clear]);
}

function noticeOf(id: string, { id: workspaceId, name }: Workspace): WorkspaceInvitationNotice {
  return {
    id,
    workspaceId,
    title: rendererCopy["workspace.invitation.title"]({ name }),
    body: rendererCopy["workspace.invitation.notification"],
    silent: false,
  };
}
