import type { AssistantCalls, GroupCalls } from "@/renderer/calls/records/call-services";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useOptionalStorePart } from "@/renderer/platform/state/use-store";
import { useInAssistantCall } from "./session-calls";

/** The running call's microphone and camera, for commands. Without a call the functions do nothing. */
export function useActiveCallControls(calls: AssistantCalls | undefined, groupCalls: GroupCalls | undefined) {
  const isTalking = useInAssistantCall(calls);
  const isInGroup = useOptionalStorePart(groupCalls?.call, isInGroupCall) ?? false;
  const isGroupMuted = useOptionalStorePart(groupCalls?.call, ({ muted }) => muted);
  const isAssistantMuted = useOptionalStorePart(calls?.call, ({ muted }) => muted);
  const hasCamera = useOptionalStorePart(groupCalls?.call, ({ camera }) => camera);

  const toggleMute = useStableCallback(() => {
    const group = groupCalls?.call.getSnapshot();
    if (group && isInGroupCall(group)) return groupCalls?.call.toggleMuted();
    const assistant = calls?.call.getSnapshot();
    if (assistant?.phase === "connected") calls?.call.setMuted(!assistant.muted);
  });
  const toggleCamera = useStableCallback(() => {
    const group = groupCalls?.call.getSnapshot();
    if (group && isInGroupCall(group)) groupCalls?.call.setCamera(!group.camera);
  });

  return {
    on: isTalking || isInGroup,
    muted: (isInGroup ? isGroupMuted : isAssistantMuted) === true,
    camera: isInGroup && hasCamera === true,
    toggleMute,
    toggleCamera,
  };
}
