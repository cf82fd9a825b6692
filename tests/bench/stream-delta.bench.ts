import { type ChatAccount, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";

const DELTAS_A_RUN = 300;

type Reply = Awaited<ReturnType<typeof openReply>>;

/**
 * A delta after 100,000 characters of a reply below 5,000 loaded messages, beside one at the start of a reply below
 * 50, from the stream's bytes on. A conversation's subscriber is told at most once a frame: `stream-delta` has no
 * frames, `stream-delta-read` has one after every delta, in which the subscriber reads the snapshot.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) =>
    compareInTurns({
      large: await openReply(await createAccount(50), { messages: 5_000, characters: 100_000 }),
      small: await openReply(await createAccount(50), { messages: 50, characters: 10 }),
      unit: "µs",
      warmUps: 10,
      runs: 61,
      run: async (reply) => ({
        "stream-delta": await timeDeltas(reply, false),
        "stream-delta-read": await timeDeltas(reply, true),
      }),
    }),
  );
}

async function openReply(
  { service, threadIds: [thread = ""], open }: ChatAccount,
  { messages, characters }: Readonly<{ messages: number; characters: number }>,
) {
  service.chat.seedMessages({ thread, count: messages });
  const { id } = service.chat.post({ thread, status: "in_progress", stream_generation: 1 });
  const { chat } = await open({ isFed: true });
  await chat.evaluate(
    async ({ engine, start, until }, { thread, messages }) => {
      await start();
      const conversation = engine.conversation(thread);
      conversation.subscribe(conversation.getSnapshot);
      await until(conversation, ({ status }) => status === "live");
      while (conversation.getSnapshot().messages.length < messages) await conversation.loadOlder();
    },
    { thread, messages },
  );
  return { chat, characters, place: { thread_id: thread, message_id: id, stream_generation: 1, index: 0 } };
}

function timeDeltas({ chat, characters, place }: Reply, hasFrames: boolean): Promise<number> {
  return chat.evaluate(
    async ({ engine, feed, drawFrame }, { characters, place, hasFrames, count }) => {
      const conversation = engine.conversation(place.thread_id);
      const reply = () => conversation.getSnapshot().messages.at(-1);
      let sequence = reply()?.contentSequence ?? 0;
      const next = (event: object) => feed({ ...place, content_sequence: ++sequence, ...event });
      // Every run begins at the same length, or the short reply wouldn't stay short.
      await next({ type: "message_block", block: { type: "text", text: "x".repeat(characters) } })();
      drawFrame();

      const sends = Array.from({ length: count }, () => next({ type: "message_delta", text: "word " }));
      let told = 0;
      const unsubscribe = conversation.subscribe(() => told++);
      const startedAt = performance.now();
      for (const send of sends) {
        await send();
        if (hasFrames) drawFrame();
      }
      const ms = performance.now() - startedAt;
      drawFrame();
      unsubscribe();

      const block = reply()?.blocks[0];
      const isWhole = block?.type === "text" && block.text.length === characters + count * "word ".length;
      if (!isWhole || told !== (hasFrames ? count : 1)) throw new Error("The reply didn't follow its deltas");
      return (ms * 1000) / count;
    },
    { characters, place, hasFrames, count: DELTAS_A_RUN },
  );
}
