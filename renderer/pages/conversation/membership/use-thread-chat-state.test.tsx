import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { AccountSession } from "@/renderer/account/account-session";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useThreadChatState } from "./use-thread-chat-state";

test("a public chat is read again while somebody outside looks into it, until it is public no more", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  const { result, thread, refresh } = await openKitchen("fern");
  await expect.poll(() => result.current.thread?.isWorkspaceVisible).toBe(true);
  refresh.mockClear();
  vi.advanceTimersByTime(15_000);
  await expect.poll(() => refresh.mock.calls).toHaveLength(1);
  expect(result.current.isUnavailable).toBe(false);

  thread.mockRejectedValue(new ApiStatusError(404));
  vi.advanceTimersByTime(15_000);
  await expect.poll(() => result.current.isUnavailable).toBe(true);
  expect(refresh).toHaveBeenCalledOnce();
});

test("a link leads to a public chat of any workspace, and nowhere only once all have answered", async () => {
  const linked = await openKitchen();
  await expect.poll(() => linked.result.current.publicChat).toEqual({ workspaceId: "fern" });

  const answer = Promise.withResolvers<never[]>();
  const dead = await openKitchen(undefined, answer.promise);
  await expect.poll(() => dead.chats.mock.calls).toHaveLength(2);
  expect(dead.result.current).toMatchObject({ isWaiting: true, isUnavailable: false });
  answer.resolve([]);
  await expect.poll(() => dead.result.current).toMatchObject({ isWaiting: false, isUnavailable: true });
});

const KITCHEN = [{ id: "kitchen", title: "Kitchen", participantIds: [] } as never];

/** As somebody who isn't in it, while the personal scope shows. */
async function openKitchen(publicWorkspace?: string, fernsChats = Promise.resolve(KITCHEN)) {
  const workspaces = [sampleWorkspace("oak"), sampleWorkspace("fern")];
  const { wrapper, session: scoped } = sampleScope({ workspaces });
  const { chats } = scoped.workspaces;
  chats.mockImplementation(async (id) => (id === "fern" ? fernsChats : []));
  const thread = vi.fn(async (id: string) => sampleThread(id, { isWorkspaceVisible: true }));
  const refresh = vi.fn(async () => {});
  const threads = {
    ...createObservableValue(sampleList([])),
    row: () => createObservableValue({}),
    invitations: async () => [],
    thread,
  };
  const session = { ...scoped, chat: { threads, conversation: () => ({ refresh }) } };
  const { result } = await renderHook(
    () => useThreadChatState(session as unknown as AccountSession, "kitchen", publicWorkspace),
    { wrapper },
  );
  return { result, thread, refresh, chats };
}
