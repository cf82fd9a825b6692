import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { shortCallName } from "@/renderer/calls/screen/people/call-people";
import {
  controlFailureText,
  endsInMinutesText,
  whoIsThereText,
} from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What one line says of a call: some words, or who is there and since when the person is too. */
export type CallStatus =
  | Readonly<{ words: string }>
  | Readonly<{ people: string | undefined /** Epoch milliseconds. */; since: number }>;

type Told = Pick<
  GroupCallState,
  "phase" | "ringing" | "mutedByRoom" | "controlFailure" | "veskCall" | "participants" | "connectedAt"
>;

export function callStatus(state: Told, minutesLeft: number | undefined): CallStatus {
  const notice = callNotice(state, minutesLeft);
  if (notice) return { words: notice };
  const { veskCall, connectedAt } = state;
  const people = veskCall ? undefined : whoIsThereText(state);
  return connectedAt === undefined ? { words: people ?? "" } : { people, since: connectedAt };
}

/** What the person should know right now, if anything. */
export function callNotice(state: Told, minutesLeft: number | undefined): string | undefined {
  if (state.phase === "connecting") return GROUP_CALL_COPY.connecting;
  if (state.phase === "reconnecting") return GROUP_CALL_COPY.reconnecting;
  if (state.ringing) return GROUP_CALL_COPY.calling;
  if (state.mutedByRoom) return GROUP_CALL_COPY.mutedByRoom;
  return (
    controlFailureText(state.controlFailure) ??
    (minutesLeft === undefined ? undefined : endsInMinutesText(minutesLeft))
  );
}

/** For whoever shares their screen, and doesn't see the people. Whoever has waited longest comes first. */
export function raisedHandsText({ participants }: Pick<GroupCallState, "participants">): string | undefined {
  const names = participants
    .filter(({ isHandRaised, isLocal, isOtherDevice }) => isHandRaised && !isLocal && !isOtherDevice)
    .sort((a, b) => (a.handRaisedAt ?? 0) - (b.handRaisedAt ?? 0))
    .map(shortCallName);
  if (names.length === 0) return undefined;
  return rendererCopy["chat.typing.agent"]({
    name: listFormat().format(names),
    activity: rendererCopy["group_call.tile.hand_raised"],
  });
}
