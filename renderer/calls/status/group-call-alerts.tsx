import { useEffect, useEffectEvent, useState } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { callStatusText } from "@/renderer/calls/texts/call-status-texts";
import { HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { type BlockedDevice, CallPermissionSheet } from "./call-permission-sheet";

type Props = Readonly<{
  call: Pick<GroupCallController, "getSnapshot" | "subscribe" | "dismiss">;
  /** The call's own screen shows, and says itself how the call ended. */
  isShowing: boolean;
  openMicrophoneSettings(): void;
  openCameraSettings(): void;
}>;

/** Tells the person what became of their call while they look elsewhere, and which device is blocked. */
export function GroupCallAlerts({ call, isShowing, openMicrophoneSettings, openCameraSettings }: Props) {
  const toasts = useToast();
  const [off, setOff] = useState<BlockedDevice>();

  const hear = useEffectEvent((state: GroupCallState, previous: GroupCallState) => {
    const { phase, failure, threadId } = state;
    const isNewPhase = phase !== previous.phase;
    if (isNewPhase && failure?.kind === "microphone") {
      if (failure.access === "denied") setOff("microphone");
      call.dismiss();
    } else if (isNewPhase && (phase === "ended" || phase === "failed") && !(isShowing && threadId)) {
      // The call isn't dismissed: its own screen may stand below whatever covers it, and offers to call again. A call
      // that is gone for good has none.
      const message = callStatusText(state) ?? "";
      toasts.show(
        phase === "failed" ? { message, failed: true } : { message, icon: <HangUpIcon size={16} /> },
      );
    }
    if (state.cameraError === "permission" && previous.cameraError !== "permission") setOff("camera");
  });

  useEffect(() => {
    let previous = call.getSnapshot();
    return call.subscribe(() => {
      const before = previous;
      // Dismissing the call changes it once more, before this change has been dealt with.
      previous = call.getSnapshot();
      hear(previous, before);
    });
  }, [call]);

  return (
    <CallPermissionSheet
      off={off}
      onClose={() => setOff(undefined)}
      open={{ microphone: openMicrophoneSettings, camera: openCameraSettings }}
    />
  );
}
