/*
 * Reads the call records that hang on a message: group calls, phone calls and call summaries. A
 * group call takes two steps, first its fields and then its names, which `nameOfCaller` settles
 * with the caller's id. The other two are read in one step.
 */
import * as z from "zod/mini";
import {
  type CallSummary,
  type GroupCallRecord,
  PHONE_CALL_STATES,
  type PhoneCallRecord,
} from "@/renderer/chat/model/call-records";
import { nameOfCaller } from "@/renderer/chat/model/person-names";
import { lenientRecord, optionalText, readableTexts } from "@/renderer/platform/api/wire-schemas";
import { optionalName } from "@/renderer/platform/people/person";
import { count, id, listOf, mapped, optionalId, type Schema, textOrEmpty, time, wordOr } from "./fields";

/**
 * The second argument lists the wire names for a field, so a record that has `started_by` but no
 * `initiated_by` still gets its `callerId`.
 */
const groupCallRecord = lenientRecord(
  {
    id,
    state: z.string(),
    event: z.string(),
    callerId: optionalId,
    callerName: optionalName,
    calledAt: z.optional(time),
    startedByName: optionalName,
    startedAt: z.optional(time),
    endedAt: z.optional(time),
    notesState: optionalText,
    missedBy: z.optional(readableTexts),
  },
  {
    callerId: ["initiated_by", "started_by"],
    callerName: ["initiated_by_name", "started_by_name"],
    calledAt: ["initiated_at", "started_at"],
  },
);

/**
 * Runs on the finished record because `nameOfCaller` needs a name and the id together.
 */
export const groupCallSchema: Schema<GroupCallRecord> = mapped(groupCallRecord, (call) => ({
  ...call,
  callerName: nameOfCaller(call.callerName, call.callerId),
  startedByName: nameOfCaller(call.startedByName, call.callerId),
}));

export const callSummarySchema: Schema<CallSummary> = lenientRecord({
  startedAt: z.optional(time),
  endedAt: z.optional(time),
  transcriptId: optionalId,
});

/**
 * A speaker other than "vesk", or none at all, counts as "business". A line without `attempt` is
 * the first attempt, and one without `isFinal` is final.
 */
export const phoneCallSchema: Schema<PhoneCallRecord> = lenientRecord({
  id,
  title: textOrEmpty,
  state: wordOr("phone_call.state", PHONE_CALL_STATES, "unknown"),
  answeredAt: z.optional(time),
  question: z.optional(lenientRecord({ id, deadline: time })),
  lines: listOf(
    "phone_call.lines",
    lenientRecord({
      id,
      attempt: z._default(count, 1),
      speaker: z._default(
        mapped(z.string(), (word) => (word === "vesk" ? "vesk" : "business")),
        "business",
      ),
      text: z.string(),
      isFinal: z._default(z.boolean(), true),
    }),
  ),
  outcome: z.optional(z.string()),
});
