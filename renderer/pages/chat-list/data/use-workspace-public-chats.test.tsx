/*
 * Runs the hook against a sample scope with a mocked chats request and an observable thread list.
 * The list starts as loading, settles, then gains a chat, and at last the view leaves the
 * workspace, so each step shows one condition for a public chat to be offered.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadListStatus } from "@/renderer/chat/threads/list-reader";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useWorkspacePublicChats } from "./use-workspace-public-chats";

test("public chats are those of the selected workspace that the person isn’t in, with the names that they have inside", async () => {
  const member = (id: string, displayName: string) =>
    ({ id, username: id, displayName, role: "member", status: "active" }) as const;
  const fern = sampleWorkspace("fern", { members: [member("a", "Ann Berg"), member("b", "Bo Lind")] });
  const { wrapper, session: scoped, view } = sampleScope({ workspaces: [fern], stored: "fern" });
  const list = createObservableValue({ ...sampleList([]), status: "loading" as ThreadListStatus });
  const session = { ...scoped, chat: { threads: list } } as unknown as AccountSession;
  scoped.workspaces.chats.mockResolvedValue([
    { id: "own", title: "Own", participantIds: ["a", "b"] },
    { id: "kitchen", title: "Kitchen", participantIds: ["a", "b"] },
    { id: "untitled", title: "", participantIds: ["b", "a"] },
  ]);
  // The service has answered by the next check, yet nothing is offered, because the person's own
  // list is still loading.
  const { result, act } = await renderHook(() => useWorkspacePublicChats(session), { wrapper });
  await expect.poll(() => scoped.workspaces.chats.mock.settledResults).toHaveLength(1);
  expect(result.current).toEqual([]);
  // An archived chat is still the person's own, so "own" is left out. The untitled one is named in
  // the order of its participants, b before a.
  list.set(sampleList([sampleThread("own", { isArchived: true })]));
  await expect
    .poll(() => result.current)
    .toEqual([
      { id: "kitchen", title: "Kitchen", memberCount: 2 },
      { id: "untitled", title: "Bo, Ann", memberCount: 2 },
    ]);
  // Joining the kitchen chat takes it off the offer without a new request.
  list.set(sampleList([sampleThread("own"), sampleThread("kitchen")]));
  await expect.poll(() => result.current.map(({ id }) => id)).toEqual(["untitled"]);
  await act(() => view.set("all"));
  expect(result.current).toEqual([]);
  // One call in all: neither the changes of the list nor the view of everything asked the service
  // again.
  expect(scoped.workspaces.chats.mock.calls.map(([id]) => id)).toEqual(["fern"]);
});
