/*
 * Checks the rows that a conversation gives: where they stand and how they are spaced, what a
 * message or a send carries, and how replies, tools, calls and notices fold. Most tests pass
 * messages and a partial snapshot through `rowsOf`, which leaves out the opening date, and compare
 * keys or a few fields. Tests about keeping state from one build to the next make their own
 * builder instead, because that state lives in it. Message numbers stand for ids, and `keysOf`
 * shortens them for reading.
 */
import { describe, expect, test } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { Message } from "@/renderer/chat/model/message";
import { toolStatusText } from "@/renderer/transcript/tools/tool-invocations";
import { createRowsBuilder } from "./rows-builder";
import {
  sampleMessageId as idOf,
  sampleMessage as message,
  SAMPLE_START,
  sampleAttachment,
  sampleRows,
  sampleSend,
  sampleSnapshot,
  sampleToolResult,
  sampleToolUse,
  VIEWER_ID,
} from "./testing/sample-messages";
import { SAMPLE_TOOL_CARDS as toolCards } from "./testing/sample-tool-cards";
import { isMessageRow, type TranscriptRow } from "./transcript-row";

const HOUR_MS = 3_600_000;
const own = { userId: VIEWER_ID };
const ann = { userId: "ann" };
const text = (text: string): ContentBlock => ({ type: "text", text });
const pasted = { type: "pastedText", id: "p", text: "Long", preview: "Long", wordCount: 900 } as const;
const at = (ms: number) => ({ createdAt: new Date(SAMPLE_START + ms) });
/**
 * Takes the padding zeros out of a message id, but leaves its last digit, so message 5 reads
 * `m5:0` and number 0 would still be `m0`. Keys that begin with a client id stay as they are.
 */
const keysOf = (rows: readonly TranscriptRow[]) => rows.map(({ key }) => key.replace(/m0+(?=\d)/, "m"));
/**
 * Has no `senderId`, so it doesn't count as said to the viewer. The preview "Then" appears in none
 * of the quoted messages, which shows whether a quote is the saved one or was made anew.
 */
const replyTo = (number: number) =>
  ({
    conversationBranchId: idOf(number),
    replyTo: { messageId: idOf(number), kind: "text", preview: "Then" },
  }) as const;

/** Without the date that every chat begins with. */
function rowsOf(
  messages: Message[],
  snapshot?: Partial<ConversationSnapshot>,
  setting?: Parameters<typeof sampleRows>[1],
) {
  // Drops the first row whatever it is, so a test where there may be no date, or where the date
  // matters, calls `sampleRows` directly.
  return sampleRows({ messages, ...snapshot }, { toolCards, ...setting }).slice(1);
}

