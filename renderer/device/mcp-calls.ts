/*
 * Runs the service's calls on the host and sends each answer until the service has it, refuses it
 * for good or the call expires. The taken map knows the calls of this page, while the stored
 * record holds those begun but not settled, so that replay can go on after a reload. A read-only
 * call may run again, but a change must not, so the change log is written before the host is
 * asked. Control goes from take or replay to run, then send, and after a failed try through keep
 * back to send.
 */
import * as z from "zod/mini";
import { type McpCall, mcpCallSchema } from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import type { McpServersSource } from "@/renderer/platform/host/source-adapters";
import type { McpCallsRecord, StoredMcpCall } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { isFinalRefusal, isUnreadable, waitToAnswer } from "./answer-delivery";
import type { ChangeLog } from "./change-log";
import { type DeviceCall, expiryOf } from "./device-call";
import type { DeviceCallAnswer, DeviceWireApi } from "./device-wire-api";
import { answerOfResult, CAME_TOO_LATE, DID_NOT_RUN, OUTCOME_UNKNOWN, reducedAnswer } from "./mcp-answers";

type Needs = Readonly<{
  source: Pick<McpServersSource, "call">;
  record: LocalSetting<McpCallsRecord>;
  changes: ChangeLog;
  wire: Pick<DeviceWireApi, "answer">;
  deviceId: string;
  signal: AbortSignal;
  now(): number;
}>;

/** A call that was taken. Its answer waits here while the service doesn't have it. */
type Taken = { readonly call: DeviceCall; unsent?: DeviceCallAnswer; isReduced?: boolean };

const log = createLogger("device");

const KIND = "mcp_call";
const MOST_PENDING = 100;
/** With less time left, the host doesn't hand a change to its server either. */
const START_MARGIN_MS = 10_000;

const replySchema = z.object({
  status: z.enum(["ok", "cancelled"]),
  result: z.record(z.string(), z.unknown()),
});

