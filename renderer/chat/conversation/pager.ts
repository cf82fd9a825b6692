import type { PageQuery } from "@/renderer/chat/api/messages-api";
import type { Message, MessagePage } from "@/renderer/chat/model/message";
import type { Changes } from "@/renderer/chat/store/changes";
import { laterCopy, type MessageRun } from "./message-run";

/** Reads pages of one thread so that nothing which happened while a page was on its way is lost to it. */
export type Pager = Readonly<{
  /** `take` runs as one change. Its `messages` are the page's and all that arrived meanwhile, for a run to pick from. */
  read<Result>(
    query: PageQuery,
    take: (page: MessagePage, messages: readonly Message[]) => Result,
  ): Promise<Result>;
  noteArrival(message: Message): void;
  /** One at a time for each run. */
  loadOlder(run: MessageRun): Promise<void>;
}>;

type Needs = Readonly<{
  threadId: string;
  readPage(query: PageQuery): Promise<MessagePage>;
  /** Sees every page once it was taken. */
  onPage(page: MessagePage): void;
  changes: Changes;
}>;

export const PAGE_SIZE = 50;

export function createPager({ threadId, readPage, onPage, changes }: Needs): Pager {
  const arrivalsOfReads = new Set<Map<string, Message>>();

  return {
    read,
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
  };

  async function read<Result>(
    query: PageQuery,
    take: (page: MessagePage, messages: readonly Message[]) => Result,
  ): Promise<Result> {
    const arrivals = new Map<string, Message>();
    arrivalsOfReads.add(arrivals);
    try {
      const page = await readPage(query);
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
}