describe("places", () => {
  // The second message comes exactly an hour after the first and gets no date, as the pause must
  // be longer. The third comes 3,600,001 ms after the second and gets one. The date takes over the
  // "inRun" space that the message would have had, and the message is marked as below a separator.
  test("a date stands after a pause of more than an hour, and doesn't end a run", () => {
    const rows = sampleRows({
      messages: [message(1, at(0)), message(2, at(HOUR_MS)), message(3, at(2 * HOUR_MS + 1))],
    });
    expect(rows).toMatchObject([
      { kind: "dateSeparator", at: SAMPLE_START, spaceAbove: undefined },
      { startsRun: true, endsRun: undefined, belowSeparator: true },
      { startsRun: false, endsRun: undefined, belowSeparator: undefined },
      { kind: "dateSeparator", spaceAbove: "inRun" },
      { startsRun: false, endsRun: true, belowSeparator: true },
    ]);
  });

  test("documents that somebody sends one after another share a strip, up to a text or a date", () => {
    const document = { format: "vesk-markdown-v1", title: "Page", tags: [], readerUrl: "/page" } as const;
    const page = { ...sampleAttachment("page"), document };
    const sent = (number: number, more?: Partial<Message>) =>
      message(number, { blocks: [], attachments: [page], ...more });
    const messages = [
      sent(1),
      sent(2),
      sent(3, { blocks: [text("Read this")] }),
      sent(4),
      sent(5, ann),
      sent(6, ann),
    ];
    const build = createRowsBuilder({ viewerId: VIEWER_ID, toolCards });
    const rowsFor = (some: Message[]) => build(sampleSnapshot({ messages: some }), {}, SAMPLE_START).rows;
    // Gives a list for each row of attachments, which is empty where the row stands alone. A strip
    // of two documents thus counts as one entry.
    const strips = (rows: readonly TranscriptRow[]) =>
      rows.flatMap((row) => (row.kind === "attachments" ? [keysOf(row.documentMembers ?? [])] : []));

    const before = rowsFor(messages);
    expect(strips(before)).toEqual([
      ["m1:attachments", "m2:attachments"],
      [],
      [],
      ["m5:attachments", "m6:attachments"],
    ]);
    // The seventh document is by the same person as the strip before it, but two hours in, so a
    // date parts them. The first strip, at index 1 under the opening date, must remain the same
    // object although the end of the chat changed.
    const after = rowsFor([...messages, sent(7, { ...ann, ...at(2 * HOUR_MS) })]);
    expect(strips(after).at(-1)).toEqual([]);
    expect(after[1]).toBe(before[1]);
  });

  test("a notice ends a run, and keeps its distance from bubbles but not from notices", () => {
    const notice = (number: number) => message(number, { role: "system" });
    // The first notice follows a bubble and gets the "run" space, the second follows a notice and
    // gets none. The message after them starts a run in any case, since a notice has no author to
    // continue.
    expect(rowsOf([message(1, own), notice(2), notice(3), message(4, own), message(5)])).toMatchObject([
      { endsRun: true },
      { spaceAbove: "run" },
      { spaceAbove: undefined },
      { startsRun: true, endsRun: true },
      { startsRun: true },
    ]);
  });

  test("the unread divider stands once, under the date of the first unread message that shows, never above a send", () => {
    const messages = [
      message(1),
      message(2, { deletedAt: new Date() }),
      message(3, at(2 * HOUR_MS)),
      message(4),
    ];
    // The boundary is message 2, which is deleted and has no rows, so the divider moves on to
    // message 3 and stands under its date. With only messages 1 and 2 nothing unread shows, and
    // the send can't take the divider because its entry has `END_ID`.
    const unread = { unreadBoundaryId: idOf(2), sends: [sampleSend("c")] };
    expect(keysOf(rowsOf(messages, unread))).toEqual(["m1:0", "date:m3", "unread", "m3:0", "m4:0", "c:0"]);
    expect(keysOf(rowsOf(messages.slice(0, 2), unread))).toEqual(["m1:0", "c:0"]);
  });

  test("an older stretch has nothing of what stands at the end", () => {
    const history = {
      status: "open",
      targetId: "",
      hasOlder: true,
      isLoadingOlder: false,
      newer: { status: "idle" },
    } as const;
    // The open history replaces the newest messages, so message 9 gives no row, and neither do the
    // send and the turn at work.
    const rows = rowsOf([message(9)], {
      history: { ...history, messages: [message(1, own), message(2, replyTo(1))] },
      isShared: true,
      sends: [sampleSend("c")],
      turnState: { revision: 1, hasBackgroundWork: false, activeTurn: { turnId: "turn" } },
    });
    // Nor has it the replies that came later, and so no number of them.
    expect(rows).toMatchObject([
      { messageId: idOf(1), readState: undefined, replies: { count: undefined, authors: ["assistant"] } },
      { messageId: idOf(2) },
    ]);
  });
});

