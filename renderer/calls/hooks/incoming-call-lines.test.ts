/*
 * Checks which ringing calls become a line in the chat list, in what order, and that having none
 * gives the shared empty map.
 */
import { expect, test } from "vitest";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { EMPTY_CALL_LINES, incomingCallLines } from "./incoming-call-lines";

const ringing = (threadId: string, callerName?: string) => ({
  id: threadId,
  threadId,
  messageId: "",
  callerName,
});

test("each chat that rings says so once, the assistant's first", () => {
  const threads = [
    sampleThread("main", { kind: "main_agent" }),
    sampleThread("ana", { kind: "direct" }),
    sampleThread("hikers", { kind: "group" }),
    sampleThread("choir", { kind: "group", isMuted: true }),
  ];
  const fromVesk = sampleInvitation({ threadId: "main", callerId: undefined, reason: "Your table is ready" });
  // Three of these add nothing: main already has the assistant's line, choir is muted, and left
  // belongs to no known thread.
  const fromPeople = [
    ringing("main"),
    ringing("hikers", "Ben"),
    ringing("hikers", "Cleo"),
    ringing("ana", "Ana"),
    ringing("choir"),
    ringing("left"),
  ];
  // Spread into an array so that the order counts too. Ben rang hikers before Cleo did, so the
  // line names Ben.
  expect([...incomingCallLines(fromVesk, fromPeople, threads)]).toEqual([
    ["main", { isDirect: true, line: "Your table is ready" }],
    ["hikers", { isDirect: false, line: "Ben started a call" }],
    ["ana", { isDirect: true, line: "Incoming call" }],
  ]);
  // Checked by identity, as an equal but new map would look like a change.
  expect(incomingCallLines(undefined, [], threads)).toBe(EMPTY_CALL_LINES);
});
