/*
 * Checks when the rows store wakes its listeners and when it hands back the same objects. `open`
 * puts a sample snapshot into an observable and builds a store on it, and `change` then plays the
 * part of the engine. Time is faked, so it moves only when a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  SAMPLE_START,
  sampleMessage,
  sampleSend,
  sampleSnapshot,
  VIEWER_ID,
} from "./testing/sample-messages";
import { SAMPLE_TOOL_CARDS as toolCards } from "./testing/sample-tool-cards";
import { createTranscriptRowsStore } from "./transcript-rows-store";

beforeEach(() => void vi.useFakeTimers({ now: SAMPLE_START }));
afterEach(() => void vi.useRealTimers());

function open(fields: Partial<ConversationSnapshot>) {
  const conversation = createObservableValue(sampleSnapshot(fields));
  // A new object each time, because the store tells changes by the snapshot's identity.
  const change = (more: Partial<ConversationSnapshot>) =>
    conversation.set({ ...conversation.getSnapshot(), ...more });
  return { change, store: createTranscriptRowsStore(conversation, { viewerId: VIEWER_ID, toolCards }) };
}

test("tells of a send at once, and by itself when it turns slow and when the wait for an answer ends", () => {
  const { store, change } = open({});
  const heard: string[] = [];
  store.subscribe(() => {
    // Reading inside the listener is needed: only `getSnapshot` learns the next lapse and sets a
    // timer for it. Without it, the news would end at 4000.
    const { rows } = store.getSnapshot({ answersEveryMessage: true });
    const states = rows.slice(1).map((row) => (row.kind === "text" ? row.pending?.delivery : row.kind));
    heard.push(`${Date.now() - SAMPLE_START} ${states}`);
  });
  change({ sends: [sampleSend("c")] });
  vi.runAllTimers();
  expect(heard).toEqual(["0 sending,working", "4000 slow,working", "5000 slow"]);
});

test("keeps no timer without a listener, and catches up with the next one", () => {
  const { store, change } = open({ sends: [sampleSend("c")] });
  const listener = vi.fn();
  // This first read finds out when the send turns slow, so the brief subscription below has a
  // timer to set and to clear.
  store.getSnapshot();
  store.subscribe(listener)();
  change({ isLoadingOlder: true });
  store.getSnapshot();
  expect([vi.getTimerCount(), listener.mock.calls.length]).toEqual([0, 0]);

  vi.advanceTimersByTime(9000);
  // The lapse is already past, so the delay is negative and the timer fires at the next tick. The
  // listener doesn't read, so no second timer follows.
  store.subscribe(listener);
  vi.advanceTimersByTime(1);
  expect(listener).toHaveBeenCalledOnce();
  expect(store.getSnapshot().rows[1]).toMatchObject({ pending: { delivery: "slow" } });
});

test("keeps its view while nothing changed, and its rows over a visit to an older stretch", () => {
  const { store, change } = open({ messages: [sampleMessage(9)] });
  const view = store.getSnapshot({ pinnedMessages: [] });
  expect(store.getSnapshot({ hideReplies: false })).toBe(view);
  // The view stays either because the options give the same key or because the builder returns the
  // same rows array.
  expect(store.getSnapshot({ hideReplies: true })).toBe(view);

  const messages = [sampleMessage(1)];
  change({
    history: {
      status: "open",
      targetId: "",
      messages,
      hasOlder: false,
      isLoadingOlder: false,
      newer: { status: "idle" },
    },
  });
  expect(store.getSnapshot().rows[1]).toMatchObject({ text: "Message 1" });
  change({ history: undefined });
  // Only `rows` is the same: the snapshot is a new object, so the view is too. The older stretch
  // went through its own builder and left this one's rows alone.
  expect(store.getSnapshot().rows).toBe(view.rows);
});
