/*
 * Checks on which side of the view the unread messages begin, using row heights given by hand
 * instead of a drawn list. The geometry and the message run are built from the same ids, so what
 * `lookAt` finds in view can be handed to the reading, which compares it with the boundary fixed
 * earlier.
 */
import { expect, test } from "vitest";
import { createMessageRun } from "@/renderer/chat/conversation/message-run";
import { createReading } from "@/renderer/chat/conversation/reading";
import type { Thread } from "@/renderer/chat/model/thread";
import { createProposals } from "@/renderer/chat/store/proposals";
import { sampleMessage, sampleMessageId } from "@/renderer/transcript/rows/testing/sample-messages";
import { createRowGeometry } from "./row-geometry";
import { lookAt } from "./sight";
import { textRow } from "./testing/sample-rows";

const VIEW_PX = 600;
const LONG_PX = 2000;
/** Two messages are short, then come two that no view holds, and a short one. */
const HEIGHTS = [300, 300, LONG_PX, LONG_PX, 100];
/**
 * The rows begin at 0, 300, 600, 2600 and 4600 px.
 */
const FIRST_LONG = 600;
const SECOND_LONG = FIRST_LONG + LONG_PX;

// `read` is how many of them are, and `readBefore` how many were when the visit began.
test.each([
  { where: "at the beginning of a long message", top: FIRST_LONG - 48, read: 2, side: undefined },
  { where: "in its middle", top: FIRST_LONG + 900, read: 2, side: undefined },
  { where: "at its last lines", top: SECOND_LONG - 500, read: 2, side: undefined },
  { where: "where only its first lines are in view", top: FIRST_LONG - 500, read: 2, side: "below" },
  { where: "far above it", top: 0, read: 2, side: "below" },
  { where: "in the next one, without the first", top: SECOND_LONG + 900, read: 2, side: "above" },
  { where: "in the next one, after the first", top: SECOND_LONG + 900, read: 3, side: undefined },
  { where: "back in the first one, after its end", top: FIRST_LONG + 900, read: 3, side: "below" },
  { where: "in a long last one", top: SECOND_LONG + 900, read: 3, readBefore: 3, count: 4, side: undefined },
])("what is unread begins $side of the view $where, read up to $read", (given) => {
  const { top, read, readBefore = 2, count = HEIGHTS.length, side } = given;
  const geometry = createRowGeometry();
  const messages = HEIGHTS.slice(0, count).map((_, index) => sampleMessage(index, { userId: "maya" }));
  geometry.setRows(messages.map(({ id }) => textRow(id)));
  for (const [index, height] of HEIGHTS.entries()) geometry.measure(index, height);
  const run = createMessageRun(createProposals(() => undefined));
  for (const message of messages) run.merge(message);
  const thread = { unreadCount: count - read } as Partial<Thread> as Thread;
  const reading = createReading({ runs: () => [run], thread: () => thread, viewerId: "me" });

  // The order matters: the boundary is fixed from what was read when the visit began, and only
  // then is later reading noted. Ids count from 0, so two read messages end with index 1.
  reading.note(sampleMessageId(readBefore - 1));
  reading.fixBoundary(true);
  reading.note(sampleMessageId(read - 1));
  // With `top` at 100, the view's middle is at 400, still in the second message. The long one at
  // 600 hasn't begun by that measure, so the unread part is "below". With `top` at 552 the middle
  // is at 852, inside it.
  const { inView } = lookAt(geometry, { top, height: VIEW_PX }, undefined);
  expect(reading.sideOfUnread(inView)).toBe(side);
});
