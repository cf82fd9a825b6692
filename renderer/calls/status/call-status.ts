import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  controlFailureText,
  endsInMinutesText,
  whoIsThereText,
} from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";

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
