import type { PageQuery } from "@/renderer/chat/api/messages-api";
import type { Message, MessagePage } from "@/renderer/chat/model/message";
import type { Changes } from "@/renderer/chat/store/changes";
import { laterCopy, type MessageRun, replaceStretch } from "./message-run";

/** Reads pages of one thread so that nothing which happened while a page was on its way is lost to it. */
export type Pager = Readonly<{
  /** `take` runs as one change. Its `messages` are the page's and all that arrived meanwhile, for a run to pick from. */
  read<Result>(
    query: PageQuery,
    take: (page: MessagePage, messages: readonly Message[]) => Result,
  ): Promise<Result>;
  isReading(): boolean;
  noteArrival(message: Message): void;
  /** One at a time for each run. */
  loadOlder(run: MessageRun): Promise<void>;
  /** Reads the run's messages before this one again, for changes that an interrupted stream never brought. */
  recheck(run: MessageRun, before: string | undefined): Promise<void>;
}>;

type Needs = Readonly<{
  threadId: string;
  readPage(query: PageQuery): Promise<MessagePage>;
  /** Sees every page once it was taken. */
  onPage(page: MessagePage): void;
  /** Changes when events may have been missed, or the history was rewritten. */
  era(): string;
  changes: Changes;
}>;

export const PAGE_SIZE = 50;
const RECHECKED_PAGES = 10;

/** Where a page begins, unless the thread does. What to ask for next can be the id of a message that isn't on it. */
export function startOf({ olderBeforeId, messages }: MessagePage): string | undefined {
  return olderBeforeId && (messages[0]?.id ?? olderBeforeId);
}

export function createPager({ threadId, readPage, onPage, era, changes }: Needs): Pager {
  const arrivalsOfReads = new Set<Map<string, Message>>();

  return {
    read,
    isReading: () => arrivalsOfReads.size > 0,
    noteArrival(message) {
      for (const arrivals of arrivalsOfReads)
        arrivals.set(message.id, laterCopy(arrivals.get(message.id), message));
    },
    async loadOlder(run) {
      const before = run.olderBeforeId;
      if (run.olderRead || before === undefined) return run.olderRead;
      run.olderRead = read({ limit: PAGE_SIZE, before }, (page, messages) => {
        // The run was cut or replaced meanwhile, and the page would leave a hole.
        if (run.olderBeforeId !== before) return;
        run.olderBeforeId = page.olderBeforeId;
        for (const message of messages) run.merge(message);
      }).finally(() => {
        run.olderRead = undefined;
        changes.touchThread(threadId);
      });
      changes.touchThread(threadId);
      return run.olderRead;
    },
    async recheck(run, from) {
      let next = from;
      for (let count = 0; count < RECHECKED_PAGES; count++) {
        const before = next;
        if (before === undefined || before <= (run.confirmed()[0]?.id ?? before)) return;
        next = await read({ limit: PAGE_SIZE, before }, (page, messages) => {
          replaceStretch(run, messages, startOf(page), before);
          return page.olderBeforeId;
        });
      }
    },
  };

  async function read<Result>(
    query: PageQuery,
    take: (page: MessagePage, messages: readonly Message[]) => Result,
  ): Promise<Result> {
    const arrivals = new Map<string, Message>();
    arrivalsOfReads.add(arrivals);
    try {
      const page = await readWithinOneEra(query);
      return changes.batch(() => {
        const result = take(page, [...page.messages, ...arrivals.values()]);
        onPage(page);
        changes.touchThread(threadId);
        return result;
      });
    } finally {
      arrivalsOfReads.delete(arrivals);
    }
  }

  /** A new era has the newest page read again, and those that are loaded. One still on its way would slip through. */
  async function readWithinOneEra(query: PageQuery): Promise<MessagePage> {
    const isNewest = (query.before ?? query.after ?? query.around) === undefined;
    const begunIn = era();
    const page = await readPage(query);
    return isNewest || era() === begunIn ? page : readWithinOneEra(query);
  }
}
