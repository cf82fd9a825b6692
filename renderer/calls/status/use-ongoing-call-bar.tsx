/*
 * Turns a call's state into the props of the sidebar's bar, except for its width and what opening
 * it does, which the caller adds. Texts and the mute button come from the state that was handed
 * in, while the sound level and the presses go to the call itself.
 */
import type { CallBarProps } from "@/renderer/calls/controls/call-bar";
import { CallLevelIndicator, callSpeakerOf } from "@/renderer/calls/controls/call-level-indicator";
import { waitsToToggle } from "@/renderer/calls/controls/control-bar-state";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { type GroupCallState, isSharingScreen } from "@/renderer/calls/records/group-call-state";
import { endsInMinutesText, whoIsThereText } from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useMinutesLeft } from "@/renderer/calls/texts/use-minutes-left";

type OngoingCallBar = Omit<CallBarProps, "compact" | "onOpen">;

export function useOngoingCallBar(
  call: Pick<GroupCallController, "level" | "setMuted" | "leave">,
  state: GroupCallState | undefined,
  title: string,
): OngoingCallBar | undefined {
  // Stands before the early return, since React needs the same hooks in the same order on each
  // render.
  const minutesLeft = useMinutesLeft(state?.endsAt);
  if (!state) return undefined;
  const { phase, muted } = state;
  return {
    indicator: (
      <CallLevelIndicator
        level={call.level}
        speaker={callSpeakerOf(state)}
        connecting={phase === "connecting"}
        size={20}
      />
    ),
    name: title || GROUP_CALL_COPY.title,
    status: statusText(state, minutesLeft),
    muted,
    canMute: !waitsToToggle(state, !muted),
    // Asks for the opposite of the `muted` that was drawn, the same change that `canMute` was
    // worked out for.
    onMute: () => call.setMuted(!muted),
    endLabel: GROUP_CALL_COPY.leave,
    onEnd: () => void call.leave(),
  };
}

/**
 * The first match wins: with 3 minutes left and a shared screen, the line tells of the end and not
 * of the sharing. Who is there comes last, as what remains when nothing is more pressing.
 */
function statusText(state: GroupCallState, minutesLeft: number | undefined): string {
  if (state.phase === "connecting") return GROUP_CALL_COPY.connecting;
  if (state.phase === "reconnecting") return GROUP_CALL_COPY.reconnecting;
  if (state.ringing) return GROUP_CALL_COPY.calling;
  if (minutesLeft !== undefined) return endsInMinutesText(minutesLeft);
  if (isSharingScreen(state)) return GROUP_CALL_COPY.sharingYourScreen;
  return whoIsThereText(state);
}
