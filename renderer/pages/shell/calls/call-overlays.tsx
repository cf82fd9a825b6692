import type { AccountSession } from "@/renderer/account/account-session";
import { GroupCallSounds, RingingCue } from "@/renderer/calls/sounds/group-call-sounds";
import { GroupCallAlerts } from "@/renderer/calls/status/group-call-alerts";
import { pageFullyCovered } from "@/renderer/design/composites/dialogs/page-covers";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { usePaneSounds } from "@/renderer/pages/window-context/cues/pane-sounds";
import type { HostContext } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";
import { useShellCalls } from "./shell-calls";

const floatingCall = onDemand(() => import("./floating-call-view"));

type Props = Readonly<{ session: AccountSession; host: HostContext }>;

/** What reaches the person of their calls wherever they are in the window, and outside it. */
export function CallOverlays({ session, host }: Props) {
  const { groupCalls, joinedThreadId, screenThreadId, rings } = useShellCalls();
  const play = usePaneSounds();
  const { callWindow } = host.windows;
  const { microphone, camera } = host.media;
  const isPageFullyCovered = useStore(pageFullyCovered);
  const floating = useOnDemand(floatingCall, callWindow && (joinedThreadId !== undefined || rings));
  return (
    <>
      <RingingCue ringing={rings} play={play} />
      {groupCalls && (
        <>
          <GroupCallSounds call={groupCalls.call} play={play} />
          <GroupCallAlerts
            call={groupCalls.call}
            isShowing={screenThreadId !== undefined && !isPageFullyCovered}
            openMicrophoneSettings={() => void microphone?.openSettings()}
            openCameraSettings={() => void camera?.openSettings()}
          />
        </>
      )}
      {floating && callWindow && groupCalls && (
        <floating.FloatingCallView {...{ session, callWindow, groupCalls }} media={host.media} />
      )}
    </>
  );
}
