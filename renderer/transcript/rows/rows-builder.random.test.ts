/*
 * Puts one long-lived rows builder through seeded random changes to a chat, and after each step
 * compares its rows with those that `sampleRows` gives for the same snapshot and options. It also
 * checks that rows with the same content stay the same objects. `createRandomChat` holds the
 * messages, snapshot and options between steps, and each `change` alters them and returns what to
 * build. Since the draws come from one seeded state, a failing seed and step can be run again.
 */
import { expect, test } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { Message } from "@/renderer/chat/model/message";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import type { TranscriptRowOptions } from "./row-options";
import { createRowsBuilder } from "./rows-builder";
import {
  SAMPLE_START,
  sampleAttachment,
  sampleMessage,
  sampleMessageId,
  sampleRows,
  sampleSend,
  sampleSnapshot,
  sampleToolResult,
  sampleToolUse,
  VIEWER_ID,
} from "./testing/sample-messages";
import { SAMPLE_TOOL_CARDS as toolCards } from "./testing/sample-tool-cards";
import type { TranscriptRow } from "./transcript-row";

const PLACES = 30;
const STEPS = 400;
const ROW_KINDS = 12;

test.for([1, 2, 3, 4, 5, 6, 7, 8])(
  "after any changes the rows are those of a first build, and the unchanged ones the same objects (seed %i)",
  { timeout: 60_000 },
  (seed) => {
    const chat = createRandomChat(seed);
    const build = createRowsBuilder({ viewerId: VIEWER_ID, toolCards });
    const kinds = new Set<string>();
    let former: readonly TranscriptRow[] = [];

    for (let step = 0; step < STEPS; step++) {
      const { snapshot, options } = chat.change();
      const { rows } = build(snapshot, options, SAMPLE_START);
      expect(rows, `step ${step}`).toEqual(sampleRows(snapshot, { ...options, toolCards }));
      // The layout looks up former rows by key, so two rows with one key would be taken for each
      // other.
      expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length);

      const formerByKey = new Map(former.map((row) => [row.key, row]));
      // Collects rows that hold the same as before and yet are new objects, which would make the
      // screen draw them again for nothing.
      const copies = rows.filter((row) => {
        const old = formerByKey.get(row.key);
        return old !== row && keepUnchanged(old, row) === old;
      });
      // A separator that moves far, and a branch's notice that does, is made anew where it lands.
      expect(copies.filter(({ key }) => !/^(unread|call:|(date:)?branch:)/.test(key))).toEqual([]);
      // The snapshot and options are copied, so the builder has to see by their contents that
      // nothing changed, and return the very same array.
      expect(build({ ...snapshot }, { ...options }, SAMPLE_START).rows).toBe(rows);
      for (const { kind } of rows) kinds.add(kind);
      former = rows;
    }
    // Guards the test itself: a seed that never produced some kind of row would pass without
    // having tried it.
    expect(kinds.size).toBe(ROW_KINDS);
  },
);

