import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { withSignals } from "@/renderer/platform/async/abort";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";
import { isFinalRefusal, waitToAnswer } from "./answer-delivery";
import type { ChangeLog } from "./change-log";
import { type DeviceCall, expiryOf } from "./device-call";
import type { DeviceCallAnswer, DeviceWireApi } from "./device-wire-api";
import { isForCode, type SourceKind } from "./source-kinds";
import type { SourceSwitches } from "./source-switches";

type Needs = Readonly<{
  kinds: ReadonlyMap<string, SourceKind>;
  switches: SourceSwitches;
  changes: ChangeLog;
  wire: Pick<DeviceWireApi, "answer">;
  chat: Pick<ChatEngine, "conversation">;
  signal: AbortSignal;
  now(): number;
}>;

/** A call that ran, or runs. Its answer waits here only while the service doesn't have it. */
type Taken = { readonly call: DeviceCall; readonly kind: SourceKind; readonly whileOn: AbortSignal } & {
  unsent?: DeviceCallAnswer;
};

const log = createLogger("device");

const REMEMBERED_CALLS = 500;
const CANCELLED: DeviceCallAnswer = { status: "cancelled", result: {} };

/** Answers the service's calls to this computer's sources. What changes something runs once, whatever happens. */
export function createDeviceCalls({ kinds, switches, changes, wire, chat, signal, now }: Needs) {
  const taken = new Map<string, Taken>();

  return {
    take(call: DeviceCall): void {
      const kind = kinds.get(call.kind);
      if (!kind || expiryOf(call) <= now()) return;
      const earlier = taken.get(call.call_id);
      if (earlier) sendAgain(earlier);
      else if (changes.has(call.call_id)) void send(remember(call, kind), unknownOutcome(kind));
      else void run(remember(call, kind));
    },

    /** An earlier page began these changes, and nobody knows any more how they ended. */
    answerInterrupted(): void {
      for (const { callId, threadId, kind: name, expiresAt } of changes.unanswered()) {
        const kind = kinds.get(name);
        if (!kind || taken.has(callId)) continue;
        const call = { call_id: callId, thread_id: threadId, kind: name, expires_at: expiresAt };
        void send(remember({ ...call, device_id: "", request: {} }, kind), unknownOutcome(kind));
      }
    },
  };

  function remember(call: DeviceCall, kind: SourceKind): Taken {
    return enter({ call, kind, whileOn: switches.whileOn(kind.source) });
  }

  function enter(entry: Taken): Taken {
    taken.set(entry.call.call_id, entry);
    dropOldest(taken, REMEMBERED_CALLS);
    return entry;
  }

  async function run(entry: Taken): Promise<void> {
    const { call, kind, whileOn } = entry;
    if (isChange(entry)) changes.add(call);
    let answer = CANCELLED;
    try {
      const result = kind.run && !whileOn.aborted ? await kind.run(call, whileOn) : kind.denied;
      answer = { status: "ok", result: { ...result } };
    } catch (error) {
      if (signal.aborted) return;
      log.error("Could not answer a request to this Mac", { metadata: { kind: call.kind }, error });
      // It may have taken too long, and happen all the same.
      if (isChange(entry)) answer = unknownOutcome(kind);
    }
    await send(entry, answer);
  }

  function sendAgain(entry: Taken): void {
    const { unsent } = entry;
    entry.unsent = undefined;
    if (unsent) void send(entry, unsent);
  }

  async function send(entry: Taken, given: DeviceCallAnswer, failures = 0): Promise<void> {
    const { call, whileOn } = entry;
    if (signal.aborted) return;
    const answer = whileOn.aborted ? withhold(entry, given) : given;
    try {
      // The source may be switched off while the request still waits for its token.
      const signals = answer === given ? [signal, whileOn] : [signal];
      await withSignals(signals, (both) => wire.answer(call.call_id, answer, both, isForCode(call)));
      changes.noteAnswered(call.call_id);
    } catch (error) {
      if (signal.aborted) return;
      if (answer === given && whileOn.aborted) return send(entry, given, failures);
      log.error("Could not send this Mac's answer", { metadata: { kind: call.kind }, error });
      await keep(entry, answer, error, failures + 1);
    }
  }

  /**
   * For the next delivery of the call. The answer to a change also goes out by itself, since it can't be had again, and so
   * does a code, which the person has released and believes to be there.
   */
  async function keep(
    entry: Taken,
    answer: DeviceCallAnswer,
    error: unknown,
    failures: number,
  ): Promise<void> {
    const { call } = entry;
    const wasChange = changes.has(call.call_id);
    if (!wasChange && answer.status === "cancelled") {
      // The next delivery then runs the call afresh.
      taken.delete(call.call_id);
      return;
    }
    enter(entry).unsent = answer;
    if (!wasChange && !isForCode(call)) return;
    if (isFinalRefusal(error)) {
      changes.noteAnswered(call.call_id);
      return;
    }
    const isInTime = await waitToAnswer(failures, { expiresAt: expiryOf(call), now, signal });
    if (!isInTime || entry.unsent !== answer) return;
    entry.unsent = undefined;
    await send(entry, answer, failures);
  }

  /** Nothing of a source that was switched off meanwhile leaves this computer. */
  function withhold(entry: Taken, { result }: DeviceCallAnswer): DeviceCallAnswer {
    const { call, kind } = entry;
    // The assistant must not take for undone what may have happened.
    if (changes.has(call.call_id) && result.access !== "denied") return unknownOutcome(kind);
    if (typeof result.attachment_id === "string") {
      chat.conversation(call.thread_id).discardAttachment(result.attachment_id);
    }
    return { status: "ok", result: kind.denied };
  }
}

function isChange({ call, kind }: Taken): boolean {
  return kind.changes?.operations.includes(String(call.request.op)) ?? false;
}

function unknownOutcome({ changes }: SourceKind): DeviceCallAnswer {
  return changes ? { status: "ok", result: changes.outcomeUnknown } : CANCELLED;
}