describe("a message", () => {
  test.for<[string, Partial<Message>]>([
    ["deleted", { deletedAt: new Date() }],
    ["internal", { internal: true }],
    ["blank", { blocks: [text(" \n")], status: "in_progress" }],
    ["a hidden tool", { blocks: [sampleToolUse("t", { display: "hidden" })] }],
    ["a notice without words", { role: "system", blocks: [] }],
  ])("gives no rows and no date when it is %s", ([, fields]) => {
    // Calls `sampleRows` itself, because `rowsOf` would cut off a lone date and the test would
    // pass with it there.
    expect(sampleRows({ messages: [message(1, fields)] })).toEqual([]);
  });

  test("has its marks on the first row, and what stands under it on the last", () => {
    const reactions = [{ userId: VIEWER_ID, reaction: "👍" }];
    const editableUntil = new Date(SAMPLE_START + 5);
    const fields = {
      ...own,
      ...replyTo(0),
      attachments: [sampleAttachment("a")],
      reactions,
      editableUntil,
      editedAt: new Date(),
    };
    // What both rows of the message must have, since buttons and the viewer's own reaction concern
    // all of it and not just one end.
    const whole = { ownReaction: "👍", editableUntil: SAMPLE_START + 5, deletable: true, forwardable: true };
    // Message 1 has a file and a text. The quote goes to the text, not to the file above it, and
    // the reactions and edit mark stand on the text because it is last. Message 2 is forwarded:
    // only its first row says so, and it can't be edited although it has an `editableUntil`.
    expect(rowsOf([message(1, fields), message(2, { ...fields, forwarded: true })])).toMatchObject([
      {
        ...whole,
        kind: "attachments",
        continues: true,
        reactions: undefined,
        edited: undefined,
        quote: undefined,
      },
      { ...whole, kind: "text", reactions, edited: true, quote: { preview: "Then" } },
      { forwarded: true, editableUntil: undefined },
      { forwarded: undefined },
    ]);
  });

  test.for([
    ["completed", []],
    ["cancelled", ["Stopped"]],
    ["failed", ["Didn’t work"]],
  ] as const)(
    "keeps its keys and text when it ends as %s, and says so after its last words",
    ([status, end]) => {
      // The same blocks are built while streaming and after the end. Only the last text streams,
      // and the actions wait until the message is done.
      const blocks = [text("One"), sampleToolUse("t"), sampleToolResult("t"), text("Two")];
      const streaming = rowsOf([message(1, { blocks, status: "in_progress" })]);
      const settled = rowsOf([message(1, { blocks, status })]);
      expect(streaming).toMatchObject([
        { isStreaming: undefined },
        { kind: "tool" },
        { isStreaming: true, showsActions: false },
      ]);
      expect(settled).toMatchObject([
        { text: "One" },
        {},
        { text: "Two", isStreaming: undefined, showsActions: true },
        ...end.map(() => ({ kind: "tool" })),
      ]);
      // The first three keys must match, or the rows would be replaced at the moment the answer
      // ends. A line about the end may only come after them.
      expect(keysOf(settled).slice(0, 3)).toEqual(keysOf(streaming));
      const last = settled.slice(3).map((row) => row.kind === "tool" && toolStatusText(row.invocation));
      expect(last).toEqual(end);
    },
  );

  // The ending is a line of its own after a finished search, but joins the line of a tool that
  // never got its result. A finished hotel card says nothing more, and neither does a cancelled
  // answer with only blank text.
  test.for<[Message["status"], ContentBlock[], string[]]>([
    ["failed", [], ["Didn’t work"]],
    ["cancelled", [text(" ")], []],
    ["failed", [sampleToolUse("t"), sampleToolResult("t")], ["Searched the web", "Didn’t work"]],
    ["failed", [sampleToolUse("t", { name: "hotel" }), sampleToolResult("t")], ["Searched the web"]],
    ["failed", [sampleToolUse("t")], ["Searching the web · Didn’t work"]],
    ["cancelled", [sampleToolUse("t")], ["Searching the web · Stopped"]],
    [
      "failed",
      [sampleToolUse("t"), sampleToolResult("t", { phase: "unavailable" })],
      ["Searching the web · Didn’t work"],
    ],
  ])("that %s without a last word says so once, after %o", ([status, blocks, lines]) => {
    const rows = rowsOf([message(1, { blocks, status })]);
    expect(rows.map((row) => row.kind === "tool" && toolStatusText(row.invocation))).toEqual(lines);
  });

  // Both messages belong to one turn, and the last one fails without content. Two such failures
  // give a single line. Failed words are followed by one line for the second message, and a hotel
  // card in the turn leaves no line at all.
  test.for<[string, Partial<Message>[], object[]]>([
    ["once", [{ status: "failed" }, {}], [{ kind: "tool", showsActions: false }]],
    ["not after words that did", [{ blocks: [text("One")], status: "failed" }, {}], [{ text: "One" }, {}]],
    [
      "not under a card",
      [{ blocks: [sampleToolUse("t", { name: "hotel" }), sampleToolResult("t")] }, {}],
      [{ invocation: { use: { name: "hotel" } } }],
    ],
  ])("that fails without a word says so for its turn, and %s", ([, [first, last], expected]) => {
    const turn = { turnId: "turn", blocks: [] };
    const answers = [message(1, { ...turn, ...first }), message(2, { ...turn, status: "failed", ...last })];
    expect(rowsOf(answers)).toMatchObject(expected);
  });

  test("texts are one card until a tool's card parts them, and a pin marks the card's first row", () => {
    // A card is named by the index of its first block. The blank text at 1 gives no row, so blocks
    // 0 and 2 are both of `text:0`; the tool at 3 ends that card, and the next is `text:4`. The
    // pin shows only on the row that opens the card.
    const blocks = [text("a"), text(" "), text("b"), sampleToolUse("t"), text("c")];
    const rows = rowsOf(
      [message(1, { blocks })],
      {},
      { pinnedMessages: [{ messageId: idOf(1), cardId: "text:0" }] },
    );
    expect(rows).toMatchObject([
      { cardId: "text:0", pinned: true },
      { cardId: "text:0", pinned: undefined },
      { kind: "tool" },
      { cardId: "text:4", pinned: undefined },
    ]);
  });

  test("a link's preview never takes the place of another text", () => {
    const preview = {
      url: "https://a.example",
      title: "A",
      additionalPreviews: [],
      placement: "only",
    } as const;
    // The preview asks to stand alone, which would hide a text. With two texts it goes under the
    // last one, and its remaining text is the whole of that row, "b".
    expect(rowsOf([message(1, { blocks: [text("a"), text("b")], linkPreviews: [preview] })])).toMatchObject([
      { linkPreview: undefined },
      { linkPreview: { title: "A", remainingText: "b" } },
    ]);
  });

  test("a receipt without words shows its label, as a send and when stored", () => {
    const walletFill = { kind: "fill", label: "Visa", fields: [] } as const;
    // Neither the stored message nor the send has words of its own, so both rows fall back to the
    // label.
    const rows = rowsOf([message(1, { ...own, blocks: [], walletFill })], {
      sends: [sampleSend("c", { text: "", walletFill })],
    });
    expect(rows).toMatchObject([{ text: "Visa", forwardable: false }, { text: "Visa" }]);
  });

  test.for([
    [ann, "Used Saved item", ""],
    [own, "Surprise is saved.", "Surprise is saved."],
  ] as const)(
    "a receipt and its quote name what is in a vault to its owner only: %o",
    ([by, words, preview]) => {
      // The same receipt is built once as Ann's and once as the viewer's. Hers must not show the
      // label "Surprise", neither in its own row nor through the quote in the answer below it.
      const walletFill = { kind: "fill", label: "Surprise", fields: [] } as const;
      const receipt = message(1, { ...by, blocks: [text("Surprise is saved.")], walletFill });
      expect(rowsOf([receipt, message(2, replyTo(1))])).toMatchObject([
        { text: words, forwardable: false },
        { quote: { preview } },
      ]);
    },
  );

  test.for<[Partial<Message>, object]>([
    [{}, { preview: "Message 1" }],
    [{ editedAt: new Date(), blocks: [text("Now")] }, { preview: "Now" }],
    [{ deletedAt: new Date() }, { preview: "", deleted: true }],
  ])("quotes a loaded message as it is now: %o", ([fields, quote]) => {
    // The saved preview is "Then", so each expected value can only come from the loaded message.
    // The message and the send with the same quote must agree.
    const rows = rowsOf([message(1, fields), message(2, replyTo(1))], {
      sends: [sampleSend("c", replyTo(1))],
    });
    expect(rows.slice(-2)).toMatchObject([{ quote }, { quote }]);
  });

  test.for([
    { isShared: true, readByOthersTo: idOf(1), state: "sent" },
    { isShared: true, readByOthersTo: idOf(3), state: "read" },
    { isShared: false, readByOthersTo: undefined, state: undefined },
  ])("carries the receipt if it is the viewer's last: $state", ({ state, ...snapshot }) => {
    // The receipt stands on message 2, the viewer's last, although Ann's message 3 follows it.
    // Read up to 1 leaves it "sent", and up to 3 makes it "read". In a chat that isn't shared
    // there is none.
    const rows = rowsOf([message(1, own), message(2, own), message(3, ann)], snapshot);
    expect(rows).toMatchObject([{ readState: undefined }, { readState: state }, { readState: undefined }]);
  });
});

