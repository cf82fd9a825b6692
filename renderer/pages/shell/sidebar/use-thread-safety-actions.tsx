/*
 * Keeps the state of two dialogs, one to block a person and one to report a group, and returns the
 * callbacks that open them and the node that holds them. A callback stores its subject and names
 * the dialog to open; the node includes that dialog once both its module and its subject are
 * there. One value says which is open, so the two can't be open together.
 */
import { type ReactNode, useCallback, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { threadRemovalFor } from "@/renderer/pages/chat-list/archived/thread-removal";
import { useUpdateFailure } from "@/renderer/pages/window-context/commands/use-update-failure";
import { onDemand } from "@/renderer/platform/on-demand";
import type { Person } from "@/renderer/platform/people/person";
import { leaveThreadAndRefresh } from "@/renderer/threads/leave-thread-and-refresh";

const blockSuggestion = onDemand(() => import("@/renderer/pages/people/moderation/block-suggestion-dialog"));
const leaveSuggestion = onDemand(() => import("@/renderer/pages/people/moderation/leave-suggestion-dialog"));

export type ThreadSafetyActions = Readonly<{
  block(person: Person): void;
  reportGroup(threadId: string): void;
  dialogs: ReactNode;
}>;

/** What the chats' menus do against others. A dialog's last subject stays, and another one starts it afresh. */
export function useThreadSafetyActions(
  session: AccountSession,
  onLeft: (threadId: string) => unknown,
): ThreadSafetyActions {
  const { threads } = session.chat;
  const showFailure = useUpdateFailure();
  // The person is kept as the menu gave them, whereas a group is kept by id and looked up at each
  // render.
  const [person, setPerson] = useState<Person>();
  const [groupId, setGroupId] = useState<string>();
  const [open, setOpen] = useState<"block" | "report">();
  // Has to stay the same function: it is a dependency of the memo below, which would otherwise be
  // rebuilt at each render.
  const close = useCallback(() => setOpen(undefined), []);
  const block = useOpenedOnDemand(blockSuggestion, open === "block", close);
  const leave = useOpenedOnDemand(leaveSuggestion, open === "report", close);
  // May be undefined even with an id, when the store has no such thread. The report dialog still
  // gets the id then, but doesn't offer to leave.
  const group = groupId === undefined ? undefined : threads.peek(groupId);

  const { profileId } = session.account;

  // The sidebar renders with every event of the chat list, and they have nothing to do with most.
  const dialogs = useMemo(
    () => (
      <>
        {block && person && (
          <block.BlockSuggestionDialog
            key={person.id}
            session={session}
            person={{ id: person.id, name: fullNameOf(person) }}
            open={open === "block"}
            onOpenChange={close}
          />
        )}
        {leave && groupId !== undefined && (
          <leave.LeaveSuggestionDialog
            key={groupId}
            session={session}
            threadId={groupId}
            open={open === "report"}
            onOpenChange={close}
            canLeave={group !== undefined && threadRemovalFor(group, profileId)?.kind === "leave"}
            isPublic={group?.isWorkspaceVisible}
            onLeave={() => void leaveThreadAndRefresh(threads, groupId, onLeft).catch(showFailure)}
          />
        )}
      </>
    ),
    [session, profileId, threads, block, person, leave, groupId, group, open, close, onLeft, showFailure],
  );

  // This object and its two callbacks are new at each render; only dialogs keeps its identity.
  return {
    block(chosen) {
      // React applies both updates in one render, so the dialog doesn't open for the person chosen
      // before.
      setPerson(chosen);
      setOpen("block");
    },
    reportGroup(threadId) {
      setGroupId(threadId);
      setOpen("report");
    },
    dialogs,
  };
}
