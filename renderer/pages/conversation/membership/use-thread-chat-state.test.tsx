/*
 * Checks how a chat that is missing from the viewer's own list is looked for among the public
 * chats of their workspaces, and when it counts as unavailable. openKitchen renders the hook for
 * the chat "kitchen" with two workspaces, of which fern alone can have it. The tests steer fern's
 * answer, the reading of the thread and the list's status, then wait for the hook to settle.
 * Intervals are faked where time has to pass.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadListStatus } from "@/renderer/chat/threads/list-reader";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { WorkspaceChatSummary } from "@/renderer/platform/workspaces/workspace";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useThreadChatState } from "./use-thread-chat-state";

test("a public chat is read again while somebody outside looks into it, until it is public no more", async () => {
  // Just the intervals are faked, so that the timeouts behind expect.poll still run.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  const { result, thread, refresh } = await openKitchen({ publicWorkspace: "fern" });
  await expect.poll(() => result.current.thread?.isWorkspaceVisible).toBe(true);
  // Whatever was refreshed on opening is dropped, so the one call below comes from the interval.
  refresh.mockClear();
  vi.advanceTimersByTime(15_000);
  await expect.poll(() => refresh.mock.calls).toHaveLength(1);
  expect(result.current.isUnavailable).toBe(false);

  // From here the thread can't be found, as when it has stopped being public.
  thread.mockRejectedValue(new ApiStatusError(404));
  vi.advanceTimersByTime(15_000);
  await expect.poll(() => result.current.isUnavailable).toBe(true);
  // The round that failed doesn't refresh the conversation, so the count stays at 1.
  expect(refresh).toHaveBeenCalledOnce();
});

test("a link leads to a public chat of any workspace, and nowhere only once all have answered", async () => {
  // No workspace is named here, so the chat has to be found by asking each of them.
  const linked = await openKitchen();
  await expect.poll(() => linked.result.current.publicChat).toEqual({ workspaceId: "fern" });

  // Oak answers with an empty list at once while fern's answer is held back, which leaves the
  // search half done.
  const answer = Promise.withResolvers<never[]>();
  const dead = await openKitchen({ fernsChats: () => answer.promise });
  // Both workspaces have been asked by now, so the waiting below is for fern's answer and not for
  // the question.
  await expect.poll(() => dead.chats.mock.calls).toHaveLength(2);
  expect(dead.result.current).toMatchObject({ isWaiting: true, isUnavailable: false });
  answer.resolve([]);
  await expect.poll(() => dead.result.current).toMatchObject({ isWaiting: false, isUnavailable: true });
});

test("a read that got lost is no answer, and a refusal is one", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  // The first read fails with a 503 and later ones bring the chat.
  const fernsChats = vi.fn(async () => KITCHEN).mockRejectedValueOnce(new ApiStatusError(503));
  const { result, failures } = await openKitchen({ fernsChats });
  // Waits until the failure has happened; the state below would look the same before it.
  await expect.poll(failures).toBe(1);
  expect(result.current).toMatchObject({ isWaiting: true, isUnavailable: false });
  // Enough time for the interval to read again, and the second answer has the chat.
  vi.advanceTimersByTime(60_000);
  await expect.poll(() => result.current.publicChat).toEqual({ workspaceId: "fern" });

  // A 403 settles the matter like an empty list does, without any time passing.
  const refused = await openKitchen({ fernsChats: () => Promise.reject(new ApiStatusError(403)) });
  await expect.poll(() => refused.result.current.isUnavailable).toBe(true);
});

test("a chat that has just become public is found, although the last answer didn’t have it", async () => {
  const answer = Promise.withResolvers<typeof KITCHEN>();
  // The first call gets an empty list, and the second waits for the promise.
  const fernsChats = vi.fn(() => answer.promise).mockResolvedValueOnce([]);
  const before = await openKitchen({ fernsChats });
  await expect.poll(() => before.result.current.isUnavailable).toBe(true);
  // Mounts the hook again with the same session, so anything remembered there from the first
  // answer is still around.
  const { result } = await before.openAgain();
  // The earlier empty answer must not decide this: the chat is neither found nor given up until
  // the new one comes.
  expect(result.current).toMatchObject({ isWaiting: true, isUnavailable: false });
  answer.resolve(KITCHEN);
  await expect.poll(() => result.current.publicChat).toEqual({ workspaceId: "fern" });
});

test("before the list has come, only a public chat without the viewer is taken for one to join", async () => {
  const outside = await openKitchen({ status: "loading" });
  await expect.poll(() => outside.result.current.publicChat).toEqual({ workspaceId: "fern" });

  // The same chat with the viewer among its participants, so it is theirs already and not one to
  // join.
  const fernsChats = async () => KITCHEN.map((chat) => ({ ...chat, participantIds: ["me"] }));
  for (const publicWorkspace of [undefined, "fern"]) {
    const own = await openKitchen({ status: "loading", fernsChats, publicWorkspace });
    // Without waiting for fern's answer, publicChat would be undefined simply because nothing had
    // come yet.
    await expect.poll(own.answers).toBe(1);
    // Not unavailable either, as the list that is still loading may yet bring the chat.
    expect(own.result.current).toMatchObject({
      publicChat: undefined,
      isWaiting: false,
      isUnavailable: false,
    });
  }
});

/**
 * Nobody takes part, so the viewer counts as an outsider.
 */
