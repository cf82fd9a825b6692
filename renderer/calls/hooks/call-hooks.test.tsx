/*
 * Runs the call hooks in a real browser page against fake call services, and checks what they ask
 * of those services and what the person gets to read. A tiny component calls the hook under test
 * and copies each result into an object that the test holds, so a test changes a store and then
 * reads or polls the newest result. The fakes keep the requests: call.asked lists those made of
 * the call, and answers those made about the assistant's invitation. The rendered confirmation
 * matters too, as some requests wait for a click on it.
 */
import type { ReactNode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { type SessionCalls, useAssistantCalls, useGroupCallsIfEnabled } from "./session-calls";
import { useActiveCallControls } from "./use-active-call-controls";
import { useAssistantCallAction } from "./use-assistant-call-action";
import { useCallScreenReport, useCallThreadScreen } from "./use-call-screen";
import { useCopyCallLink } from "./use-copy-call-link";
import { useGroupCallLauncher } from "./use-group-call-launcher";
import { useGroupCallCount } from "./use-group-call-presence";
import { useIncomingCallHandlers } from "./use-incoming-call-handlers";

const MAIN = sampleThread("main", { kind: "main_agent" });
const HIKERS = sampleThread("hikers");
const ANA = sampleThread("ana", { kind: "direct" });

/**
 * The least of a chat that these hooks need: an observable list of threads, which a test can
 * replace later.
 */
const chatOf = (...threads: (typeof MAIN)[]) => ({ threads: createObservableValue({ threads }) });

type HookedProps<Result> = Readonly<{
  useHook(): Result;
  onResult(result: Result): void;
  draw(result: Result): ReactNode;
}>;

/**
 * A hook can only run inside a component, so this one takes it as a prop and passes on the result
 * of every render.
 */
function Hooked<Result>({ useHook, onResult, draw }: HookedProps<Result>) {
  const result = useHook();
  onResult(result);
  return draw(result);
}

/** Runs the hook where it can ask the service and complain. What it gives changes with its state. */
async function showHook<Result>(useHook: () => Result, draw: (result: Result) => ReactNode = () => null) {
  // One object for the whole test, empty until the first render. Later renders overwrite its
  // current, so read it anew after each change.
  const shown = {} as { current: Result };
  const onResult = (result: Result) => void Object.assign(shown, { current: result });
  const { unmount } = await renderScreen(<Hooked {...{ useHook, onResult, draw }} />);
  // Object.assign returns the same object that onResult writes to. A spread copy would stay at the
  // first result.
  return Object.assign(shown, { unmount });
}

/** What the signed-in window does with calls. */
async function openWindow() {
  const fakes = createFakeSessionCalls();
  const openedIds: string[] = [];
  const onOpenThread = (threadId: string) => void openedIds.push(threadId);
  const shown = await showHook(
    () => {
      // The launcher's actions also serve the incoming call handlers, so a call that is answered
      // opens by the same way as one that is started.
      const opening = useGroupCallLauncher({ ...fakes, onOpenThread, showCall: () => {} });
      return { ...opening, ...useIncomingCallHandlers({ ...fakes, onOpenThread, opening: opening.actions }) };
    },
    ({ confirmation }) => confirmation,
  );
  // Taken from one render and used for the rest of the test, also after the state of the call has
  // changed.
  const { actions, onAnswerCall, onDeclineCall } = shown.current;
  return { ...fakes, ...actions, onAnswerCall, onDeclineCall, openedIds };
}

test("a call opens by joining it, with the invitation that rings, and an open one is only shown", async () => {
  const { call, ring, open, openedIds } = await openWindow();
  ring("hikers", "ana");
  expect(open("ana")).toBe(true);
  // The two rings are numbered in order, so the one for ana is call-2, and joining hands over that
  // invitation.
  expect(call.asked).toEqual([["join", "ana", { id: "call-2", requestId: expect.any(String) }]]);
  call.set({ phase: "connected", threadId: "ana" });
  const onJoin = vi.fn();
  // The call with ana is already open: onJoin still runs, but the number of requests stays at 1.
  expect([open("ana", onJoin), call.asked.length, onJoin.mock.calls.length]).toEqual([true, 1, 1]);
  expect(openedIds).toEqual(["ana"]);
});

test("another call replaces the present one only once the person agrees", async () => {
  const { call, open, openedIds } = await openWindow();
  call.set({ phase: "connected", threadId: "hikers", muted: false });
  // True although nothing has been joined yet: the confirmation is now up, and the click decides.
  expect(open("ana")).toBe(true);
  await page.getByRole("button", { name: "Cancel" }).click();
  expect([call.asked, openedIds]).toEqual([[], []]);

  open("ana");
  await page.getByRole("button", { name: "Leave and join" }).click();
  // The old call is left before the new one is joined. Nothing rings for ana here, hence no
  // invitation.
  await expect.poll(() => call.asked).toEqual([["leave"], ["join", "ana", undefined]]);
  expect(openedIds).toEqual(["ana"]);
});

test("nobody loses a call for one that is over", async () => {
  const { groupCalls, call, join } = await openWindow();
  call.set({ phase: "connected", threadId: "hikers" });
  const agree = () => page.getByRole("button", { name: "Leave and join" }).click();
  join("ana");
  await agree();
  await expect.element(page.getByText("Call ended")).toBeVisible();
  // No leave was asked for even though the person agreed, so the call with hikers goes on.
  expect(call.asked).toEqual([]);

  // Now the service says that the call still runs, and only then is the present one given up.
  vi.spyOn(groupCalls, "isOver").mockResolvedValue(false);
  join("ana");
  await agree();
  await expect.poll(() => call.asked).toEqual([["leave"], ["joinRunning", "ana", undefined]]);
});

test.each([
  ["hung up", { phase: "idle", threadId: undefined }],
  ["gone to another call", { threadId: "choir" }],
] as const)("nobody is taken to a call who has %s while it was looked for", async (_, since) => {
  const { groupCalls, call, join } = await openWindow();
  call.set({ phase: "connected", threadId: "hikers" });
  // Held open by hand, so that the state can change between the click and the answer.
  const looking = Promise.withResolvers<boolean>();
  vi.spyOn(groupCalls, "isOver").mockReturnValue(looking.promise);
  join("ana");
  await page.getByRole("button", { name: "Leave and join" }).click();
  call.set(since);
  looking.resolve(false);
  // Lets the work that waits for the answer run first. Without this pause the check below would
  // pass before anything could have been asked.
  await new Promise((resolve) => setTimeout(resolve));
  expect(call.asked).toEqual([]);
});

test("a call with the assistant and one with people exclude each other, and the person hears why", async () => {
  const { call, ringVesk, answers, open, onAnswerCall, onDeclineCall, openedIds } = await openWindow();
  // The thread main is the assistant's own, which makes this a call with the assistant.
  call.set({ phase: "connected", threadId: "main" });
  expect(open("hikers")).toBe(false);
  await expect.element(page.getByText("You’re on a call with Vesk. End it first.")).toBeVisible();

  call.set({ phase: "connected", threadId: "hikers" });
  ringVesk();
  onAnswerCall("main");
  await expect.element(page.getByText("You’re on another call. Leave it to answer Vesk.")).toBeVisible();
  // The refused answer touches nothing: no request, no reply to the invitation, no opened thread.
  // The invitation can therefore still be declined below.
  expect([call.asked, answers, openedIds]).toEqual([[], [], []]);
  onDeclineCall("main");
  expect(answers).toEqual([["decline", "invitation"]]);
});

test("what rings in a chat is answered or declined there", async () => {
  const { call, ring, ringVesk, answers, onAnswerCall, onDeclineCall, openedIds } = await openWindow();
  ring("hikers", "ana", "hikers");
  // Declines both rings of hikers, call-1 and call-3, and leaves call-2 for ana alone.
  onDeclineCall("hikers");
  ringVesk();
  onAnswerCall("main");
  onAnswerCall("ana");
  expect(answers).toEqual([
    ["decline", "call-1"],
    ["decline", "call-3"],
    ["answer", "invitation"],
  ]);
  // The assistant's call is answered through its invitation, so the single request of the call
  // comes from answering ana. Both answers open their thread.
  expect([call.asked.length, openedIds]).toEqual([1, ["main", "ana"]]);
});

// Each pair of results is in the order of the hooks below: the assistant first, then people.
test.each([
  [{ enabled: true, supportsVeskRooms: true }, [true, true]],
  [{ enabled: true, supportsVeskRooms: false }, [false, true]],
  [{ enabled: false, supportsVeskRooms: false }, [false, false]],
])("with %o the window offers calls with the assistant and people: %o", async (availability, offered) => {
  const session = createFakeSessionCalls(availability);
  const shown = await showHook(() =>
    [useAssistantCalls(session), useGroupCallsIfEnabled(session)].map(Boolean),
  );
  // Polled because the availability comes from a query, and both hooks give nothing until it has
  // arrived.
  await expect.poll(() => shown.current).toEqual(offered);
  // Whatever the service says meanwhile, a running call keeps its controls.
  session.call.set({ phase: "connected", threadId: "main" });
  await expect.poll(() => shown.current).toEqual([true, true]);
});

test("people in calls are counted, a list in another order asks nothing anew, and an archived or an old chat, or one with the assistant and others, only while it is open", async () => {
  const { groupCalls } = createFakeSessionCalls();
  // Pretends that as many people are in a call as its id has letters, so hikers gives 6 and old
  // gives 3.
  const presence = vi.fn(async (ids: readonly string[]) => new Map(ids.map((id) => [id, id.length])));
  const old = sampleThread("old", { isArchived: true });
  const chat = chatOf(HIKERS, MAIN, ANA, old);
  const calls = { ...groupCalls, presence };
  const listed = await showHook(() => useGroupCallCount({ chat }, calls, HIKERS));
  await expect.poll(() => listed.current).toBe(6);
  chat.threads.set({ threads: [ANA, HIKERS, old, MAIN] });
  chat.threads.set({ threads: [MAIN, ANA, HIKERS, old, sampleThread("choir")] });
  const asked = () => presence.mock.calls.map(([ids]) => ids.join());
  // Ids are asked for in sorted order, so the reordered list matches the first question. Only the
  // new choir causes a second one, and neither main nor the archived chat is in either.
  await expect.poll(asked).toEqual(["ana,hikers", "ana,choir,hikers"]);

  const open = await showHook(() => useGroupCallCount({ chat }, calls, old));
  await expect.poll(() => open.current).toBe(3);
  const shared = sampleThread("shared", { kind: "private", participantIds: ["me", "ana"] });
  const between = await showHook(() => useGroupCallCount({ chat }, calls, shared));
  await expect.poll(() => between.current).toBe(6);
  expect(asked()).toEqual(expect.arrayContaining(["old", "shared"]));

  // A hundred newer chats push hikers out of those asked about together. As the open chat it is
  // then asked about by itself, and its count stays.
  const latest = Array.from({ length: 100 }, (_, at) => sampleThread(`latest ${at}`));
  chat.threads.set({ threads: [...latest, HIKERS] });
  await expect.poll(() => presence.mock.lastCall?.[0]).toEqual(["hikers"]);
  expect(listed.current).toBe(6);
});

test("the assistant is called from the person's own chats with it, unless a call runs", async () => {
  const session = { ...createFakeSessionCalls(), chat: chatOf(MAIN, HIKERS) };
  const openedIds: string[] = [];
  const notes = sampleThread("notes", { kind: "private" });
  const away = sampleThread("away", { kind: "private", workspaceId: "fern" });
  const shown = await showHook(() =>
    [MAIN, notes, HIKERS, away].map((thread) =>
      useAssistantCallAction(session, thread, (id) => openedIds.push(id)),
    ),
  );
  await expect.poll(() => shown.current.map(Boolean)).toEqual([true, true, false, false]);
  // Two of the four have an action. The one from notes joins main as well, not the chat it was
  // called from.
  for (const call of shown.current) call?.();
  session.ringVesk();
  // With an invitation ringing, the same action answers it, so there is no third join.
  shown.current[1]?.();
  expect([session.call.asked, session.answers, openedIds]).toEqual([
    [
      ["join", "main"],
      ["join", "main"],
    ],
    [["answer", "invitation"]],
    ["main", "main"],
  ]);
  // Connecting is enough to withdraw the action, and a call with people counts as well.
  session.call.set({ phase: "connecting", threadId: "hikers" });
  await expect.poll(() => shown.current.map(Boolean)).toEqual([false, false, false, false]);
});

test("the assistant is told of the chat and screen that are open, and of nothing once they aren't", async () => {
  const session = createFakeSessionCalls();
  const open = createObservableValue({ threadId: "main", isCovered: false, vault: false });
  const { unmount } = await showHook(() => {
    const { threadId, isCovered, vault } = useStore(open);
    useCallThreadScreen(session, threadId, isCovered);
    useCallScreenReport(session.calls, "thread", { newChat: true, profile: false, vault });
  });
  // Merges the reports in order, so a later value replaces an earlier one. A value that is taken
  // back shows up as undefined, which toEqual treats as absent.
  const told = () => Object.assign({}, ...session.call.asked.map(([, view]) => view as object));
  await expect.poll(told).toEqual({ threadId: "main", screen: "new_chat", focused: true });
  session.call.setScreen({ selection: "Porto" });
  open.set({ threadId: "main", isCovered: true, vault: true });
  // The selection was reported for the former screen and is gone with it, while the thread stays
  // although it is covered.
  await expect.poll(told).toEqual({ threadId: "main", screen: "vault", focused: true });
  session.call.setScreen({ selection: "Porto" });
  await unmount();
  // Unmounting takes back the thread and the selection, but the last screen remains.
  expect(told()).toEqual({ screen: "vault", focused: true });
});

test("the commands mute whichever call runs, and turn on the camera only among people", async () => {
  const { calls, groupCalls, call } = createFakeSessionCalls();
  const session: SessionCalls = { calls, groupCalls };
  // The same call seen twice, with and without the service for calls among people.
  const shown = await showHook(() => [
    useActiveCallControls(session.calls, session.groupCalls),
    useActiveCallControls(session.calls, undefined),
  ]);
  shown.current[0]?.toggleMute();
  // Without a call, muting asks for nothing.
  expect([call.asked, shown.current[0]?.on]).toEqual([[], false]);

  call.set({ phase: "connected", threadId: "main", muted: true, camera: true });
  await expect
    .poll(() => shown.current)
    .toMatchObject([
      { on: true, muted: true, camera: true },
      { on: true, muted: true, camera: false },
    ]);
  for (const { toggleMute, toggleCamera } of shown.current) {
    toggleMute();
    toggleCamera();
  }
  // Four toggles make three requests: the controls without group calls have no camera to turn, and
  // mute through setMuted, here from true to false.
  expect(call.asked).toEqual([["toggleMuted"], ["setCamera", false], ["setMuted", false]]);
});

test("a call's link is copied, with a warning where it leads to what was written, and a failure is said", async () => {
  const copying = vi.spyOn(navigator.clipboard, "write").mockResolvedValue();
  // Gives the page its own clipboard back even if an expectation fails.
  onTestFinished(() => copying.mockRestore());
  const groupLink = vi.fn(async () => ({ url: "https://vesk.test/call", shareText: "" }));
  const call = sampleThread("call", { callOnly: true });
  const peek = (id: string) => [HIKERS, call].find((thread) => thread.id === id);
  const shown = await showHook(() => useCopyCallLink({ chat: { threads: { groupLink, peek } } }));
  // A locator looks for the text anew each time it is used, so it can be made before the warning
  // exists.
  const warning = page.getByText("Whoever has the link can join, and read what was written here.");
  expect(await shown.current("call")).toBe(true);
  await expect.element(page.getByText("Link copied")).toBeVisible();
  expect(warning.query()).toBeNull();
  expect(await shown.current("hikers")).toBe(true);
  expect(groupLink).toHaveBeenCalledWith("hikers", { call: true }, expect.anything());
  // The last write got a list of clipboard items, and the first of them is the link.
  const [[copied] = []] = copying.mock.lastCall ?? [];
  expect(await (await copied?.getType("text/plain"))?.text()).toBe("https://vesk.test/call");
  await expect.element(warning).toBeVisible();

  groupLink.mockRejectedValue(new Error("Offline"));
  // The failure comes back as false instead of an exception, next to the message for the person.
  expect(await shown.current("choir")).toBe(false);
  await expect.element(page.getByText("The call link couldn’t be copied. Try again.")).toBeVisible();
});
