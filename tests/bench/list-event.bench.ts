import { type ChatAccount, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";

const EVENTS_A_RUN = 300;
/** A prime, so that steps of this length reach every row. */
const STRIDE = 7_919;

type List = Awaited<ReturnType<typeof openList>>;

/**
 * An event that moves a thread to the top of 5,000, beside one of 50, from the stream's bytes to a listener:
 * `list-event` with one who only hears of it, `list-event-read` with one who reads the snapshot each time.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) =>
    compareInTurns({
      large: await openList(await createAccount(5_000)),
      small: await openList(await createAccount(50)),
      unit: "µs",
      warmUps: 10,
      runs: 41,
      run: async (list) => ({
        "list-event": await timeEvents(list, false),
        "list-event-read": await timeEvents(list, true),
      }),
    }),
  );
}

async function openList({ service, open }: ChatAccount) {
  const { chat } = await open({ isFed: true });
  await chat.evaluate(({ start }) => start());
  const rows = service.chat.threads().filter(({ is_pinned, call_only }) => !is_pinned && !call_only);
  const firstAt = Date.now();
  let count = 0;
  function nextEvent() {
    const at = new Date(firstAt + ++count).toISOString();
    const news = { updated_at: at, last_message_at: at, last_message_text: `News ${count}`, unread_count: 1 };
    return { type: "thread_updated", thread: { ...rows[(count * STRIDE) % rows.length], ...news } };
  }
  return { chat, nextEvent };
}

function timeEvents({ chat, nextEvent }: List, reads: boolean): Promise<number> {
  return chat.evaluate(
    async ({ engine: { threads }, feed }, { eventsText, reads }) => {
      const events: ReturnType<typeof nextEvent>[] = JSON.parse(eventsText);
      const sends = events.map(feed);
      let told = 0;
      const unsubscribe = threads.subscribe(() => {
        told++;
        if (reads) threads.getSnapshot();
      });
      const startedAt = performance.now();
      for (const send of sends) await send();
      const ms = performance.now() - startedAt;
      unsubscribe();

      const top = threads.getSnapshot().threads.find(({ isPinned }) => !isPinned);
      if (told !== events.length || top?.id !== events.at(-1)?.thread.id)
        throw new Error("The list didn't follow the events");
      return (ms * 1000) / events.length;
    },
    // The driver hands over one text much faster than many objects.
    { eventsText: JSON.stringify(Array.from({ length: EVENTS_A_RUN }, nextEvent)), reads },
  );
}