describe("a send", () => {
  const attachments = [sampleAttachment("a")];

  test("hands its keys on to the stored message, and never stands beside it", () => {
    const sends = [sampleSend("c", { attachments, pastedTexts: [pasted, pasted] })];
    // The attachment's block is first, but it has no place among the texts, so the pasted texts
    // and "Hi" are 0, 1 and 2 in both forms. With other keys the rows would be replaced when the
    // message is stored.
    const blocks: ContentBlock[] = [{ type: "attachment", attachmentId: "a" }, pasted, pasted, text("Hi")];
    const keys = ["date:c", "c:attachments", "c:0", "c:1", "c:2"];
    const sent = sampleRows({ sends });
    expect(keysOf(sent)).toEqual(keys);
    // Only the last row of a send has its delivery state.
    expect(sent.filter((row) => "pending" in row).map(({ key }) => key)).toEqual(["c:2"]);
    expect(
      keysOf(sampleRows({ sends, messages: [message(1, { ...own, clientId: "c", attachments, blocks })] })),
    ).toEqual(keys);
  });

  test("isn't taken for somebody else's message with its client id", () => {
    // A stored message takes over a send only if it is the viewer's own. Ann's keeps a key from
    // its message id, and the send stays below it.
    expect(keysOf(rowsOf([message(1, { ...ann, clientId: "c" })], { sends: [sampleSend("c")] }))).toEqual([
      "m1:0",
      "c:0",
    ]);
  });

  // A send counts as slow from 4000 ms on, so 3999 and 4000 mark the two sides. Space for the
  // receipt is reserved only while it is still plainly sending, and only under the last send. The
  // hidden one leaves no row and doesn't take that place.
  test.for([
    { deliveryState: "sending", age: 3999, delivery: "sending", reservesReadSpace: true },
    { deliveryState: "sending", age: 4000, delivery: "slow", reservesReadSpace: undefined },
    { deliveryState: "uncertain", age: 0, delivery: "unconfirmed", reservesReadSpace: undefined },
    { deliveryState: "failed", age: 9000, delivery: "failed", reservesReadSpace: undefined },
  ] as const)(
    "$deliveryState after $age ms shows as $delivery",
    ({ deliveryState, age, delivery, reservesReadSpace }) => {
      const sends = [
        sampleSend("a"),
        sampleSend("b", { deliveryState }),
        sampleSend("gone", { isHidden: true }),
      ];
      expect(rowsOf([], { sends, isShared: true }, { now: SAMPLE_START + age })).toMatchObject([
        { startsRun: true, reservesReadSpace: undefined },
        { startsRun: false, pending: { clientId: "b", delivery }, reservesReadSpace },
      ]);
    },
  );

  test("shows large emoji only when they are all of it, and its quote also without words", () => {
    // All three lack something or have too much: only the first is a lone emoji. The second has a
    // quote, which rules large emoji out. The third has blank text and so just a row of
    // attachments, which has to carry the quote itself.
    const sends = [
      sampleSend("a", { text: "🎉" }),
      sampleSend("b", { text: "🎉", ...replyTo(0) }),
      sampleSend("c", { text: " ", attachments, ...replyTo(0) }),
    ];
    expect(rowsOf([], { sends })).toMatchObject([
      { emoji: true },
      { emoji: undefined },
      { kind: "attachments", continues: false, quote: { preview: "Then" } },
    ]);
  });
});

