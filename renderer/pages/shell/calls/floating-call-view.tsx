import { useEffect, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { answerOf, useOutOfReach } from "@/renderer/calls/buttons-in-reach";
import { ScreenSharePicker } from "@/renderer/calls/controls/screen-share-picker";
import { useAudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import { FloatingCall } from "@/renderer/calls/floating/floating-call";
import { EMPTY_CALL_LINES } from "@/renderer/calls/hooks/incoming-call-lines";
import type { GroupCalls } from "@/renderer/calls/records/call-services";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isSharingScreen } from "@/renderer/calls/records/group-call-state";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";
import type { CallWindow } from "@/renderer/platform/host/call-window";
import type { HostMedia } from "@/renderer/platform/host/host";
import { useOptionalStore, useStorePart } from "@/renderer/platform/state/use-store";
import { FloatingCallWindowHost } from "./floating-call-window-host";
import { GuestAdmissionRequests } from "./guest-admission-requests";
import { useShellCalls } from "./shell-calls";
import { useCallThreadSummary } from "./use-call-thread-summary";

type Props = Readonly<{
  session: AccountSession;
  callWindow: CallWindow;
  groupCalls: GroupCalls;
  /** The person has the call before them in the application window. */
  isScreenInFront: boolean;
  media: HostMedia;
}>;

/** Keeps a call in sight, or lets one ring, over the other applications. */
export function FloatingCallView({ session, callWindow, groupCalls, isScreenInFront, media }: Props) {
  const { call, guests } = groupCalls;
  const audioDevices = useAudioDeviceChoices(groupCalls.audioDevices);
  const { joinedThreadId } = useShellCalls();
  const opening = useGroupCallOpening();
  const { title, picture } = useCallThreadSummary(session, joinedThreadId, 32);
  const ringing = useFloatingRingingPrompt(session);
  const [isPicking, setPicking] = useState(false);
  const isLive = joinedThreadId !== undefined;
  if (isPicking && !isLive) setPicking(false);
  useCallWindowProtection(callWindow, call);

  function expand() {
    if (joinedThreadId !== undefined) opening?.open(joinedThreadId);
    callWindow.showApplication();
  }

  return (
    <>
      <FloatingCallWindowHost
        callWindow={callWindow}
        live={isLive}
        ringing={ringing !== undefined}
        screenShown={isScreenInFront}
        answerShown={ringing?.isAnswerShown === true}
      >
        <FloatingCall
          {...{ call, title, picture, audioDevices, ringing }}
          guestRequests={<GuestAdmissionRequests call={call} client={guests} />}
          onExpand={expand}
          onShareScreen={() => {
            expand();
            setPicking(true);
          }}
          onFit={callWindow.fit}
          onClickArea={callWindow.takeClicks}
        />
      </FloatingCallWindowHost>
      <ScreenSharePicker
        open={isPicking}
        onOpenChange={setPicking}
        list={call.screenSources}
        openSettings={media.displayCapture?.openSettings}
        onShare={(source) => {
          setPicking(false);
          call.shareScreen(source);
        }}
      />
    </>
  );
}

/** The first of the calls that ring, or the first that can't be answered in the application window. */
function useFloatingRingingPrompt(session: AccountSession) {
  const { rings, list } = useShellCalls();
  const calls = rings ? list.incomingCalls : EMPTY_CALL_LINES;
  const outOfReach = useOutOfReach([...calls.keys()].map(answerOf));
  const [threadId, incoming] =
    [...calls].find(([each]) => answerOf(each) === outOfReach) ?? [...calls][0] ?? [];
  const { title, picture } = useCallThreadSummary(session, threadId, 72);
  if (threadId === undefined || !incoming) return undefined;
  return {
    threadId,
    title,
    picture,
    ...incoming,
    isAnswerShown: outOfReach === undefined,
    onAnswer: () => list.onAnswerCall(threadId),
    onDecline: () => list.onDeclineCall(threadId),
  };
}

/** A shared screen would show the call to itself. Starting to share counts already. */
function useCallWindowProtection(callWindow: CallWindow, call: GroupCallController): void {
  const isSharing = useStorePart(call, (state) => isSharingScreen(state) || state.changing.has("screen"));
  const isHidden = useOptionalStore(callWindow.hiddenFromCaptures) === true;
  const isProtected = isSharing || isHidden;
  useEffect(() => callWindow.protect(isProtected), [callWindow, isProtected]);
}
