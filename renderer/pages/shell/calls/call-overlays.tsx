import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { type CallButton, useOutOfReach } from "@/renderer/calls/buttons-in-reach";
import { GroupCallSounds } from "@/renderer/calls/sounds/group-call-sounds";
import { GroupCallAlerts } from "@/renderer/calls/status/group-call-alerts";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { usePaneSounds } from "@/renderer/pages/window-context/cues/pane-sounds";
import type { HostContext } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";
import { silenceOthers } from "@/renderer/transcript/media/video-playback";
import { callScreen } from "./call-screen-layout";
import { GuestKnocks } from "./guest-admission-requests";
import { useShellCalls } from "./shell-calls";

const floatingCall = onDemand(() => import("./floating-call-view"));

type Props = Readonly<{ session: AccountSession; host: HostContext }>;

/** What reaches the person of their calls wherever they are in the window, and outside it. */
export function CallOverlays({ session, host }: Props) {
  const { groupCalls, joinedThreadId, rings } = useShellCalls();
  const play = usePaneSounds();
  const { callWindow } = host.windows;
  const { microphone, camera } = host.media;
  const isScreenInFront = useScreenInFront();
  const floating = useOnDemand(floatingCall, callWindow && (joinedThreadId !== undefined || rings));
  useEffect(() => {
    if (joinedThreadId !== undefined) silenceOthers();
  }, [joinedThreadId]);
  return (
    <>
      {groupCalls && (
        <>
          <GroupCallSounds call={groupCalls.call} play={play} />
          <GuestKnocks call={groupCalls.call} client={groupCalls.guests} play={play} />
          <GroupCallAlerts
            call={groupCalls.call}
            isShowing={isScreenInFront}
            openMicrophoneSettings={() => void microphone?.openSettings()}
            openCameraSettings={() => void camera?.openSettings()}
          />
        </>
      )}
      {floating && callWindow && groupCalls && (
        <floating.FloatingCallView
          {...{ session, callWindow, groupCalls, isScreenInFront }}
          media={host.media}
        />
      )}
    </>
  );
}

const NEEDED: readonly CallButton[] = ["mute", "leave"];
const NONE: readonly CallButton[] = [];

/** Whether the person has the call's own screen before them, and can mute themselves and leave there. */
function useScreenInFront(): boolean {
  const { joinedThreadId, screenThreadId } = useShellCalls();
  const isDrawn = useStore(callScreen) !== undefined;
  const isRunning = screenThreadId !== undefined && screenThreadId === joinedThreadId;
  const outOfReach = useOutOfReach(isDrawn && isRunning ? NEEDED : NONE);
  return screenThreadId !== undefined && outOfReach === undefined;
}
