import { expect, test, vi } from "vitest";
import type { Message } from "@/renderer/chat/model/message";
import { createResourceVisits } from "@/renderer/pages/window-context/panes/resource-visits";
import {
  sampleMessage,
  sampleToolResult,
  sampleToolUse,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { createResourceTracking } from "./resource-tracking";

/** The assistant's message at a time, in which a tool hands a document over. */
function handing(number: number, at: number, members: Partial<Message> = {}, viewerId = "me"): Message {
  const resource = { viewer_id: viewerId, provider: "docs", account: "a", resource_id: `doc ${number}` };
  return sampleMessage(number, {
    createdAt: new Date(at),
    blocks: [sampleToolUse("t"), sampleToolResult("t", { phase: "succeeded", content: { resource } })],
    ...members,
  });
}

const running = (number: number, at: number, phase?: "running") =>
  handing(number, at, {
    status: "in_progress",
    blocks: [sampleToolUse("t"), ...(phase ? [sampleToolResult("t", { phase })] : [])],
  });

function setUp() {
  const visits = createResourceVisits();
  const opened: string[] = [];
  const visit = (threadId = "chat") => {
    const track = createResourceTracking({
      threadId,
      viewerId: "me",
      visits,
      onResource: ({ resourceId }) => opened.push(resourceId),
    });
    return (...messages: Message[]) => track({ status: "live", messages });
  };
  return { visit, opened };
}

test.each<[string, Message[], Message[], string[]]>([
  ["that comes", [], [handing(1, 5)], ["doc 1"]],
  ["that was there", [handing(1, 5)], [handing(1, 5), handing(2, 6)], ["doc 2"]],
  ["whose tool was at work", [running(1, 5), handing(2, 9)], [handing(1, 5), handing(2, 9)], ["doc 1"]],
  ["whose tool said so", [running(1, 5, "running")], [handing(1, 5)], ["doc 1"]],
  ["from an older page", [handing(2, 6)], [handing(1, 5), handing(2, 6)], []],
  ["for somebody else", [], [handing(1, 5, {}, "you")], []],
  ["in a forwarded message", [], [handing(1, 5, { forwarded: true })], []],
  [
    "that no schema knows",
    [],
    [handing(1, 5, { blocks: [sampleToolUse("t"), sampleToolResult("t", { content: { resource: {} } })] })],
    [],
  ],
])("a document %s", (_, before, after, expected) => {
  const { visit, opened } = setUp();
  const look = visit();
  look(...before);
  look(...after);
  look(...after.map((message) => ({ ...message })));
  expect(opened).toEqual(expected);
  // Nor does it open again when the person comes back.
  visit()(...after);
  expect(opened).toEqual(expected);
});

test("what came while the chat was closed opens, unless a hundred others were visited since", () => {
  const { visit, opened } = setUp();
  for (const thread of ["forgotten", "chat"]) visit(thread)(handing(1, 5));
  for (let other = 0; other < 99; other++) visit(`other ${other}`)();
  for (const thread of ["chat", "forgotten"]) visit(thread)(handing(1, 5), handing(2, 6));
  expect(opened).toEqual(["doc 2"]);
});

test("a reply that is being written is looked through only when a result comes", () => {
  const { visit } = setUp();
  const look = visit();
  const other = handing(1, 1);
  const { blocks } = other;
  const blocksOf = vi.fn(() => blocks);
  Object.defineProperty(other, "blocks", { get: blocksOf });
  const reply = handing(9, 9, { status: "in_progress" });
  look(other, reply);
  blocksOf.mockClear();
  for (const text of ["A", "A few", "A few words"])
    look(other, { ...reply, blocks: [...reply.blocks, { type: "text", text }] });
  expect(blocksOf).not.toHaveBeenCalled();
});