describe("replies", () => {
  // Messages 2 to 6, by bo, ann, the assistant, the viewer and ann again.
  const replies = ["bo", "ann", undefined, VIEWER_ID, "ann"].map((userId, place) =>
    message(place + 2, { userId, ...replyTo(1) }),
  );

  test("are counted on their root, with the newest three authors", () => {
    const badge = { rootId: idOf(1), count: 5, authors: ["ann", VIEWER_ID, "assistant"] };
    const rootWith = (lastRead: number) =>
      rowsOf([message(1), ...replies], { lastReadMessageId: idOf(lastRead) })[0];
    // Read up to 5 leaves message 6, which is ann's, unread; read up to 6 leaves nothing. Ann
    // wrote twice but is listed once, at her newest reply, so bo falls out of the three.
    expect(rootWith(5)).toMatchObject({ replies: { ...badge, unread: true } });
    expect(rootWith(6)).toMatchObject({ replies: { unread: false } });
  });

  // The replies and the reply still being sent all fold into the one row. A deleted root or one
  // that isn't loaded has no row for a badge, so a row that names the root stands in its place.
  test.for<[string, Message[], object]>([
    ["shown", [message(1)], { kind: "text" }],
    ["deleted", [message(1, { deletedAt: new Date() })], { replyRootId: idOf(1), text: "Deleted message" }],
    ["not loaded", [], { replyRootId: idOf(1), text: "Message" }],
  ])("when hidden leave one row where their root is %s", ([, roots, row]) => {
    const sends = [sampleSend("c", replyTo(1))];
    expect(rowsOf([...roots, ...replies], { sends }, { hideReplies: true })).toMatchObject([row]);
  });

  const branch = (number: number, userId = "ann") => message(number, { userId, ...replyTo(1) });
  // Replies 2 and 4 belong to message 1, with 3 and 5 between them in the chat. The root has
  // Markdown marks, which the notice has to leave out.
  const folded = [message(1, { text: "**Message** 1" }), branch(2), message(3), branch(4), message(5)];
  // The number is the mark where the visit began. With 3, reply 4 is new and the notice stands
  // where it would have been; a further reply 6 moves it to the end instead of adding a second.
  // With 4 nothing is new. An answer by the viewer, or a place right under the root, also leaves
  // it out.
  test.for<[string, Message[], number | undefined, string]>([
    ["what came since the chat was opened", folded, 3, "m1:0 m3:0 branch:m1 m5:0"],
    ["what came last", [...folded, branch(6)], 3, "m1:0 m3:0 m5:0 branch:m1"],
    ["nothing that was there", folded, 4, "m1:0 m3:0 m5:0"],
    ["nothing while the chat is still read", folded, undefined, "m1:0 m3:0 m5:0"],
    ["nothing that the viewer has answered", [...folded, branch(6, VIEWER_ID)], 3, "m1:0 m3:0 m5:0"],
    ["nothing right under their root", folded.slice(0, 2), 1, "m1:0"],
  ])("when hidden have a notice for %s", ([, messages, mark, keys]) => {
    const visitMark = mark && idOf(mark);
    const rows = rowsOf(messages, { visitMark: visitMark || undefined }, { hideReplies: true });
    expect(keysOf(rows).join(" ")).toBe(keys);
    for (const row of rows) if (row.kind === "systemNotice") expect(row.text).toBe("Message 1");
  });

  // Is spread after `replyTo(1)`, so the branch id stays and only the quote changes, now with the
  // viewer as the one who is answered.
  const toViewer = {
    replyTo: { messageId: idOf(1), kind: "text", preview: "Then", senderId: VIEWER_ID },
  } as const;
  const asked = [message(1, own), message(2), message(3, { ...ann, ...replyTo(1) })];
  test.for<[string, Partial<Message>, string]>([
    ["answers the viewer", { ...ann, ...toViewer }, "m1:0 m2:0 m4:0 m5:0"],
    ["is the assistant’s, to the viewer", toViewer, "m1:0 m2:0 m4:0 m5:0"],
    ["names the viewer", { ...ann, mentions: [{ userId: VIEWER_ID, username: "v" }] }, "m1:0 m2:0 m4:0 m5:0"],
    ["answers another, in the viewer’s chain", ann, "m1:0 m2:0 branch:m1 m5:0"],
    ["is the viewer’s, to themselves", { ...own, ...toViewer }, "m1:0 m2:0 m5:0"],
  ])("when hidden stand in the chat if one %s", ([, fields, keys]) => {
    const messages = [...asked, message(4, { ...replyTo(1), ...fields }), message(5)];
    const keysWith = (hideAllReplies: boolean, visitMark?: string) =>
      keysOf(rowsOf(messages, { visitMark }, { hideReplies: true, hideAllReplies })).join(" ");
    // Up to message 3 all was there when the visit began, so only message 4 can make a notice.
    // Hiding all replies takes away even those said to the viewer, while the badge on the root
    // still counts both.
    expect(keysWith(false, idOf(3))).toBe(keys);
    expect(keysWith(true)).toBe("m1:0 m2:0 m5:0");
    expect(rowsOf(messages, {}, { hideReplies: true })[0]).toMatchObject({ replies: { count: 2 } });
  });

  test("when hidden stand in the chat until the viewer has answered beside it", () => {
    const asked = message(2, { ...ann, ...replyTo(1), ...toViewer });
    const answered = message(3, { ...own, ...replyTo(1) });
    const again = message(4, { ...ann, ...replyTo(1), ...toViewer });
    const keys = (...messages: Message[]) =>
      keysOf(rowsOf([message(1, own), ...messages], {}, { hideReplies: true }));
    expect(keys(asked)).toEqual(["m1:0", "m2:0"]);
    // The viewer's reply 3 settles what came before it, so message 2 folds away with it. Message 4
    // came afterwards and stands in the chat.
    expect(keys(asked, answered, again)).toEqual(["m1:0", "m4:0"]);
  });

  test("when hidden have a notice under what stands in the chat", () => {
    const answer = message(2, { ...ann, ...replyTo(1), ...toViewer });
    const aside = message(3, { ...ann, ...replyTo(1) });
    const keys = (...messages: Message[]) =>
      keysOf(rowsOf([message(1, own), ...messages], { visitMark: idOf(1) }, { hideReplies: true }));
    // An aside right under the root needs no notice, as the badge is next to it. Once the answer
    // stands between them, the notice appears below the answer.
    expect(keys(answer)).toEqual(["m1:0", "m2:0"]);
    expect(keys(aside)).toEqual(["m1:0"]);
    expect(keys(answer, aside)).toEqual(["m1:0", "m2:0", "branch:m1"]);
  });

  test.for([
    [{ threadKind: "group", hideReplies: true }, ["m1:0 read"], []],
    [{ threadKind: "group" }, ["m1:0 read"], []],
    [{ threadKind: "group", isReplyChain: true }, ["m3:0 sent"], ["c:0"]],
    [{ threadKind: "direct" }, ["m3:0 read"], ["c:0"]],
  ] as const)(
    "aren't said to be read where readers may fold them, but what came before is: %o",
    ([options, receipts, reserved]) => {
      // Message 3 is the viewer's last, but a reply. In a group the receipt goes back to message
      // 1, as others may have folded the reply away. In the reply chain it stands under message 3,
      // but says no more than "sent" although others have read up to there. A direct chat can say
      // "read". Space for the send's receipt follows the same rule.
      const messages = [message(1, own), message(2, ann), message(3, { ...own, ...replyTo(2) })];
      const snapshot = { isShared: true, readByOthersTo: idOf(3), sends: [sampleSend("c", replyTo(2))] };
      const rows = rowsOf(messages, snapshot, options).filter(isMessageRow);
      expect(rows.flatMap((row) => (row.readState ? `${keysOf([row])} ${row.readState}` : []))).toEqual(
        receipts,
      );
      expect(keysOf(rows.filter((row) => row.reservesReadSpace))).toEqual(reserved);
    },
  );

  test("when hidden still show one that couldn’t be sent", () => {
    const sends = [sampleSend("c", { ...replyTo(1), deliveryState: "failed" })];
    // A failed send has to stay in sight, or the viewer wouldn't learn that it never went out.
    const rows = rowsOf([message(1), ...replies], { sends }, { hideReplies: true });
    expect(rows).toMatchObject([{ messageId: idOf(1) }, { pending: { delivery: "failed" } }]);
  });
});

