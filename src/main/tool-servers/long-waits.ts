import * as z from "zod/mini";
import type { McpCallResult } from "@/packages/desktop-contract/local-tool-servers";
import { answerOf, dataOf, errorAnswer, isRecord, type RanAnswer, unsupported } from "./call-answers";
import type { McpArguments, McpOutcome, McpStep, McpWaitTools } from "./records";

/** A held request must end before the HTTP client gives its answer up. */
const WAIT_SLICE_MS = 240_000;
/** Kept back of the call's time, for its answer to reach the service. */
const ANSWER_MARGIN_MS = 20_000;
/** For a slice's answer to arrive. With no more than this left, another pass can't end in time. */
const SLICE_SLACK_MS = 15_000;
const MIN_SLICE_MS = 1000;
const READ_TIMEOUT_MS = 30_000;
const RETRY_MS = 30_000;
const MAX_QUESTIONS = 3;

type Needs = Readonly<{
  tools: McpWaitTools;
  args: McpArguments;
  deadline: number;
  step: McpStep;
  /** By thread, what the service has heard of its waiting for the person. */
  told: Readonly<{ get(threadId: string): string | undefined; set(threadId: string, block: string): void }>;
  now(): number;
  /** Ends early, without a failure, when the signal is aborted. */
  pause(ms: number, signal: AbortSignal): Promise<void>;
  signal: AbortSignal;
}>;

type Pass =
  | Readonly<{ next: "end"; answer: McpCallResult }>
  /** With what to answer if there is no other pass. */
  | Readonly<{ next: "again" | "retry" | "stop"; last?: RanAnswer }>;

/** A thread that can't go on without the person. */
type Block = Readonly<{ threadId: string; state: string; title?: string; link?: string }>;

/**
 * Waits until a thread's run and the work that it has handed on have ended. No server's wait returns when a run needs
 * the person, so each slice begins with a look at the threads.
 */
export async function waitLong(needs: Needs): Promise<McpCallResult> {
  const { tools, args, deadline, step, told, now, pause, signal } = needs;
  const threadId = String(args.threadId);
  const timeLeft = () => deadline - now() - ANSWER_MARGIN_MS;
  const ask = (tool: string, request: McpArguments) =>
    step(tool, request, Math.max(1, Math.min(READ_TIMEOUT_MS, timeLeft())));

  let last: RanAnswer | undefined;
  while (timeLeft() > SLICE_SLACK_MS && !signal.aborted) {
    const pass = await lookAndWait();
    if (pass.next === "end") return pass.answer;
    last = pass.last ?? last;
    if (pass.next === "stop") break;
    if (pass.next === "retry") {
      if (timeLeft() <= RETRY_MS) break;
      await pause(RETRY_MS, signal);
    }
  }
  return last ? { ...last, wait: "expired" } : unsupported("server_unavailable");

  async function lookAndWait(): Promise<Pass> {
    const read = await ask(tools.read, {
      threadId: args.threadId,
      limit: 1,
      maxCharsPerItem: 200,
      runLimit: 1,
    });
    const readEnd = endOf(read);
    if (readEnd) return { next: "end", answer: readEnd };
    if (read.kind !== "ran") return { next: "retry" };

    const thread = withoutItems(dataOf(read));
    const block = untoldBlock(read, { threadId }) ?? (await findBlockedChild());
    if (block) return { next: "end", answer: await tellOf(block, thread) };

    const last = thread ? answerWith(thread) : answerOf(read.result);
    const slice = Math.min(WAIT_SLICE_MS, timeLeft() - SLICE_SLACK_MS);
    if (slice < MIN_SLICE_MS) return { next: "stop", last };

    const waited = await step(
      tools.tool,
      { untilDelegatedWorkSettled: true, ...args, timeoutMs: slice },
      slice + SLICE_SLACK_MS,
    );
    const waitEnd = endOf(waited);
    if (waitEnd) return { next: "end", answer: waitEnd };
    if (waited.kind !== "ran") return { next: "retry", last };
    const answer = answerOf(waited.result);
    if (dataOf(waited)?.timedOut === true) return { next: "again", last: answer };
    return { next: "end", answer: { ...answer, wait: "finished" } };
  }

  function untoldBlock(read: McpOutcome, thread: Omit<Block, "state">): Block | undefined {
    const state = waitingState(read, thread.threadId);
    return state === undefined || told.get(thread.threadId) === state ? undefined : { ...thread, state };
  }

  /** Among the threads that this one has handed work to. */
  async function findBlockedChild(): Promise<Block | undefined> {
    if (args.untilDelegatedWorkSettled === false) return undefined;
    const listed = await ask(tools.list, {
      allProjects: true,
      includeSubagents: true,
      statuses: ["running", "waiting"],
      limit: 100,
    });
    const threads = isGood(listed) ? threadListSchema.safeParse(dataOf(listed)).data?.threads : undefined;
    for (const { parentThreadId, ...child } of threads ?? []) {
      if (parentThreadId !== threadId) continue;
      const read = await ask(tools.read, { threadId: child.threadId, limit: 1, runLimit: 1 });
      const block = untoldBlock(read, child);
      if (block) return block;
    }
    return undefined;
  }

  async function tellOf({ state, ...blocked }: Block, thread: McpArguments | undefined): Promise<RanAnswer> {
    const questions = await readQuestions(blocked.threadId);
    // Otherwise the next wait tells of it again.
    if (questions.areComplete) told.set(blocked.threadId, state);
    const waitingOn = { ...withoutAbsent(blocked), questions: questions.read };
    return { ...answerWith({ ...thread, waitingOn }), wait: "waiting_on_you" };
  }

  async function readQuestions(blockedId: string) {
    const listed = await ask(tools.questions, { threadId: blockedId, action: "list" });
    if (!isGood(listed)) return { read: [], areComplete: false };
    const ids = requestsSchema.safeParse(dataOf(listed)).data?.requestIds ?? [];
    const answers = await Promise.all(
      ids.slice(0, MAX_QUESTIONS).map((requestId) => ask(tools.questions, { action: "read", requestId })),
    );
    const good = answers.filter(isGood);
    return { read: good.map((answer) => dataOf(answer) ?? {}), areComplete: good.length === answers.length };
  }
}

