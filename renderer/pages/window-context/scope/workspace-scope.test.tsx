/*
 * Renders the scope hooks over sampleScope and checks which chats each scope shows, what happens
 * while answers are late or fail, and when notices and automatic scope changes come. Most tests
 * join several hooks in one render, so their results belong to the same moment. Promises made by
 * hand hold a service's answer back, to look at the state before it arrives.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { sampleScope, sampleWorkspace } from "./testing/sample-scope";
import { useRevealThreadInScope } from "./use-reveal-thread-in-scope";
import { useScopedThreadList } from "./use-scoped-thread-list";
import { useIsGuest, useWorkspaceScope } from "./workspace-scope";

const FERN = sampleWorkspace("fern");
const invited = (id: string, invitationId?: string) =>
  sampleWorkspace(id, { status: "invited", invitationId });

/**
 * Belongs to no workspace, so it shows under "all" and not under "fern".
 */
const MAIN = sampleThread("main", { kind: "main_agent" });
const PROOFS = sampleThread("proofs", { workspaceId: "fern" });
const LIST = sampleList([MAIN, sampleThread("lisbon"), sampleThread("taxes"), PROOFS]);
const idsOf = (records: readonly Readonly<{ id: string }>[]) => records.map(({ id }) => id).join(" ");

// Without scoping, the stored "fern" has no effect and even its chat is listed among the rest.
// With scoping, "all" leaves out proofs, which belongs to a workspace of the person's own. "oak"
// is only an invitation, so it can't be selected and "all" stands in.
test.for([
  { enabled: false, stored: "fern", selected: "all", shown: "main lisbon taxes proofs" },
  { enabled: true, stored: "fern", selected: "fern", shown: "proofs" },
  { enabled: true, stored: "all", selected: "all", shown: "main lisbon taxes" },
  { enabled: true, stored: "oak", selected: "all", shown: "main lisbon taxes" },
])(
  "with scoping $enabled, a stored $stored shows $shown, and is kept",
  async ({ enabled, stored, selected, shown }) => {
    const { wrapper, view } = sampleScope({ workspaces: [FERN, invited("oak")], enabled, stored });
    const { result } = await renderHook(() => ({ ...useWorkspaceScope(), ...useScopedThreadList(LIST) }), {
      wrapper,
    });
    await expect
      .poll(() => result.current)
      .toMatchObject({ loaded: true, viewsLoaded: true, settled: true, selected });
    expect(idsOf(result.current.list.threads)).toBe(shown);
    // Falling back to "all" isn't written to the view, so the stored choice can still take effect
    // later.
    expect(view.getSnapshot()).toBe(stored);
  },
);

test("a guest finds a workspace’s chat among their own, also after having left it, and invites nobody there", async () => {
  const { wrapper, session, setWorkspaces } = sampleScope({ workspaces: [FERN], stored: "fern" });
  // Holds the read of the chats that follows the loss of a workspace.
  const reading = Promise.withResolvers<void>();
  session.chat.threads.refreshQuietly.mockReturnValueOnce(reading.promise);
  // "elm" is not among the workspaces, which makes the person a guest in "fair".
  const list = sampleList([MAIN, PROOFS, sampleThread("fair", { workspaceId: "elm" })]);
  const { result, act } = await renderHook(
    () => ({ ...useWorkspaceScope(), ...useScopedThreadList(list), isGuest: useIsGuest(PROOFS) }),
    { wrapper },
  );
  const shown = () => idsOf(result.current.list.threads);
  await expect.poll(shown).toBe("proofs");
  expect(result.current.isGuest).toBe(false);

  // The list may still have what went with the workspace.
  await act(() => setWorkspaces([]));
  // The lost workspace can't stay selected, so the view falls back. proofs is held out until the
  // chats have been read again, while fair was a guest's chat all along.
  await expect.poll(shown).toBe("main fair");
  reading.resolve();
  // The chat is still in the list after the read, so the person has it as a guest now.
  await expect.poll(shown).toBe("main proofs fair");
  expect(result.current.isGuest).toBe(true);

  // Used up by the next read, before the standing answer. A failed read must leave the scope and
  // the chats as they were.
  session.workspaces.list.mockRejectedValueOnce(new Error("Unreadable"));
  await act(() => setWorkspaces([]));
  expect(shown()).toBe("main proofs fair");

  await act(() => setWorkspaces([FERN]));
  await expect.poll(() => result.current.workspaces).toHaveLength(1);
  // Nobody selected it again: the stored "fern" was kept and counts once the workspace is back.
  expect(result.current.selected).toBe("fern");
  expect(shown()).toBe("proofs");
});

