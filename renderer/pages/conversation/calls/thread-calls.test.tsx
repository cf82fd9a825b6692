/*
 * Draws the controls for a thread's own call in a browser and compares the names of the buttons on
 * the page, in their order, with a list. A small component joins the hook that finds the call with
 * the function that turns it into buttons, and offers no other way to call the assistant. The
 * cases vary the thread, who is in its call and what the service supports, and a faked session
 * answers accordingly.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { useGroupCallAvailability } from "@/renderer/calls/hooks/session-calls";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import type { Thread } from "@/renderer/chat/model/thread";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { GroupCallOpeningContext } from "@/renderer/pages/window-context/calls/call-contexts";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { threadCallControls } from "./thread-call-controls";
import { useThreadGroupCall } from "./use-thread-group-call";

type Circumstances = Readonly<{
  thread?: Partial<Thread>;
  /** In the thread's call. */
  people?: number;
  isJoined?: boolean;
  isCallable?: boolean;
  hasVeskRooms?: boolean;
}>;

function Controls({
  session,
  thread,
  isCallable,
}: {
  session: AccountSession;
  thread: Thread;
  isCallable: boolean;
}) {
  const groupCall = useThreadGroupCall(session, thread.id, thread, isCallable);
  const members = new Map([["ana", { id: "ana", username: "ana", displayName: "Ana Sousa" }]]);
  // Both are left out, so a case where the hook finds no group call has to show no button at all.
  const needs = { thread, members, viewerId: "me", groupCall, callVesk: undefined, veskCall: undefined };
  const { button, join, hasLink } = threadCallControls(needs);
  return (
    <>
      {button}
      {join}
      {hasLink && <button type="button">Link</button>}
      {useGroupCallAvailability(session) && <p>Known</p>}
    </>
  );
}

// Names stand in page order: call button, prompt, link. With three people in the call, the button
// reads "Join call · 3 people" and the prompt "Join · 3 people". Being joined wins over the count,
// so two people with isJoined give "Return to call".
test.each<[string, Circumstances, readonly string[]]>([
  ["two people", { thread: { kind: "direct" } }, ["Call Ana"]],
  ["two people, one of whom has blocked the other", { thread: { kind: "direct" }, isCallable: false }, []],
  ["a group", {}, ["Call group"]],
  ["a group that talks", { people: 3 }, ["Join call · 3 people", "Join · 3 people", "Link"]],
  [
    "a group of another service",
    { thread: { externalChannel: "imessage" }, people: 1 },
    ["Join call · 1 person", "Join · 1 person"],
  ],
  ["a group with which the person talks", { people: 2, isJoined: true }, ["Return to call", "Link"]],
  ["the assistant", { thread: { kind: "main_agent" }, hasVeskRooms: true }, ["Call Vesk"]],
  [
    "the assistant and somebody else, who would hear of it",
    { thread: { kind: "private", participantIds: ["me", "ana"] }, hasVeskRooms: true },
    ["Start call"],
  ],
  ["the assistant where it takes no calls", { thread: { kind: "main_agent" } }, []],
  [
    "the assistant and somebody else where it takes no calls",
    { thread: { kind: "private", participantIds: ["me", "ana"] }, people: 2 },
    [],
  ],
])("in the chat of %s", async (_name, circumstances, names) => {
  const { people = 0, isJoined = false, isCallable = true, hasVeskRooms = false } = circumstances;
  const thread = sampleThread("t", circumstances.thread);
  const fakes = createFakeSessionCalls({ enabled: true, supportsVeskRooms: hasVeskRooms });
  // The id has to be that of the sample thread, or the person would count as being in some other
  // call.
  if (isJoined) fakes.call.set({ phase: "connected", threadId: "t" });
  const presence = vi.fn(async () => new Map([["t", people]]));
  const groupCalls = { ...fakes.groupCalls, presence };
  const session = { ...fakes, groupCalls, chat: { threads: createObservableValue({ threads: [thread] }) } };
  await renderScreen(
    <GroupCallOpeningContext value={{ open: () => true, join: () => true }}>
      <Controls {...{ thread, isCallable }} session={session as unknown as AccountSession} />
    </GroupCallOpeningContext>,
  );
  // Waits until the availability of calls is known. An empty list of buttons would otherwise match
  // before there was anything to show.
  await expect.element(page.getByText("Known")).toBeInTheDocument();
  // Polled because presence answers asynchronously: a group can read "Call group" until its count
  // arrives.
  await expect.poll(() => page.getByRole("button").elements().map(nameOf)).toEqual(names);
  // Where nothing can show it, nobody asks who is in a call.
  if (names.length === 0) expect(presence).not.toHaveBeenCalled();
});

const nameOf = (element: Element) => element.getAttribute("aria-label") ?? element.textContent;
