import type { AssistantCalls, GroupCalls } from "@/renderer/calls/records/call-services";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { declineIncomingGroupCalls } from "./session-calls";
import type { GroupCallOpening } from "./use-group-call-launcher";

type Needs = Readonly<{
  calls: AssistantCalls | undefined;
  groupCalls: GroupCalls | undefined;
  onOpenThread(threadId: string): void;
}>;

/** What the person can do when the assistant calls. Both functions stay the same. */
export function useIncomingAssistantCallActions({ calls, groupCalls, onOpenThread }: Needs) {
  const toasts = useToast();
  const answer = useStableCallback(() => {
    const invitation = calls?.incoming.getSnapshot();
    if (!calls || !invitation) return;
    if (groupCalls && isInGroupCall(groupCalls.call.getSnapshot())) {
      toasts.show({ message: rendererCopy["group_call.busy_answering"], failed: true });
      return;
    }
    calls.incoming.answer();
    onOpenThread(invitation.threadId);
  });
  const decline = useStableCallback(() => calls?.incoming.decline());
  return { answer, decline };
}

/** Answers and declines whatever rings in a thread. Both functions stay the same. */
export function useIncomingCallHandlers({
  opening,
  ...needs
}: Needs & Readonly<{ opening: GroupCallOpening }>) {
  const { calls, groupCalls } = needs;
  const assistant = useIncomingAssistantCallActions(needs);
  const isAssistants = (threadId: string) => calls?.incoming.getSnapshot()?.threadId === threadId;
  const onAnswerCall = useStableCallback((threadId: string) => {
    if (isAssistants(threadId)) assistant.answer();
    else opening.join(threadId);
  });
  const onDeclineCall = useStableCallback((threadId: string) => {
    if (isAssistants(threadId)) assistant.decline();
    else if (groupCalls) declineIncomingGroupCalls(groupCalls, threadId);
  });
  return { onAnswerCall, onDeclineCall };
}
