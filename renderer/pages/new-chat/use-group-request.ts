import { useMemo, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { InvitationFlow, Invitations } from "@/renderer/pages/window-context/invitations";
import { PERSONAL_SCOPE, useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useOnAbort } from "@/renderer/pages/window-context/use-on-abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

/** A new group that somebody asked for. */
export type GroupRequest = InvitationFlow &
  Readonly<{
    people: readonly Person[];
    /** The group is made for a call, which begins as soon as it is there. */
    startsCall?: boolean;
  }>;

/**
 * The new-chat dialog shows a request in place of its own pages, for as long as there is one. A request from beside a chat
 * has a dialog of its own there, and stays while the other is used.
 */
export function useGroupRequest(onOpenChange: (open: boolean) => void) {
  const { enabled, workspaces, select } = useWorkspaceScope();
  const toast = useToast();
  const [request, setRequest] = useState<GroupRequest>();
  const [besideChat, setBesideChat] = useState<GroupRequest>();

  const changeOpen = useStableCallback((open: boolean) => {
    if (!open) setRequest(undefined);
    onOpenChange(open);
  });
  useOnAbort(request?.signal, () => changeOpen(false));
  const closeBesideChat = useStableCallback(() => setBesideChat(undefined));
  useOnAbort(besideChat?.signal, closeBesideChat);

  const show = useStableCallback((next: GroupRequest) => {
    if (next.stack) return setBesideChat(next);
    setRequest(next);
    changeOpen(true);
  });
  const openNewGroup = useStableCallback<Parameters<Invitations["openNewGroup"]>, void>(
    (people, flow, thread) => {
      const workspaceId = thread?.workspaceId;
      if (enabled && workspaceId !== undefined && !workspaces.some(({ id }) => id === workspaceId)) {
        toast.show({ message: rendererCopy["sharing.people_load_failed"], failed: true });
        return;
      }
      if (enabled && thread) select(workspaceId ?? PERSONAL_SCOPE);
      show({ people, ...flow });
    },
  );

  const keymap = useCommandChords();
  useCommandShortcuts(
    useMemo(() => [commandEntry(keymap, "new-group", () => show({ people: [] }))], [keymap, show]),
  );
  const pickPeopleForCall = useStableCallback(() => show({ people: [], startsCall: true }));
  return { request, changeOpen, besideChat, closeBesideChat, openNewGroup, pickPeopleForCall };
}
