/*
 * Runs the data hook against a store of mocks, and checks what it asks the store for and what its
 * search reports. `followData` puts an observable list, the store, a new query client and a
 * workspace scope around the hook. Threads and pages of hits go in, and `found` gives the search
 * back as one string, such as "elsewhere 1 2". Answers arrive asynchronously, so expectations
 * about them poll.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { type ReactNode, use } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { SearchHit, SearchPage } from "@/renderer/chat/model/search";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import {
  type WorkspaceScope,
  WorkspaceScopeContext,
} from "@/renderer/pages/window-context/scope/workspace-scope";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatQueryKeys, invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleHit, sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useChatListData } from "./use-chat-list-data";

type World = Readonly<{
  threads?: Thread[];
  /**
   * The hits of one page. `undefined` means that there is no such page, and so that the one before
   * it is the last.
   */
  pageAt?(index: number): SearchHit[] | undefined;
  scope?: Partial<WorkspaceScope>;
}>;

const IN_WORKSPACE: Partial<WorkspaceScope> = {
  enabled: true,
  isPersonal: false,
  shows: ({ workspaceId }) => workspaceId === "studio",
};
const maya = { id: "maya", username: "maya" };
/**
 * Defined once for all tests, because the hook takes a new function to mean new answers.
 */
const isSeen = ({ id }: Thread) => id.startsWith("seen");

/**
 * Id, token and thread id are the same, so a preview's thread id tells which invitation it belongs
 * to.
 */
function invitation(id: string): ThreadInvitation {
  return {
    id,
    token: id,
    status: "pending",
    threadId: id,
    inviter: maya,
    createdAt: new Date(0),
    expiresAt: new Date(1),
  };
}

/**
 * Lays the members over the scope already in the context, so that a test states only what differs.
 */
function Scope({ members, children }: Readonly<{ members: World["scope"]; children: ReactNode }>) {
  return (
    <WorkspaceScopeContext value={{ ...use(WorkspaceScopeContext), ...members }}>
      {children}
    </WorkspaceScopeContext>
  );
}

async function followData({ threads = [], pageAt = () => undefined, scope }: World, query = "") {
  const list = createObservableValue(sampleList(threads));
  const store = {
    ...list,
    // Looks in the current list, so a chat that a test archives later is found archived.
    peek: (threadId) => list.getSnapshot().threads.find(({ id }) => id === threadId),
    members: vi.fn<ThreadsStore["members"]>(async (threadId) => {
      // Keeps the people of this one chat unknown for good.
      if (threadId === "unreadable") throw new Error("Offline");
      return { members: [maya], pendingInvitations: [], readPositions: new Map() };
    }),
    searchMessages: vi.fn<ThreadsStore["searchMessages"]>(async (_, cursor) => {
      // The cursor is the page's index as text, and the first request has none. With pages 0 and
      // 1, page 0 answers with cursor "1" and page 1 with `undefined`, which ends the search. An
      // empty page still counts as a page, since an empty array is truthy.
      const index = Number(cursor ?? 0);
      return { hits: pageAt(index) ?? [], nextCursor: pageAt(index + 1) && String(index + 1) };
    }),
    invitations: vi.fn(async () => [invitation("picnic")]),
    async previewInvitation(token) {
      // One invitation whose preview fails, to show that it is listed all the same.
      if (token === "picnic") throw new Error("Gone");
      return { threadId: token, inviter: maya, members: [], isMember: false, canAccept: true };
    },
  } satisfies Partial<ThreadsStore>;
  const session = {
    account: { profileId: "robin" },
    queryClient: createQueryClient(),
    chat: { threads: store as Partial<ThreadsStore> as ThreadsStore },
  };

  const { result, rerender } = await renderHook((text = query) => useChatListData(session, text, isSeen), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={session.queryClient}>
        <Scope members={scope}>{children}</Scope>
      </QueryClientProvider>
    ),
    initialProps: query,
  });
  // The status comes first, then the message ids in their order; nothing while there is no search.
  function found() {
    const search = result.current.messageSearch;
    return search && [search.status, ...search.hits.map(({ messageId }) => messageId)].join(" ");
  }
  return { result, type: rerender, found, store, list, queryClient: session.queryClient };
}

