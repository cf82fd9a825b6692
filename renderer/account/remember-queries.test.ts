/*
 * Checks what one start of the app hands to the next through the stored record. A device keeps one
 * text as its storage, and each start on it makes a fresh query client, so a later client knows
 * only what an earlier one wrote. The tests fill the first client, bring about the write by fake
 * time or by flush, and then look at the text or at the next client.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { type ChatFiltersApi, chatFiltersQuery } from "@/renderer/platform/account/chat-filters";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import {
  chatFilterQueryKeys,
  chatQueryKeys,
  connectorQueryKeys,
  invitationQueryKeys,
  workspaceQueryKeys,
} from "@/renderer/platform/query/query-keys";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { rememberQueries } from "./remember-queries";

const MAYA = { id: "maya", username: "maya", displayName: "Maya" };
const WORK = { type: "folder", id: "work", name: "Work", threadIds: ["a"] } as const;

function device(threadIds: readonly string[] = []) {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const storage = { text: "" };
  function start() {
    const queryClient = createQueryClient();
    const remembered = rememberQueries({
      queryClient,
      pageHide: createEmitter(),
      threadIds: () => threadIds,
      record: {
        // Going through JSON turns dates into strings and loses the contents of a Map, so the
        // tests also cover how these are revived.
        read: () => (storage.text ? JSON.parse(storage.text) : undefined),
        // Sets the text before its first await, so a test can look at it right after advancing the
        // time or calling flush.
        async write(value) {
          storage.text = JSON.stringify(value);
        },
      },
    });
    return { queryClient, ...remembered };
  }
  return { storage, start };
}

/**
 * The empty readPositions is also what a revived answer gets, as the positions aren't stored.
 */
const answerWith = (members: ThreadMembers["members"]): ThreadMembers => ({
  members,
  pendingInvitations: [],
  readPositions: new Map(),
});

test("the next start has the names, folders and workspaces at once, and still asks the service", async () => {
  const { start, storage } = device(["a"]);
  const first = start().queryClient;
  const pendingInvitations = [{ id: "i", inviterId: "maya", recipient: { id: "theo", username: "theo" } }];
  // The status is dropped from the record, so the next start expects Maya without it.
  const answer = answerWith([{ ...MAYA, status: { label: "Away" } }]);
  first.setQueryData(chatQueryKeys.members("a"), { ...answer, pendingInvitations });
  first.setQueryData(chatFilterQueryKeys.list(), { revision: 9, items: [WORK] });
  first.setQueryData(workspaceQueryKeys.list(), [{ id: "studio" }]);
  const sourcesKey = connectorQueryKeys.itemSources("", "a");
  first.setQueryData(sourcesKey, ["notion"]);
  const outdatedKey = connectorQueryKeys.itemSources("", "b");
  first.setQueryData(outdatedKey, []);
  // An invalidated answer isn't written, so this key must be missing at the next start while the
  // other one returns.
  void first.invalidateQueries({ queryKey: outdatedKey });
  const invitation = { id: "trip", createdAt: new Date(1), expiresAt: new Date(2) };
  first.setQueryData(invitationQueryKeys.received(), [{ ...invitation, token: "secret" }]);
  // The preview is cached under the token, which isn't stored. The record therefore keeps
  // invitation and preview together as a pair.
  first.setQueryData(invitationQueryKeys.preview("secret"), { threadTitle: "Trip" });
  vi.advanceTimersByTime(1_000);
  expect(storage.text).not.toContain("secret");

  const next = start().queryClient;
  expect(next.getQueryData(chatQueryKeys.members("a"))).toEqual({
    ...answerWith([MAYA]),
    pendingInvitations,
  });
  // The restored list shows at once but is dated to time zero, hence stale, and initial data
  // doesn't count as fetched.
  expect(new QueryObserver(next, { queryKey: workspaceQueryKeys.list() }).getCurrentResult()).toMatchObject({
    data: [{ id: "studio" }],
    isStale: true,
    isFetched: false,
  });
  expect(next.getQueryData(chatFilterQueryKeys.list())).toMatchObject({ items: [WORK] });
  expect([sourcesKey, outdatedKey].map((key) => next.getQueryData(key))).toEqual([["notion"], undefined]);
  expect(next.getQueryData(invitationQueryKeys.lastShown())).toEqual([
    { invitation: { ...invitation, token: "" }, preview: { threadTitle: "Trip" } },
  ]);
  // Revision 1 is lower than the 9 cached before. It still wins, because the folders are stored
  // with revision 0.
  const read = async () => ({ revision: 1, items: [] });
  const api: ChatFiltersApi = { read, change: read };
  expect((await next.fetchQuery(chatFiltersQuery(api))).items).toEqual([]);

  // A record of another version is passed over whole.
  storage.text = JSON.stringify({ ...JSON.parse(storage.text), version: 0 });
  expect(start().queryClient.getQueryCache().getAll()).toEqual([]);
});

test("a quit right after a change has it written at once", () => {
  const { start, storage } = device();
  const { queryClient, flush } = start();
  queryClient.setQueryData(chatFilterQueryKeys.list(), { revision: 9, items: [WORK] });
  flush();
  expect(storage.text).toContain(WORK.name);
});

test("it keeps the people of the topmost chats, none of a chat that is gone, and nothing after its end", () => {
  const { start } = device(["top", "lower", "last"]);
  const { queryClient, stop } = start();
  // There is room for 1,000 people: top takes 600, lower with its 600 no longer fits in the
  // remaining 400 and is skipped, and last still fits with 2. The chat called gone isn't in the
  // list of threads.
  const sizes = { gone: 1, lower: 600, top: 600, last: 2 };
  for (const [id, size] of Object.entries(sizes))
    queryClient.setQueryData(chatQueryKeys.members(id), answerWith(Array(size).fill(MAYA)));
  vi.advanceTimersByTime(1_000);
  // Starts the timer for another write, which stop then clears, so the workspaces must not show up
  // below.
  queryClient.setQueryData(workspaceQueryKeys.list(), []);
  stop();
  vi.advanceTimersByTime(1_000);

  const kept = start().queryClient.getQueryCache().getAll();
  // The order is that of the thread list, not that in which the answers were cached.
  expect(kept.map(({ queryKey }) => queryKey.at(-1))).toEqual(["top", "last"]);
});