const KITCHEN: readonly WorkspaceChatSummary[] = [{ id: "kitchen", title: "Kitchen", participantIds: [] }];

type Opening = Readonly<{
  /**
   * The workspace in which the chat is said to be public; without it the hook has to search.
   */
  publicWorkspace?: string;
  /**
   * May stay pending or reject, which is how the tests delay or fail a read.
   */
  fernsChats?(): Promise<readonly WorkspaceChatSummary[]>;
  status?: ThreadListStatus;
}>;

/** As somebody whose list doesn't have it, while the personal scope shows. */
async function openKitchen({
  publicWorkspace,
  fernsChats = async () => KITCHEN,
  status = "ready",
}: Opening = {}) {
  const workspaces = [sampleWorkspace("oak"), sampleWorkspace("fern")];
  const { wrapper, session: scoped } = sampleScope({ workspaces });
  const { chats } = scoped.workspaces;
  // Oak never has the chat, so each result hangs on fern.
  chats.mockImplementation(async (id) => (id === "fern" ? fernsChats() : []));
  const thread = vi.fn(async (id: string) => sampleThread(id, { isWorkspaceVisible: true }));
  const refresh = vi.fn(async () => {});
  // The list is empty whatever its status, so the chat can't come from there.
  const threads = {
    ...createObservableValue({ ...sampleList([]), status }),
    row: () => createObservableValue({}),
    invitations: async () => [],
    thread,
  };
  const session = {
    ...scoped,
    account: { profileId: "me" },
    chat: { threads, conversation: () => ({ refresh }) },
  };
  // Rendering is kept in a function so that openAgain can repeat it with the same session and
  // mocks.
  const open = () =>
    renderHook(() => useThreadChatState(session as unknown as AccountSession, "kitchen", publicWorkspace), {
      wrapper,
    });
  const { result, unmount } = await open();
  const openAgain = () => unmount().then(open);
  // Results stand at the same index as their calls, which tells fern's from oak's. A call that is
  // still pending counts as neither kind.
  const settled = (type: "fulfilled" | "rejected") => () =>
    chats.mock.settledResults.filter((each, at) => chats.mock.calls[at]?.[0] === "fern" && each.type === type)
      .length;
  const [answers, failures] = [settled("fulfilled"), settled("rejected")];
  return { result, openAgain, thread, refresh, chats, answers, failures };
}