test("a stored workspace is waited for, but not through the retries of a lost connection", async () => {
  const { wrapper, session } = sampleScope({ workspaces: [FERN], stored: "fern" });
  const answer = Promise.withResolvers<Workspace[]>();
  session.workspaces.list.mockReturnValueOnce(answer.promise);
  const { result } = await renderHook(useWorkspaceScope, { wrapper });
  await expect.poll(() => result.current.viewsLoaded).toBe(true);
  // The views have answered, but whether "fern" exists is still open, so the scope is not settled.
  expect(result.current.settled).toBe(false);

  answer.reject(new ApiTransportError("network"));
  // A lost connection ends the waiting although nothing is loaded. The retry then gets the mock's
  // standing answer, and the stored scope takes over.
  await expect.poll(() => result.current).toMatchObject({ settled: true, loaded: false, selected: "all" });
  await expect.poll(() => result.current.selected).toBe("fern");
});

test("a Focus narrows the list only when it names a chat of it, and an untouched list stays itself", async () => {
  // "other" is no chat of the list, so this Focus must not empty it.
  const focus = createObservableValue<{ threadIds: Set<string> } | null>({ threadIds: new Set(["other"]) });
  const { result, rerender, act } = await renderHook((list = LIST) => useScopedThreadList(list, focus), {
    initialProps: LIST,
  });
  expect(result.current.list).toBe(LIST);
  expect(result.current.isFocused).toBe(false);

  await act(() => focus.set({ threadIds: new Set(["taxes"]) }));
  const narrowed = result.current;
  // The main chat stays, though the Focus names only "taxes".
  expect([idsOf(narrowed.list.threads), narrowed.isFocused]).toEqual(["main taxes", true]);
  await rerender(LIST);
  // With equal inputs even the result object is the same, so what depends on it has no reason to
  // update.
  expect(result.current).toBe(narrowed);
  // A new snapshot around the same threads: the new busyIds must come through, while the narrowed
  // array is reused.
  await rerender({ ...LIST, busyIds: new Set(["taxes"]) });
  expect(result.current.list.busyIds.size).toBe(1);
  expect(result.current.list.threads).toBe(narrowed.list.threads);
});

test("only invitations that arrive later raise a notice, and one that goes takes its notice along", async () => {
  const { wrapper, notify, clear, setWorkspaces } = sampleScope({
    workspaces: [invited("oak", "i1"), invited("elm")],
  });
  const { result } = await renderHook(useWorkspaceScope, { wrapper });
  // The first answer has to be in before the next one. It sets what is known, and the later
  // invitations are compared with it.
  await expect.poll(() => idsOf(result.current.invitations)).toBe("oak elm");

  // One answer with all three cases: "oak" is no longer an invitation, "elm" stays one, known by
  // its workspace id for want of an invitation id, and "ash" is new.
  await setWorkspaces([sampleWorkspace("oak"), invited("elm"), invited("ash", "i3")]);
  await expect
    .poll(() => notify.mock.calls)
    .toEqual([
      [expect.objectContaining({ id: "i3", workspaceId: "ash", title: "You’re invited to ash" }), "uid"],
    ]);
  // Notices are cleared by workspace id, here "oak", and not by the invitation id "i1".
  expect(clear.mock.calls).toEqual([[["oak"]]]);
});

function useOpenThread(thread?: Thread) {
  useRevealThreadInScope(thread);
  return useWorkspaceScope();
}

test("opening a chat turns to its scope once, so the person can turn away from it", async () => {
  const { wrapper } = sampleScope({ workspaces: [FERN] });
  // With the first chat the window may have opened, and knows of no scopes yet.
  const { result, rerender, act } = await renderHook(useOpenThread, { wrapper, initialProps: PROOFS });
  await expect.poll(() => result.current.selected).toBe("fern");
  await act(() => result.current.select("all"));
  // A new object with the same id is not another opening, so the person's choice of "all" stands.
  await rerender({ ...PROOFS, unreadCount: 1 });
  expect(result.current.selected).toBe("all");
  // Another chat in between makes the return to proofs count as opening it again.
  await rerender(MAIN);
  await rerender(PROOFS);
  expect(result.current.selected).toBe("fern");
  await rerender(MAIN);
  // The main chat has no workspace to turn to, so the personal scope is selected.
  expect(result.current.selected).toBe("all");
});
