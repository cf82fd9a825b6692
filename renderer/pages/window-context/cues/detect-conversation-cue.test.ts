/*
 * Compares pairs of conversation snapshots and expects one cue or none for each. Both sides start
 * from the same live conversation with one message, and a row overrides just the members that
 * matter to it. Rows in which two things happen at once pin the precedence: a failure comes before
 * a turn's end, and that before an arrival.
 */
import { expect, test } from "vitest";
import type { DeliveryState, OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { type ConversationCue, type CueSnapshot, detectConversationCue } from "./detect-conversation-cue";

const message = (id: string, members: Partial<Message> = {}) =>
  ({ id, role: "user", userId: "ada", internal: false, ...members }) as Message;
/**
 * Ids are compared as strings to find what was appended. After m5, m6 is new, while m1 loaded in
 * front of it is not: the last id up to m5 is then at index 1, and nothing follows it.
 */
const FIRST = message("m5");
const adding = (members: Partial<Message> = {}) => ({ messages: [FIRST, message("m6", members)] });
/**
 * The client id is the same in each snapshot, so a send before and after counts as one that
 * changed its state.
 */
const send = (deliveryState: DeliveryState, isHidden = false) => ({
  sends: [{ clientId: "c1", deliveryState, isHidden } as OutgoingSend],
});
const turn = (turnId: string) => ({
  turnState: { revision: 1, hasBackgroundWork: false, activeTurn: { turnId } },
});

test.each<[string, Partial<CueSnapshot>, Partial<CueSnapshot>, ConversationCue?]>([
  ["someone writes", {}, adding(), "received"],
  ["someone writes the first message", { messages: [] }, {}, "received"],
  ["the assistant writes unasked", {}, adding({ role: "assistant" }), "received"],
  ["the assistant writes within a turn", {}, adding({ role: "assistant", turnId: "t1" })],
  ["the viewer writes elsewhere", {}, adding({ userId: "me" })],
  ["a notice appears", {}, adding({ role: "system" })],
  ["an internal message appears", {}, adding({ internal: true })],
  ["older messages load", {}, { messages: [message("m1"), FIRST] }],
  ["the conversation loads", { status: "loading" }, { ...adding(), ...send("sending") }],
  ["the conversation catches up", { status: "restored", ...turn("t1") }, adding()],
  ["a turn ends as someone writes", turn("t1"), adding(), "done"],
  ["a turn follows another", turn("t1"), turn("t2"), "done"],
  ["a turn goes on", turn("t1"), turn("t1")],
  ["a turn is lost in a reload", turn("t1"), { status: "loading" }],
  ["a message goes out", { status: "restored" }, send("sending"), "sent"],
  ["a hidden one goes out", {}, send("sending", true)],
  ["a failed one is tried again", send("failed"), send("sending")],
  ["a send fails as a turn ends", { ...send("uncertain"), ...turn("t1") }, send("failed"), "failed"],
  ["a send stays failed", send("failed"), send("failed")],
  ["a failed send is restored", {}, send("failed")],
])("%s", (_, previous, next, cue) => {
  // A row that leaves out its cue expects undefined, which is silence.
  const live: CueSnapshot = { status: "live", messages: [FIRST], sends: [] };
  expect(detectConversationCue({ ...live, ...previous }, { ...live, ...next }, "me")).toBe(cue);
});