describe("tools", () => {
  // `input` is spread after `of: "a"`, so a test can name another subject. By default they are all
  // of one turn.
  const booking = (number: number, input: object, fields?: Partial<Message>) =>
    message(number, {
      turnId: "turn",
      blocks: [sampleToolUse(`t${number}`, { name: "booking", input: { of: "a", ...input } })],
      ...fields,
    });
  // Joins the row's key with the id of the tool use it shows, since the place may come from one
  // message and the content from another.
  const shown = (...messages: Message[]) =>
    rowsOf(messages).map((row) => row.kind === "tool" && `${keysOf([row])} ${row.invocation.use.id}`);

  test("the snapshots of a turn share the first one's place, unless somebody reacted to one", () => {
    const reactions = [{ userId: "ann", reaction: "👍" }];
    // The bookings of "a" share the place of message 1 and show the later one, `t2`, while "b" has
    // its own row. In the next line the one that is done stays, although another snapshot follows
    // it. A reaction keeps message 2 in its own place, and a new turn starts afresh.
    expect(shown(booking(1, {}), booking(2, {}), booking(3, { of: "b" }))).toEqual(["m1:0 t2", "m3:0 t3"]);
    expect(shown(booking(1, {}), booking(2, { done: true }), booking(3, {}))).toEqual(["m1:0 t2"]);
    expect(shown(booking(1, {}), booking(2, {}, { reactions }))).toEqual(["m2:0 t2"]);
    expect(shown(booking(1, {}), booking(2, {}, { turnId: "next" }))).toEqual(["m1:0 t1", "m2:0 t2"]);
  });

  test("neighbours of one group share a row", () => {
    const hotel = (id: string) => [sampleToolUse(id, { name: "hotel" }), sampleToolResult(id)];
    // The first two hotels are neighbours and become members of one row. The text parts the third
    // from them, and a row with a single invocation has no members.
    const rows = rowsOf([message(1, { blocks: [...hotel("a"), ...hotel("b"), text("Or"), ...hotel("c")] })]);
    expect(rows).toMatchObject([
      { members: [{ isInLatestMessage: true }, {}] },
      { text: "Or" },
      { members: undefined },
    ]);
  });
});