/** Runs the service's calls to the tool servers on this computer, and answers each until it expires. */
export function createMcpCalls({ source, record, changes, wire, deviceId, signal, now }: Needs) {
  // Entries stay after the answer is delivered, so that a second copy of the call is ignored until
  // it expires.
  const taken = new Map<string, Taken>();

  return {
    take,

    /** The service still waits for it. What changes nothing gets another try. */
    takeOpen(call: DeviceCall): void {
      const earlier = taken.get(call.call_id);
      // A waiting cancelled answer means the tool did not run. Clearing it stops its retries, and
      // removing the entry lets take treat the call as new.
      if (earlier?.unsent?.status === "cancelled" && call.request.read_only === true) {
        earlier.unsent = undefined;
        taken.delete(call.call_id);
      }
      take(call);
    },

    /** Takes up the calls that an earlier page left without an answer. */
    replay(): void {
      const interrupted = pending();
      if (record.getSnapshot().calls.length > 0) setPending(interrupted);
      for (const { callId, threadId, expiresAt, readOnly, request, reply } of interrupted) {
        const call: DeviceCall = {
          call_id: callId,
          device_id: deviceId,
          thread_id: threadId,
          kind: KIND,
          request: { ...request, read_only: readOnly },
          expires_at: expiresAt,
        };
        const entry = remember(call);
        const answer = replySchema.safeParse(reply).data;
        // A change is not run again here: without a stored answer it may or may not have had its
        // effect, so its outcome is told as unknown.
        const again = readOnly ? readRequest(call) : undefined;
        if (answer) void send(entry, answer);
        else if (again) void run(entry, again);
        else void send(entry, OUTCOME_UNKNOWN);
      }
    },
  };

  function take(call: DeviceCall): void {
    if (call.kind !== KIND || call.device_id !== deviceId || expiryOf(call) <= now()) return;
    const earlier = taken.get(call.call_id);
    if (earlier) {
      if (!earlier.unsent) return;
      // A copy, since the retries of an answer end when another takes its place.
      earlier.unsent = { ...earlier.unsent };
      void send(earlier, earlier.unsent);
      return;
    }
    const entry = remember(call);
    // The order counts: a change begun on an earlier page is told as unknown before the time is
    // looked at, since a late answer would say it never reached the tool. With 5000 ms left, a new
    // change is turned away, but a read-only call still runs.
    const request = readRequest(call);
    if (!request) void send(entry, DID_NOT_RUN);
    else if (request.readOnly) void run(entry, request);
    else if (changes.has(call.call_id)) void send(entry, OUTCOME_UNKNOWN);
    else if (expiryOf(call) - now() < START_MARGIN_MS) void send(entry, CAME_TOO_LATE);
    else void run(entry, request);
  }

  function remember(call: DeviceCall): Taken {
    for (const [callId, entry] of taken) if (expiryOf(entry.call) <= now()) taken.delete(callId);
    const entry = { call };
    taken.set(call.call_id, entry);
    return entry;
  }

  async function run(entry: Taken, request: McpCall): Promise<void> {
    const { call } = entry;
    // Stored before the call can have an effect.
    if (!request.readOnly) changes.add(call);
    // On record before the host is asked, so a page that ends meanwhile leaves something to
    // replay.
    addPending(call, request.readOnly);
    let answer: DeviceCallAnswer;
    try {
      answer = answerOfResult(await source.call(request));
    } catch (error) {
      // The record is left as it is, and the next page takes the call up.
      if (signal.aborted) return;
      log.error("Could not run a call to an MCP server on this Mac", { error });
      answer = request.readOnly ? DID_NOT_RUN : OUTCOME_UNKNOWN;
    }
    await send(entry, answer);
  }

  async function send(entry: Taken, answer: DeviceCallAnswer, failures = 0): Promise<void> {
    const { call } = entry;
    if (signal.aborted) return;
    try {
      await wire.answer(call.call_id, answer, signal, false);
      settle(entry);
    } catch (error) {
      if (signal.aborted) return;
      log.error("Could not send this Mac's MCP answer", { error });
      // An entry's answer is reduced once. A tool's result that meets 413 twice is first cut down,
      // then given up.
      const reduced = isUnreadable(error) && !entry.isReduced ? reducedAnswer(answer) : undefined;
      if (reduced) {
        entry.isReduced = true;
        await send(entry, reduced);
      } else if (isFinalRefusal(error)) settle(entry);
      else await keep(entry, answer, failures + 1);
    }
  }

  async function keep(entry: Taken, answer: DeviceCallAnswer, failures: number): Promise<void> {
    // This object marks whose turn it is: after the wait, a retry goes on only if no other answer
    // has taken its place.
    entry.unsent = answer;
    const { call_id } = entry.call;
    // Stored so that a reload sends this reply instead of running the call again. A call that
    // never ran has no record, so its reply waits in memory alone.
    setPending(
      pending().map((stored) => (stored.callId === call_id ? { ...stored, reply: answer } : stored)),
    );
    const isInTime = await waitToAnswer(failures, { expiresAt: expiryOf(entry.call), now, signal });
    if (isInTime && entry.unsent === answer) await send(entry, answer, failures);
  }

  function settle(entry: Taken): void {
    const { call_id } = entry.call;
    entry.unsent = undefined;
    changes.noteAnswered(call_id);
    setPending(pending().filter(({ callId }) => callId !== call_id));
  }

  function addPending(call: DeviceCall, readOnly: boolean): void {
    const added: StoredMcpCall = {
      callId: call.call_id,
      threadId: call.thread_id,
      expiresAt: call.expires_at,
      readOnly,
      // Kept only to run it again.
      ...(readOnly && { request: call.request as StoredMcpCall["request"] }),
    };
    // A replayed call is already on record, so its old entry is replaced and not doubled.
    const others = pending().filter(({ callId }) => callId !== added.callId);
    setPending([...others, added].slice(-MOST_PENDING));
  }

  function pending(): readonly StoredMcpCall[] {
    // Expired calls are left out here and go from storage with the next write.
    return record.getSnapshot().calls.filter(({ expiresAt }) => expiryOf({ expires_at: expiresAt }) > now());
  }

  function setPending(calls: readonly StoredMcpCall[]): void {
    record.set({ ...record.getSnapshot(), calls });
  }
}

/**
 * Gives nothing when the schema refuses the request, which take answers as not run. A missing
 * catalog hash is passed as null.
 */
function readRequest({ call_id, request, expires_at }: DeviceCall): McpCall | undefined {
  return mcpCallSchema.safeParse({
    callId: call_id,
    server: request.server,
    tool: request.tool,
    arguments: request.arguments,
    catalogHash: request.catalog_hash ?? null,
    readOnly: request.read_only,
    longWait: request.long_wait,
    deadline: expiryOf({ expires_at }),
  }).data;
}
