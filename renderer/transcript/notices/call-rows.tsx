/*
 * Draws the transcript's rows about calls: a line for a group call, a card for a phone call and a
 * toggle for a call's transcript. The rows bring the data, while joining, opening and cancelling
 * come from contexts, so the join button and the phone card are left out where no provider stands
 * above them. A group call's line is one string joined from pieces, and the part that shimmers is
 * found by counting characters in it, so the order of the pieces matters.
 */
import { use } from "react";
import type { GroupCallRecord } from "@/renderer/chat/model/call-records";
import { isAgentId } from "@/renderer/chat/model/members";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { isInBrowser } from "@/renderer/platform/in-browser";
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  ASSISTANT_AUTHOR,
  type CallTranscriptRow,
  type GroupCallRow,
  type PhoneCallRow,
} from "@/renderer/transcript/rows/transcript-row";
import { MessageSenderFrame } from "@/renderer/transcript/senders/sender-frame";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { GroupCallCardContext } from "@/renderer/transcript/transcript-contexts";
import { FoldToggle } from "./fold-toggle";
import { NoticeLine } from "./notice-line";
import { PhoneCallCardContext } from "./phone-call-cards";

export function GroupCallLine({ row: { call, missed } }: Readonly<{ row: GroupCallRow }>) {
  const { callerId = "", startedByName, startedAt, endedAt } = call;
  const { members, participantIds } = use(ThreadPeopleContext) ?? {};
  // A member's current name wins over the one stored with the call, which serves when the caller
  // isn't among the members.
  const caller = members?.get(callerId);
  const name = caller ? fullNameOf(caller, members) : startedByName;
  // The event decides this, not the state. Until the call is over, its notes and its length stay
  // out of the line, even if the record has them.
  const isOver = call.event !== "started";
  const hasLasted = isOver && !missed && !isUnanswered(call, participantIds);
  const main = rendererCopy[missed ? "group_call.missed" : groupCallTextKey(call)];
  const notes = isOver ? notesText(call.notesState) : undefined;
  const isRunning = !isOver && (call.state === "active" || call.state === "starting");
  const awaitsNotes = isOver && call.notesState === "pending";
  // The first piece must stay `main` and the notes must stay last while they are pending, because
  // the ranges below are measured from the two ends. The desktop hint can't follow pending notes:
  // it needs a running call, they need one that is over.
  const text = joined(
    main,
    name && rendererCopy["chat.call.started_by"]({ name }),
    hasLasted && startedAt && endedAt ? formatDurationBetween(startedAt, endedAt) : undefined,
    notes,
    isRunning && isInBrowser() ? rendererCopy["common.desktop_only"] : undefined,
  );

  // The range covers just the notes: in “Call ended · Preparing notes…” it begins after the
  // separator and runs to the end of the text.
  if (awaitsNotes && notes)
    return (
      <NoticeLine
        text={text}
        progress={[text.length - notes.length, text.length]}
        trailing={<Spinner size={12} />}
      />
    );
  // While the call connects, the first piece shimmers. Otherwise the range is [0, 0], which
  // `NoticeLine` takes as none, so the text is drawn plain.
  return (
    <NoticeLine
      text={text}
      progress={[0, call.state === "starting" ? main.length : 0]}
      trailing={isRunning && <JoinCallButton />}
    />
  );
}

function JoinCallButton() {
  const card = use(GroupCallCardContext);
  const track = useTrackAction();
  // Without a card there is nothing to join, and the line stands without a button.
  if (!card) return null;
  const { isJoined, open } = card;
  return (
    <Button
      variant="tertiary"
      size="small"
      onClick={track(isJoined ? "return_to_group_call" : "join_group_call", () => open())}
    >
      {rendererCopy[isJoined ? "chat.call.return_to_call" : "chat.call.join"]}
    </Button>
  );
}

/** The assistant's own words can't say how the call goes on, so it has a card among them. */
export function PhoneCallPlace({ row: { call, messageId } }: Readonly<{ row: PhoneCallRow }>) {
  // The two callbacks take their arguments in different orders: `open` wants the message first,
  // `cancel` the call's id. Where `cancel` is absent, the card gets no `onCancel` at all.
  const cards = use(PhoneCallCardContext);
  if (!cards) return null;
  const { Card, open, cancel } = cards;
  return (
    <MessageSenderFrame author={ASSISTANT_AUTHOR} startsRun={false}>
      <Card
        call={call}
        onOpen={() => open(messageId, call)}
        onCancel={cancel && (() => cancel(call.id, messageId))}
      />
    </MessageSenderFrame>
  );
}

export function CallTranscriptToggle({ row }: Readonly<{ row: CallTranscriptRow }>) {
  // `minutes` is tested against undefined, so a count of 0 is still shown. Two lines without
  // minutes read “Call transcript · 2 lines”.
  const { callId, lineIds, minutes, expanded } = row;
  return (
    <FoldToggle
      foldId={callId}
      expanded={expanded}
      action="call_transcript"
      description={rendererCopy[expanded ? "chat.call.transcript.hide" : "chat.call.transcript.show"]}
    >
      {joined(
        rendererCopy["chat.call.transcript.title"],
        minutes === undefined ? undefined : rendererCopy["chat.call.transcript.minutes"]({ count: minutes }),
        rendererCopy["chat.call.transcript.lines"]({ count: lineIds.length }),
      )}
    </FoldToggle>
  );
}

/** In a group, some can have missed a call that others took. */
function isUnanswered(
  { callerId, missedBy }: GroupCallRecord,
  participantIds: readonly string[] = [],
): boolean {
  // The caller and the agents don't count as called. An agent is not in `missedBy` as a person
  // would be, and would make a missed call look answered.
  const called = participantIds.filter((id) => id !== callerId && !isAgentId(id));
  // With nobody left to count, `every` would be true, hence the check of the length. A record
  // without `missedBy` counts as answered.
  return called.length > 0 && called.every((id) => missedBy?.includes(id));
}

/**
 * The state is asked first: a call that is connecting or has failed says so, whatever its event.
 */
function groupCallTextKey({ state, event }: GroupCallRecord) {
  if (state === "starting") return "voice_call.connecting";
  if (state === "failed") return "voice_call.error.unavailable";
  return event === "started" ? "chat.call.started" : "voice_call.ended";
}

/**
 * Other states give undefined, which `joined` drops from the line.
 */
function notesText(state: GroupCallRecord["notesState"]): string | undefined {
  if (state === "pending") return rendererCopy["chat.call.preparing_notes"];
  return state === "unavailable" || state === "retry"
    ? rendererCopy["chat.call.notes_unavailable"]
    : undefined;
}

/**
 * Leaves out undefined and empty pieces, so no separator stands alone.
 */
function joined(...pieces: (string | undefined)[]): string {
  return pieces.filter(Boolean).join(" · ");
}