test.each([
  ["its record", "k"],
  ["a record of another name", "r"],
])("a call's lines fold under one toggle once %s follows", (_, id) => {
  const lines = [message(1, { ...ann, callId: "k" }), message(2, own), message(3, { callId: "k" })];
  const call = { id, state: "ended", event: "ended", startedAt: new Date(0), endedAt: new Date(150_000) };
  const ended = [...lines, message(4, { groupCall: { ...call, missedBy: [VIEWER_ID] } })];
  const unread = { unreadBoundaryId: idOf(3) };
  // Without a record after them the lines stay as they are.
  expect(keysOf(rowsOf(lines))).toEqual(["m1:0", "m2:0", "m3:0"]);
  expect(rowsOf(ended, unread)).toMatchObject([
    { kind: "unreadDivider" },
    {
      callId: "k",
      lineIds: [idOf(1), idOf(3)],
      lineTexts: ["Message 1", "Message 3"],
      minutes: 2,
      expanded: false,
    },
    { messageId: idOf(2) },
    { kind: "groupCall", missed: true },
  ]);
  const expanded = rowsOf(ended, unread, { expandedCalls: new Set(["k"]) });
  expect(keysOf(expanded)).toEqual(["call:k", "m1:0", "m2:0", "unread", "m3:0", "m4"]);
});