test("asks for the members of seen and pending chats only", async () => {
  const direct = { kind: "direct", participantIds: ["maya"] } as const;
  const { result, store } = await followData({
    threads: [
      sampleThread("seen", direct),
      sampleThread("seen-archived", { ...direct, isArchived: true }),
      sampleThread("far-down", direct),
      sampleThread("pending", { ...direct, isPending: true }),
    ],
  });
  // `seen-archived` is seen but archived, and `far-down` is neither seen nor pending, so two
  // requests are all there may be.
  await expect.poll(() => [...result.current.participants.keys()].sort()).toEqual(["pending", "seen"]);
  expect(store.members).toHaveBeenCalledTimes(2);
});

test("searches once typing pauses, shows no hits of an earlier text, and drops those of a chat just archived", async () => {
  // On a busy machine, there could be a pause between the two letters.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const trip = sampleThread("trip");
  // Hit 2 is in a chat that the list doesn't know, which is fine while the scope isn't restricted.
  // Hit 3 is dropped for its own flag, and the status says `elsewhere` for it.
  const hits = [
    sampleHit("1", "trip"),
    sampleHit("2", "unlisted"),
    sampleHit("3", "old", { isArchived: true }),
  ];
  const { type, found, store, list } = await followData(
    { threads: [trip], pageAt: (index) => [hits][index] },
    "  ",
  );
  // Two spaces are trimmed to nothing, so they are no search.
  expect(found()).toBeUndefined();
  await type("l");
  await type("li ");
  await expect.poll(found).toBe("elsewhere 1 2");
  // Only the list changes here. Hit 1 is dropped from what was already read, without another
  // request, as the calls below show.
  list.set(sampleList([{ ...trip, isArchived: true }]));
  await expect.poll(found).toBe("elsewhere 2");
  expect(store.searchMessages.mock.calls.map(([text]) => text)).toEqual(["li"]);
  // Checked without polling: the hits for "li" must be gone as soon as the text is another.
  await type("lis");
  expect(found()).toBe("loading");
});

test("reads on past pages of other scopes, but not without end", async () => {
  const threads = [sampleThread("ours", { workspaceId: "studio" }), sampleThread("theirs")];
  // There is always a next page, and only page 4 has a hit in a chat of this scope.
  const pageAt = (index: number) => [sampleHit(String(index), index === 4 ? "ours" : "theirs")];
  const { result, found, store } = await followData({ threads, pageAt, scope: IN_WORKSPACE }, "plan");
  await expect.poll(found).toBe("elsewhere 4");
  // Pages 0 to 4 make five requests. The invitations are empty because the scope isn't the
  // personal one.
  expect([store.searchMessages.mock.calls.length, result.current.invitations]).toEqual([5, []]);
  // No later page has a hit to keep, so this reads on until it stops by itself, at 50 pages in
  // all.
  result.current.messageSearch?.loadMore();
  await expect.poll(() => [found(), store.searchMessages.mock.calls.length]).toEqual(["elsewhere 4", 50]);
});

test("finds a message behind pages of archived ones, and says that there are those", async () => {
  // Twelve pages, 0 to 11. The first eleven have hits in the archived chat, and `last` names the
  // chat on page 11.
  const pageAt = (last: string) => (index: number) =>
    index < 12 ? [sampleHit(String(index), index === 11 ? last : "old")] : undefined;
  const threads = [sampleThread("old", { isArchived: true }), sampleThread("trip")];
  const behind = await followData({ threads, pageAt: pageAt("trip") }, "plan");
  await expect.poll(behind.found).toBe("elsewhere 11");
  // Now not one hit is kept, and the status alone tells that there were some.
  const archived = await followData({ threads, pageAt: pageAt("old") }, "plan");
  await expect.poll(archived.found).toBe("elsewhere");
});

test("says that a chat with the name is archived or in another scope, and doesn’t mean the viewer’s own", async () => {
  // Without a title, the chat can match only by its people, who have to be read first. For chats
  // that aren't listed, that starts when the search itself is done.
  const direct = { kind: "direct", title: "", participantIds: ["robin", "maya"] } as const;
  const archived = await followData(
    { threads: [sampleThread("old", { ...direct, isArchived: true })] },
    "maya",
  );
  await expect.poll(archived.found).toBe("elsewhere");
  const threads = [sampleThread("ours", { workspaceId: "studio" }), sampleThread("lisbon")];
  const elsewhere = await followData({ threads, scope: IN_WORKSPACE }, "lisb");
  await expect.poll(elsewhere.found).toBe("elsewhere");
  // This text matches the listed chat and not the other, so nothing is said to be elsewhere.
  const listed = await followData({ threads, scope: IN_WORKSPACE }, "ours");
  await expect.poll(listed.found).toBe("done");
});