/** The answer of a whole wait, where an outcome settles it. A server that is away may come back. */
function endOf(outcome: McpOutcome): McpCallResult | undefined {
  if (outcome.kind === "failed") return errorAnswer(outcome.message);
  if (outcome.kind === "refused" && outcome.reason === "needs_reconnect") return unsupported(outcome.reason);
  return outcome.kind === "ran" && outcome.result.isError ? answerOf(outcome.result) : undefined;
}

function isGood(outcome: McpOutcome): boolean {
  return outcome.kind === "ran" && !outcome.result.isError;
}

/** Changes whenever a thread begins to wait for something else. Nothing while it doesn't wait for the person. */
function waitingState(read: McpOutcome, threadId: string): string | undefined {
  const data = isGood(read) ? dataOf(read) : undefined;
  const thread = threadSchema.safeParse(isRecord(data?.thread) ? data.thread : data).data;
  if (!thread || !(thread.status === "waiting" || (thread.pendingRequestCount ?? 0) > 0)) return undefined;
  const { status = null, pendingRequestCount = null, updatedAt = null } = thread;
  return JSON.stringify([threadId, status, pendingRequestCount, updatedAt]);
}

function answerWith(data: McpArguments): RanAnswer {
  return answerOf({ content: [{ type: "text", text: JSON.stringify(data) }], structuredContent: data });
}

function withoutItems(data: McpArguments | undefined): McpArguments | undefined {
  if (!data) return undefined;
  const { items: _items, hasMore: _hasMore, nextPosition: _nextPosition, ...thread } = data;
  return thread;
}

/** What crosses the bridge is JSON, which knows no absent value. */
function withoutAbsent(record: McpArguments): McpArguments {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined));
}

/** A field of another type counts as absent. */
const orAbsent = <T extends z.ZodMiniType>(schema: T) => z.catch(z.optional(schema), undefined);
const threadSchema = z.object({
  status: orAbsent(z.string()),
  pendingRequestCount: orAbsent(z.number()),
  updatedAt: orAbsent(z.union([z.string(), z.number()])),
});
const threadListSchema = z.object({
  threads: z.array(
    z.object({
      threadId: z.string(),
      title: orAbsent(z.string()),
      link: orAbsent(z.string()),
      parentThreadId: orAbsent(z.string()),
    }),
  ),
});
const requestsSchema = z.object({ requestIds: z.array(z.string()) });