/** Few ids, turns and calls, so that the messages keep meeting each other. */
function createRandomChat(seed: number) {
  // `Math.imul` and `>>> 0` keep the state a whole number under 2 ** 32, so `below` gives 0 up to
  // `limit - 1`. Seed 1 first becomes 1,015,568,748, about 0.236 of the range, and `below(3)` is
  // then 0.
  let state = seed;
  const below = (limit: number) => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return Math.floor((state / 2 ** 32) * limit);
  };
  const oneIn = (odds: number) => below(odds) === 0;
  // The arguments are evaluated before one is picked, so draws inside the options not taken also
  // move the state on. Adding or reordering options changes what each seed does.
  const pick = <Item>(...items: Item[]) => items[below(items.length)] as Item;
  const maybe = <Value>(odds: number, value: Value) => (oneIn(odds) ? value : undefined);
  const anyId = () => sampleMessageId(below(PLACES));
  const quoteOf = (messageId: string) =>
    ({ messageId, kind: "text", preview: "Quoted", senderId: maybe(2, VIEWER_ID) }) as const;

  const olderStretch = {
    status: "open",
    targetId: "",
    hasOlder: true,
    isLoadingOlder: false,
    newer: { status: "idle" },
  } as const;

  const held = new Map<number, Message>();
  let snapshot = sampleSnapshot();
  let options: TranscriptRowOptions = {};
  const set = (fields: Partial<ConversationSnapshot>) => {
    snapshot = { ...snapshot, ...fields };
  };

  function randomBlocks(id: string): ContentBlock[] {
    return pick<ContentBlock[]>(
      [{ type: "text", text: pick("Hello", "There", "🎉", " ") }],
      [{ type: "text", text: "Hello" }],
      [],
      [{ type: "pastedText", text: "Long", preview: "Long", wordCount: 1 }],
      [sampleToolUse(id, { name: "booking", input: { of: pick("a", "a", "b"), done: oneIn(4) } })],
      [sampleToolUse(id, { name: pick("hotel", "web_search") }), sampleToolResult(id)],
    );
  }

  // Roots come from the first four places and before the message itself: place 2 may answer 0 or
  // 1, and place 10 any of 0 to 3. Place 0 can only get itself.
  function write(place: number): void {
    const userId = pick(VIEWER_ID, "ann", undefined, undefined);
    const rootId = maybe(3, sampleMessageId(below(Math.min(place, 4))));
    const special = pick<Partial<Message>>(
      { role: "system", notice: { kind: "renamed" } },
      {
        groupCall: {
          id: `call${Math.floor(place / 12)}`,
          state: "ended",
          event: "ended",
          startedAt: new Date(0),
          endedAt: new Date(below(1e6)),
        },
      },
      { phoneCall: { id: "call", title: "Dentist", state: "ended", lines: [] } },
      { deletedAt: new Date(0) },
      { internal: true },
    );
    // Places are 25 minutes apart, so neighbours two apart (50 minutes) have no date between them,
    // and three apart (75 minutes) do. Deleting messages thus makes dates come and go. `special`
    // is spread last and so wins over the random fields.
    held.set(
      place,
      sampleMessage(place, {
        userId,
        clientId: maybe(2, `c${place}`),
        blocks: ["a", "b"].slice(below(2)).flatMap(randomBlocks),
        attachments: oneIn(8) ? [sampleAttachment("file")] : [],
        createdAt: new Date(SAMPLE_START + place * 1_500_000),
        status: pick("completed", "completed", "in_progress", "failed", "cancelled"),
        turnId: userId ? undefined : `turn${Math.floor(place / 10)}`,
        conversationBranchId: rootId,
        replyTo: rootId === undefined ? undefined : quoteOf(pick(rootId, anyId())),
        callId: maybe(5, `call${Math.floor(place / 12)}`),
        editedAt: maybe(5, new Date(0)),
        reactions: oneIn(6) ? [{ userId: VIEWER_ID, reaction: "👍" }] : [],
        ...maybe(4, special),
      }),
    );
  }

  function joinAt(place: number): void {
    const user = { id: `p${place}`, username: `p${place}` };
    held.set(place, sampleMessage(place, { role: "system", blocks: [], notice: { kind: "joined", user } }));
  }

  // Six of the fifteen entries write a single message, so about two changes in five are of that
  // kind.
  const changes = [
    ...Array.from({ length: 6 }, () => () => write(below(PLACES))),
    () => held.delete(below(PLACES)),
    () => {
      // Chosen once for the whole sweep, which therefore either deletes neighbours or rewrites
      // them.
      const change = oneIn(3) ? (place: number) => held.delete(place) : write;
      for (let place = below(PLACES), left = below(8); left > 0 && place < PLACES; left--) change(place++);
    },
    () => {
      // Ten in a row are more than the six that a fold needs, and later writes in their midst
      // split it again.
      const from = below(PLACES - 10);
      for (let place = from; place < from + 10; place++) joinAt(place);
    },
    () => set({ unreadBoundaryId: anyId() }),
    () => set({ lastReadMessageId: anyId(), visitMark: anyId() }),
    () => set({ isShared: oneIn(2), readByOthersTo: anyId() }),
    () => {
      // Half of the messages have a client id of this form, so a send often meets its stored
      // message. The set keeps two sends from sharing an id.
      const clientIds = new Set(Array.from({ length: below(3) }, () => `c${below(PLACES)}`));
      set({ sends: [...clientIds].map((id) => sampleSend(id, { replyTo: maybe(3, quoteOf(anyId())) })) });
    },
    () =>
      set({
        turnState: { revision: 1, hasBackgroundWork: false, activeTurn: { turnId: `turn${below(5)}` } },
        typists: {
          coversVesk: oneIn(2),
          typists: [{ actor: { kind: "person", userId: "ann" }, since: pick(0, 1e14) }],
        },
      }),
    () => {
      options = {
        ...options,
        ...pick<TranscriptRowOptions>(
          { hideReplies: oneIn(2), hideAllReplies: oneIn(3) },
          { expandedCalls: new Set([pick(`call${below(3)}`, anyId())]) },
          { pinnedMessages: [{ messageId: anyId(), cardId: pick("text:0", "attachments") }] },
        ),
      };
    },
  ];

  return {
    change() {
      // `below(3)` is 0, 1 or 2, and the loop also runs at 0, so one to three changes come before
      // a build.
      for (let left = below(3); left >= 0; left--) pick(...changes)();
      // A map keeps the order of insertion, and a place deleted and written again would come last,
      // so the messages are sorted by place.
      const messages = [...held].sort(([a], [b]) => a - b).map(([, message]) => message);
      set({ messages, history: maybe(9, { ...olderStretch, messages }) });
      return { snapshot, options };
    },
  };
}