test("a call whose record came before its lines leaves them to no later one", () => {
  const record = (number: number, id: string) =>
    message(number, { groupCall: { id, state: "ended", event: "ended", missedBy: [] } });
  const said = [message(2, { ...ann, callId: "k" }), message(4, { ...ann, callId: "l" })];
  const rows = rowsOf([record(1, "k"), ...said.slice(0, 1), record(3, "l"), ...said.slice(1)]);
  expect(keysOf(rows)).toEqual(["m1", "call:k", "m3", "call:l"]);
});

test("many who come or go without a word between them are under one line, which stays open as others follow", () => {
  const join = (number: number, id = `p${number}`) =>
    message(number, { role: "system", blocks: [], notice: { kind: "joined", user: { id, username: id } } });
  const joins = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, at) => join(from + at));
  const messages = [...joins(1, 3), message(4), ...joins(5, 12), join(13, VIEWER_ID), ...joins(14, 18)];
  const keys = keysOf(rowsOf(messages));
  expect(keys).toEqual([
    "m1",
    "m2",
    "m3",
    "m4:0",
    "notices:m5",
    "m13",
    ..."45678".split("").map((at) => `m1${at}`),
  ]);
  expect(rowsOf(messages)[4]).toMatchObject({ notice: "joined", count: 8, expanded: false });

  // Those who leave or are removed are others, and under lines of their own.
  const kinds = ["joined", "left", "removed"] as const;
  // Three runs of exactly six, numbered 1 to 6, 7 to 12 and 13 to 18. Nothing stands between them,
  // so only the change of kind can part them.
  const people = kinds.flatMap((kind, at) =>
    joins(at * 6 + 1, at * 6 + 6).map((line) => ({ ...line, notice: { ...line.notice, kind } })),
  );
  expect(rowsOf(people)).toMatchObject(kinds.map((notice) => ({ notice, count: 6 })));

  const build = createRowsBuilder({ viewerId: VIEWER_ID, toolCards });
  const rows = (from: Message[], expandedCalls?: ReadonlySet<string>) =>
    build(sampleSnapshot({ messages: from }), { expandedCalls }, SAMPLE_START).rows.slice(1);
  const opened = new Set([idOf(5)]);
  expect(rows(joins(5, 11)).map(({ kind }) => kind)).toEqual(["notices"]);
  expect(keysOf(rows(joins(5, 12), opened))).toEqual([
    "notices:m5",
    ...keysOf(rows(joins(5, 12), opened)).slice(1),
  ]);
  // The toggle and its eight lines.
  expect(rows(joins(5, 12), opened)).toHaveLength(9);
  // Older ones come above them.
  expect(rows(joins(3, 12), opened)).toHaveLength(11);
  expect(rows(joins(3, 12), opened)[0]).toMatchObject({ foldId: idOf(5), count: 10, expanded: true });
  expect(rows(joins(3, 12))).toHaveLength(1);
});

test("a change to a long chat looks into few of its messages", () => {
  const read = new Set<string>();
  // Notes the id of a message whenever one of its fields is read, so the test counts the messages
  // looked into and doesn't depend on time.
  const watched = (each: Message) =>
    new Proxy(each, {
      get(target, name: keyof Message) {
        read.add(target.id);
        return target[name];
      },
    });
  // The authors alternate, so no two neighbours are of one run.
  let messages = Array.from({ length: 12_000 }, (_, place) =>
    watched(message(place + 100, place % 2 ? ann : {})),
  );
  const build = createRowsBuilder({ viewerId: VIEWER_ID, toolCards });
  const rowsNow = () => build(sampleSnapshot({ messages, isShared: true }), {}, SAMPLE_START).rows;
  expect(keysOf(rowsNow()).slice(1)).toEqual(messages.map((_, place) => `m${place + 100}:0`));

  read.clear();
  // Changes the chat in three places at once: one message before, one after, and one replaced in
  // the middle, where place 6,000 has number 6,100. That makes 12,002 messages, and the date above
  // them brings the rows to 12,003.
  messages = [message(99), ...messages.with(6_000, message(6_100, { text: "Edited" })), message(12_100)];
  expect(rowsNow()).toHaveLength(12_003);
  // The three new messages aren't watched, so this counts only the old ones read again. A build
  // that went through the whole chat would come near 12,000.
  expect(read.size).toBeLessThan(60);
});
