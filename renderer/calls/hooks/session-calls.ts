import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { groupCallAvailabilityQuery } from "@/renderer/calls/call-queries";
import type {
  AssistantCalls,
  GroupCallAvailability,
  GroupCalls,
} from "@/renderer/calls/records/call-services";
import { isInAssistantCall } from "@/renderer/calls/records/group-call";
import {
  type GroupCallState,
  isGroupCallOpen,
  isInGroupCall,
} from "@/renderer/calls/records/group-call-state";
import type { IncomingCallInvitation, RingingGroupCall } from "@/renderer/calls/records/incoming-call";
import { useOptionalStore, useOptionalStorePart, useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";

/** An account's calls. Hooks that are given none answer with nothing, so that screens work without. */
export type SessionCalls = Readonly<{ calls?: AssistantCalls; groupCalls?: GroupCalls }>;

export function isInAnyCall({ calls, groupCalls }: SessionCalls): boolean {
  return (
    (calls !== undefined && isInAssistantCall(calls.call.getSnapshot())) ||
    (groupCalls !== undefined && isInGroupCall(groupCalls.call.getSnapshot()))
  );
}

export function useInAssistantCall(calls: AssistantCalls | undefined): boolean {
  return useOptionalStorePart(calls?.call, isInAssistantCall) ?? false;
}

/** Nothing until the service has told. */
export function useGroupCallAvailability({ groupCalls }: SessionCalls): GroupCallAvailability | undefined {
  return useQuery(groupCallAvailabilityQuery(groupCalls)).data;
}

/** Also while a call with the assistant runs, whatever the service offers by then. */
export function useAssistantCalls(session: SessionCalls): AssistantCalls | undefined {
  const { enabled, supportsVeskRooms } = useGroupCallAvailability(session) ?? {};
  const isTalking = useInAssistantCall(session.calls);
  return (enabled && supportsVeskRooms) || isTalking ? session.calls : undefined;
}

/** Also while there is a call, whatever the service offers by then. */
export function useGroupCallsIfEnabled(session: SessionCalls): GroupCalls | undefined {
  const isEnabled = useGroupCallAvailability(session)?.enabled;
  const threadId = useGroupCallThreadId(session.groupCalls);
  return isEnabled || threadId !== undefined ? session.groupCalls : undefined;
}

export function useSupportsVeskRooms(session: SessionCalls): boolean {
  return useGroupCallAvailability(session)?.supportsVeskRooms === true;
}

/** The thread of the current call, also once that has ended or failed. */
export function useGroupCallThreadId(groupCalls: GroupCalls | undefined): string | undefined {
  return useOptionalStorePart(groupCalls?.call, threadIdWhile(isGroupCallOpen));
}

/** The thread whose call the person is joining or has joined. */
export function useJoinedGroupCallThreadId(groupCalls: GroupCalls | undefined): string | undefined {
  return useOptionalStorePart(groupCalls?.call, threadIdWhile(isInGroupCall));
}

export function useGroupCallThreadDuringAssistantCall({
  calls,
  groupCalls,
}: SessionCalls): string | undefined {
  const threadId = useJoinedGroupCallThreadId(groupCalls);
  return useInAssistantCall(calls) ? threadId : undefined;
}

/** Without its reason while others see the screen. */
export function useIncomingAssistantCall(
  calls: AssistantCalls | undefined,
): IncomingCallInvitation | undefined {
  const invitation = useOptionalStore(calls?.incoming);
  const isWatched = useStore(screenIsWatched);
  return useMemo(
    () => (invitation && isWatched ? { ...invitation, reason: "" } : invitation),
    [invitation, isWatched],
  );
}

export function useIncomingGroupCallFor(
  groupCalls: GroupCalls | undefined,
  threadId: string,
): RingingGroupCall | undefined {
  return useOptionalStorePart(groupCalls?.incoming, (ringing) =>
    ringing.find((each) => each.threadId === threadId),
  );
}

export function declineIncomingGroupCalls({ incoming }: GroupCalls, threadId: string): void {
  for (const each of incoming.getSnapshot()) if (each.threadId === threadId) incoming.decline(each.id);
}

function threadIdWhile(holds: (state: GroupCallState) => boolean) {
  return (state: GroupCallState) => (holds(state) ? state.threadId : undefined);
}