test("waits for no names of chats that aren’t listed, and doesn’t take another workspace’s assistant for one", async () => {
  // The first chat's people can't be read, but it is archived, so the search ends without them.
  // The second is outside the scope, yet an assistant's chat is left out of that check whatever it
  // is called.
  const threads = [
    sampleThread("unreadable", { kind: "direct", title: "", participantIds: ["maya"], isArchived: true }),
    sampleThread("theirs", { kind: "main_agent" }),
  ];
  const { found } = await followData({ threads, scope: IN_WORKSPACE }, "vesk");
  await expect.poll(found).toBe("done");
});

test("a search waits for the people of those listed chats that go by them", async () => {
  const search = (title: string) => {
    // Pending, so that its people are asked for although `isSeen` says no.
    const unread = { kind: "group", title, participantIds: ["maya"], isPending: true } as const;
    return followData({ threads: [sampleThread("unreadable", unread)] }, "li");
  };
  // The members can't be read in either case. A group with a title doesn't go by them, so this
  // search can end.
  const titled = await search("Trip");
  await expect.poll(titled.found).toBe("done");
  const untitled = await search("");
  // Waits for the store's answer first, so that `loading` can come only from the missing names.
  await expect.poll(() => untitled.store.searchMessages.mock.settledResults).toHaveLength(1);
  expect([untitled.found(), untitled.result.current.lacksNames]).toEqual(["loading", true]);
});

test("repeats only the page that failed, and shows a hit on two pages once", async () => {
  // Hit 1 is on both pages, as when a new message moves it down between two requests.
  const pages = [[sampleHit("1", "trip")], [sampleHit("1", "trip"), sampleHit("2", "trip")]];
  const { result, found, store } = await followData({ pageAt: (index) => pages[index] }, "plan");
  await expect.poll(found).toBe("done 1");
  // Fails the next call only, so the retry gets the real page.
  store.searchMessages.mockRejectedValueOnce(new Error("Offline"));
  result.current.messageSearch?.loadMore();
  await expect.poll(found).toBe("failed 1");
  result.current.messageSearch?.retry();
  await expect.poll(found).toBe("done 1 2");
  // No cursor for the first page, then "1" for the page that failed and "1" again for the retry.
  // The first page isn't asked for twice.
  expect(store.searchMessages.mock.calls.map(([, cursor]) => cursor)).toEqual([undefined, "1", "1"]);
});

test("more hits that are asked for while the first are read again come after them", async () => {
  const first = sampleHit("1", "trip");
  const pages = [[first], [sampleHit("2", "trip")]];
  const { result, found, store, queryClient } = await followData({ pageAt: (index) => pages[index] }, "plan");
  await expect.poll(found).toBe("done 1");
  // Held open by hand, so that `loadMore` is called while the first page is still being read
  // again.
  const reading = Promise.withResolvers<SearchPage>();
  store.searchMessages.mockReturnValueOnce(reading.promise);
  void queryClient.invalidateQueries({ queryKey: chatQueryKeys.messageSearch() });
  await expect.poll(() => store.searchMessages.mock.calls).toHaveLength(2);
  result.current.messageSearch?.loadMore();
  // The same message in new objects, as a second answer would bring it.
  const readAgain = { ...first, createdAt: new Date(first.createdAt) };
  // Hit 0 is new and comes in front. The page that was asked for meanwhile must neither be lost
  // nor end up before it.
  reading.resolve({ hits: [sampleHit("0", "trip"), readAgain], nextCursor: "1" });
  await expect.poll(found).toBe("done 0 1 2");
});

test("follows the invitations, each with its own preview", async () => {
  const { result, store, queryClient } = await followData({});
  const previews = () => result.current.invitations.map(({ preview }) => preview?.threadId);
  await expect.poll(previews).toEqual([undefined]);
  store.invitations.mockResolvedValue([invitation("picnic"), invitation("choir")]);
  void queryClient.invalidateQueries({ queryKey: invitationQueryKeys.received() });
  // The failed preview of `picnic` leaves its place empty and doesn't hold back the one of
  // `choir`.
  await expect.poll(previews).toEqual([undefined, "choir"]);
});
