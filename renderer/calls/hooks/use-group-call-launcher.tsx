import { type ReactNode, useMemo, useState } from "react";
import type { AssistantCalls, GroupCalls } from "@/renderer/calls/records/call-services";
import { isInAssistantCall } from "@/renderer/calls/records/group-call";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Opens the calls of threads. It stays the same object. */
export type GroupCallOpening = Readonly<{
  /** Answers whether it went ahead. `onJoin` then leads to the call, instead of opening its thread. */
  open(threadId: string, onJoin?: () => void): boolean;
  /** The same for a call that others are in or that rings. Nobody is rung for one that is over by then. */
  join(threadId: string, onJoin?: () => void): boolean;
}>;

type Needs = Readonly<{
  calls: AssistantCalls | undefined;
  groupCalls: GroupCalls | undefined;
  onOpenThread(threadId: string): void;
  /** The person is to see the call, whatever they looked at in its thread. */
  showCall(threadId: string): void;
}>;

type Goal = Readonly<{ threadId: string; onJoin?: () => void; joinsOnly?: boolean }>;

/** Lets one call run at a time. `confirmation` asks before the person leaves one for another. */
export function useGroupCallLauncher({
  calls,
  groupCalls,
  onOpenThread,
  showCall,
}: Needs): Readonly<{ actions: GroupCallOpening; confirmation: ReactNode }> {
  const toasts = useToast();
  const [next, setNext] = useState<Goal>();

  const open = useStableCallback((threadId: string, onJoin?: () => void) => start({ threadId, onJoin }));
  const joinRunning = useStableCallback((threadId: string, onJoin?: () => void) =>
    start({ threadId, onJoin, joinsOnly: true }),
  );

  function start(goal: Goal): boolean {
    if (!groupCalls) return false;
    const current = groupCalls.call.getSnapshot();
    const isInCall = isInGroupCall(current);
    if (isInCall && current.threadId === goal.threadId) goTo(goal);
    else if (calls && isInAssistantCall(calls.call.getSnapshot())) {
      toasts.show({ message: rendererCopy["group_call.busy"], failed: true });
      return false;
    } else if (isInCall) setNext(goal);
    else join(groupCalls, goal);
    return true;
  }

  function join({ call, incoming }: GroupCalls, goal: Goal): void {
    const { threadId, joinsOnly } = goal;
    if (calls?.incoming.getSnapshot()?.threadId === threadId) calls.incoming.answer();
    else {
      const ringing = incoming.getSnapshot().find((each) => each.threadId === threadId && each.invitation);
      const answer = ringing?.invitation && { id: ringing.invitation.id, requestId: crypto.randomUUID() };
      if (joinsOnly) call.joinRunning(threadId, answer);
      else call.join(threadId, answer);
    }
    goTo(goal);
  }

  function goTo({ threadId, onJoin }: Goal): void {
    if (onJoin) onJoin();
    else onOpenThread(threadId);
    showCall(threadId);
  }

  async function switchCalls(): Promise<void> {
    if (!groupCalls || !next) return;
    const { call } = groupCalls;
    const { threadId } = call.getSnapshot();
    // Nobody loses a call for one that is over.
    const obstacle = next.joinsOnly && (await obstacleTo(groupCalls, next.threadId));
    if (obstacle) {
      toasts.show({ message: rendererCopy[obstacle], failed: true });
      return;
    }
    // The person may have hung up meanwhile, and perhaps gone to another call.
    const now = call.getSnapshot().threadId;
    if (now !== threadId || now === next.threadId) return;
    await call.leave();
    join(groupCalls, next);
  }

  return {
    actions: useMemo(() => ({ open, join: joinRunning }), [open, joinRunning]),
    confirmation: (
      <ConfirmDialog
        open={next !== undefined}
        onOpenChange={() => setNext(undefined)}
        title={rendererCopy["group_call.switch_title"]}
        description={rendererCopy["group_call.switch_message"]}
        confirmLabel={rendererCopy["group_call.leave_and_join"]}
        destructive={false}
        onConfirm={switchCalls}
      />
    ),
  };
}

async function obstacleTo({ isOver }: GroupCalls, threadId: string) {
  try {
    return (await isOver(threadId)) ? "voice_call.ended" : undefined;
  } catch {
    return "voice_call.error.unavailable";
  }
}
