/**
 * Keeps threads in one array in memory and offers the tools that list, read, start, await and
 * answer them. No agent works behind them: a thread counts as running until the clock passes
 * `endsAt`, and an open question overrides that. Starting a thread or answering its question sets
 * a new end eight seconds ahead. Nothing is removed from the array, so threads stay until the
 * process ends.
 */
type Thread = {
  readonly threadId: string;
  readonly title: string;
  readonly parentThreadId?: string;
  /** When its run ends. */
  endsAt: number;
  /** What it wants to know from the person. */
  question?: string | undefined;
  updatedAt: string;
};

const RUN_MS = 8000;

/**
 * The first thread is idle from the start, as its end is 0. The second reads "waiting" because of
 * its question, whatever its end.
 */
const threads: Thread[] = [
  thread("timetable", "Fix the winter timetable", { endsAt: 0 }),
  thread("tickets", "Print tickets with a code", { question: "May I install the package “qr-tickets”?" }),
];

/** The app's tools: their descriptions, and what they do. */
export const TOOLS: Readonly<Record<string, Tool>> = {
  t3_thread_list: {
    description: "Lists threads with their state.",
    isReadOnly: true,
    run: ({ statuses }) => ({
      threads: threads
        .filter((each) => !Array.isArray(statuses) || statuses.includes(statusOf(each)))
        .map((each) => ({ ...summaryOf(each), link: `http://localhost:3773/threads/${each.threadId}` })),
    }),
  },
  t3_thread_read: {
    description: "Reads a thread.",
    isReadOnly: true,
    run: ({ threadId }) => ({ thread: summaryOf(find(threadId)), items: [], hasMore: false }),
  },
  t3_thread_start: {
    description: "Starts a thread with a task.",
    isReadOnly: false,
    run({ prompt }) {
      // Counting from the array's length gives unique ids as long as no thread is removed: after
      // the two above comes `thread-3`.
      const started = thread(`thread-${threads.length + 1}`, String(prompt), {});
      threads.push(started);
      return { thread: summaryOf(started) };
    },
  },
  t3_thread_wait: {
    description: "Waits until a thread’s run has ended.",
    isReadOnly: true,
    async run({ threadId, timeoutMs }) {
      const awaited = find(threadId);
      // With 5000 ms left and a `timeoutMs` of 2000, this waits 2000 ms and reports `timedOut`;
      // with 10000 it waits 5000 and doesn't. An open question never ends by itself, so the limit
      // applies. An idle thread has a negative rest and returns at once.
      const left = awaited.question ? Infinity : awaited.endsAt - Date.now();
      const limit = Math.min(Number(timeoutMs) || RUN_MS, 240_000);
      await new Promise((resolve) => setTimeout(resolve, Math.max(0, Math.min(left, limit))).unref());
      return { timedOut: left > limit, thread: summaryOf(awaited) };
    },
  },
  t3_pending_request: {
    description: "Lists, reads or answers what a thread asks.",
    isReadOnly: false,
    run({ threadId, action, requestId }) {
      if (action === "list")
        return { requestIds: find(threadId).question ? [requestOf(find(threadId))] : [] };
      // Listing goes by `threadId`, all else by `requestId`. Once answered, a thread has no
      // question and is no longer found here, so a second answer fails.
      const asking = threads.find((each) => each.question && requestOf(each) === requestId);
      if (!asking) throw new Error("There is no such request.");
      if (action === "read") return { requestId, question: asking.question };
      Object.assign(asking, {
        question: undefined,
        endsAt: Date.now() + RUN_MS,
        updatedAt: new Date().toISOString(),
      });
      return { answered: true };
    },
  },
  preview_open: {
    description: "Shows a preview in the app.",
    isReadOnly: false,
    run: () => ({ opened: true }),
  },
};

type Tool = Readonly<{
  description: string;
  isReadOnly: boolean;
  run(given: Readonly<Record<string, unknown>>): object | Promise<object>;
}>;

function thread(threadId: string, title: string, more: Partial<Thread>): Thread {
  // `more` comes last so that it can replace the default end and time.
  return { threadId, title, endsAt: Date.now() + RUN_MS, updatedAt: new Date().toISOString(), ...more };
}

function find(threadId: unknown): Thread {
  const found = threads.find((each) => each.threadId === threadId);
  if (!found) throw new Error("There is no such thread.");
  return found;
}

const requestOf = ({ threadId }: Thread) => `${threadId}-question`;

const summaryOf = (each: Thread) => ({
  threadId: each.threadId,
  title: each.title,
  status: statusOf(each),
  pendingRequestCount: each.question ? 1 : 0,
  updatedAt: each.updatedAt,
});

const statusOf = ({ question, endsAt }: Thread) =>
  question ? "waiting" : endsAt > Date.now() ? "running" : "idle";
