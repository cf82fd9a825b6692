import { setTimeout as wait } from "node:timers/promises";
import type { McpCall, McpCallResult } from "@/packages/desktop-contract/local-tool-servers";
import { answerOf, errorAnswer, unsupported } from "./call-answers";
import { waitLong } from "./long-waits";
import type { McpServerSpec, McpStep } from "./records";

/** Kept back of a call's time, for its answer to reach the service. */
const CALL_MARGIN_MS = 10_000;
const MIN_TIMEOUT_MS = 1000;

type Needs = Readonly<{
  call: McpCall;
  server: Pick<McpServerSpec, "id" | "wait">;
  step: McpStep;
  /** Ends a long wait. */
  signal: AbortSignal;
  /** What the service has heard of threads that wait for the person, by server and thread. Lasts for the account. */
  told: Map<string, string>;
  now(): number;
}>;

/** Runs a tool. A server's failure is an answer too. */
export async function callTool({ call, server, step, signal, told, now }: Needs): Promise<McpCallResult> {
  const { tool, arguments: args, deadline, readOnly } = call;
  if (call.longWait && server.wait?.tool === tool) {
    const keyOf = (threadId: string) => `${server.id}/${threadId}`;
    return waitLong({
      tools: server.wait,
      args,
      deadline,
      step,
      told: {
        get: (threadId) => told.get(keyOf(threadId)),
        set: (threadId, block) => told.set(keyOf(threadId), block),
      },
      now,
      pause,
      signal,
    });
  }

  const timeLeft = deadline - now() - CALL_MARGIN_MS;
  if (!readOnly && timeLeft <= 0) return unsupported("expired_before_delivery");
  const outcome = await step(tool, args, Math.max(timeLeft, MIN_TIMEOUT_MS));
  if (outcome.kind === "ran") return answerOf(outcome.result);
  if (outcome.kind === "refused") return unsupported(outcome.reason);
  const answer = errorAnswer(outcome.message);
  // It may have changed what it was to change, and must not read as undone.
  return outcome.kind === "lost" && !readOnly ? { ...answer, outcome: "unknown" } : answer;
}

async function pause(ms: number, signal: AbortSignal): Promise<void> {
  await wait(ms, undefined, { signal }).catch((error: unknown) => {
    if (!signal.aborted) throw error;
  });
}
