/*
 * Checks chat folders and presets from the single request up to the query cache. Most tests send
 * changes through the API of a signed-in client and then look at the list the service holds.
 * Others play fixed answers to the client, or run queries and mutations over a cache, to see which
 * list is kept. Much of it is about two devices or two attempts meeting: a change has to carry
 * over what it altered and leave the rest as the service has it by then.
 */
import { MutationObserver, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { saveFolderDraft } from "@/renderer/pages/shell/folders/folder-draft";
import {
  type ChatFilterChange,
  type ChatFilterList,
  chatFilterErrorKind,
  chatFiltersMutation,
  chatFiltersQuery,
  createChatFiltersApi,
  followChatFilters,
} from "@/renderer/platform/account/chat-filters";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { MOST_FOLDERS } from "@/stand-ins/service/account/chat-filters";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";
import { failureOf, pass } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

/**
 * Makes a new request id at each call, so two calls are two creations. A test that repeats one
 * creation has to keep its edit and can't use this twice.
 */
const create = (name: string, threadIds: string[] = []) => ({
  edit: { requestId: crypto.randomUUID() },
  name,
  threadIds,
});

test("every kind of change reaches the service, and is answered with the whole list", async () => {
  const { service, robin, people } = startChatService();
  const { change } = createChatFiltersApi(robin.api);
  const work = present((await change(create("Work", ["a"]))).folderId);
  const gone = present((await change(create("Gone"))).folderId);
  await change({ edit: { id: work }, name: "Office", threadIds: ["a", "b"] });
  // The thread's id has a slash in it, and must come back as one id in the list below.
  await change({ folder: work, thread: "c/d", included: true });
  await change({ folder: work, thread: "a", included: false });
  await change({ deleteFolder: gone });
  await change({ preset: "people", enabled: false });
  await change({ preset: "unread", enabled: false });
  await change({ preset: "people", enabled: true });
  // Ten changes have been made by now, this order among them, and the revision is 10. The folder
  // went from a and b to a, b and c/d, then lost a. The unread preset was switched off and not on
  // again, so it is missing.
  expect(await change({ order: ["people", work] })).toEqual({
    revision: 10,
    items: [
      { type: "preset", id: "people" },
      { type: "folder", id: work, name: "Office", threadIds: ["b", "c/d"] },
    ],
  });
  // The changes belong to one account: the folders of another one are still empty.
  const other = Object.values(people).find((id) => id !== service.accounts.ready.id);
  expect(service.chatFilters.folders(present(service.accounts.byId(present(other))))).toEqual([]);
});

test("a full folder and a full list are told from other failures", async () => {
  const { service, robin } = startChatService();
  // Gives the kind of the error where a change fails, but the answered list where it succeeds.
  // That is why the last check of this test looks for items and not for a kind.
  const kindOf = (change: ChatFilterChange) =>
    createChatFiltersApi(robin.api).change(change).catch(chatFilterErrorKind);
  const thread_ids = Array.from({ length: 100 }, (_, at) => `t${at}`);
  // Fills both limits at once: as many folders as the list takes, each with 100 threads. The first
  // of them serves to show that thread 101 is refused.
  const [folder = ""] = Array.from({ length: MOST_FOLDERS }, () =>
    service.chatFilters.addFolder({ name: "Full", thread_ids }),
  );
  expect(await kindOf({ folder, thread: "one-more", included: true })).toBe("folder_full");
  expect(await kindOf(create("One more"))).toBe("folders_full");
  expect(await kindOf({ folder: "unknown", thread: "one-more", included: true })).toBe("save");
  // Another device has deleted it.
  expect(await kindOf({ deleteFolder: "unknown" })).toMatchObject({ items: expect.any(Array) });
});

test("a list skips what it can't read, and has a repeated folder at its first place with its last content", async () => {
  const folder = (name: string) => ({ type: "folder", id: "f", name, thread_ids: [] });
  // Folder f comes first as Old and last as New, and the starred preset is one the client can't
  // read. What remains is New at the first place, then unread. The comparison also checks the
  // length, so a leftover third item would fail it.
  const items = [
    folder("Old"),
    { type: "preset", id: "starred" },
    { type: "preset", id: "unread" },
    folder("New"),
  ];
  const api = createChatFiltersApi(playApi(() => ({ revision: 1, items })).api);
  expect((await api.read(NEVER_ABORTED)).items).toMatchObject([{ name: "New" }, { id: "unread" }]);
});

// Revision 7 is older than the cached 8 and is dropped. Revision 8 is equal and is taken, so only
// a lower number counts as outdated.
test.each([
  [7, "cached"],
  [8, "answer"],
])("over revision 8, a change or a read that answers %i leaves the %s list", async (revision, kept) => {
  // The folderId is only a mark here, telling which of the two lists the cache ended up with.
  const answer = async () => ({ revision, items: [], folderId: "answer" });
  const api = { read: answer, change: answer };
  const client = createQueryClient();
  // With a stale time of 0 the fetch really asks. Otherwise the list just put into the cache could
  // be returned without any answer to compare.
  const query = { ...chatFiltersQuery(api), staleTime: 0 };
  const mutation = new MutationObserver(client, chatFiltersMutation(api, client));
  for (const ask of [() => mutation.mutate({ order: [] }), () => client.fetchQuery(query)]) {
    // Each round starts from the cached list again, so the read isn't judged by what the mutation
    // left behind.
    client.setQueryData(query.queryKey, { revision: 8, items: [], folderId: "cached" });
    await ask();
    expect(client.getQueryData(query.queryKey)?.folderId).toBe(kept);
  }
});

test("an edit and an order keep what another device has changed since they began", async () => {
  const { service, robin } = startChatService();
  const { change } = createChatFiltersApi(robin.api);
  const [trip, work] = ["Trip", "Work"].map((name) =>
    service.chatFilters.addFolder({ name, thread_ids: ["a", "b"] }),
  ) as [string, string];
  // What both edits below started from. Only the difference between this and the wanted content
  // may be applied.
  const from = { name: "Trip", threadIds: ["a", "b"] };
  await change({ folder: trip, thread: "c", included: true });
  await change({ folder: trip, thread: "a", included: false });
  // By now the folder has b and c. This edit changes the name and adds d, which gives b, c and d;
  // a was in its starting content, so it isn't added again. The next edit only takes b away, which
  // leaves c and d, and its unchanged name doesn't undo Lisbon.
  await change({ edit: { id: trip, from }, name: "Lisbon", threadIds: ["a", "b", "d"] });
  await change({ edit: { id: trip, from }, name: "Trip", threadIds: ["a"] });
  expect(service.chatFilters.folders()[0]).toMatchObject({ name: "Lisbon", thread_ids: ["c", "d"] });

  service.chatFilters.addFolder({ name: "New", thread_ids: [] });
  // The order was made without knowing the folder New. It must not be lost for that, and comes
  // after the folders that are named.
  await change({ order: [work, trip, "unread", "people"] });
  expect(service.chatFilters.folders().map(({ name }) => name)).toEqual(["Work", "Lisbon", "New"]);
});

test("an edit whose answer was lost keeps what another device has changed by the second time", async () => {
  const { service, robin } = startChatService();
  const folder = service.chatFilters.addFolder({ name: "Trip", thread_ids: ["a", "b"] });
  const elsewhere = createChatFiltersApi(robin.api);
  // Puts another device's changes between a failed request and whatever is sent after it. They go
  // through the plain client, so they don't pass through this wrapper themselves.
  const send: typeof robin.api.send = async (request) => {
    try {
      return await robin.api.send(request);
    } catch (error) {
      await elsewhere.change({ folder, thread: "c", included: true });
      await elsewhere.change({ folder, thread: "b", included: false });
      throw error;
    }
  };
  service.faults.next("PUT api/v1/chat-filters/folders/:folder", { lose: "answer" });
  const edit = { id: folder, from: { name: "Trip", threadIds: ["a", "b"] } };
  await createChatFiltersApi({ ...robin.api, send }).change({
    edit,
    name: "Lisbon",
    threadIds: ["a", "b", "d"],
  });
  // The first attempt did arrive and left a, b and d. Then c was added and b removed elsewhere.
  // Sending the whole wanted list again would bring b back and drop c.
  expect(service.chatFilters.folders()).toMatchObject([{ name: "Lisbon", thread_ids: ["a", "d", "c"] }]);
});

test("a creation whose answer was lost makes one folder, with what the second attempt asked for", async () => {
  const { service, robin } = startChatService();
  const { change } = createChatFiltersApi(robin.api);
  // Both attempts share this request id, which is what ties the second one to the folder the first
  // has already made.
  const edit = { requestId: crypto.randomUUID() };
  // The first request makes the folder but its answer is lost, and the next one is refused. So the
  // save fails although a folder with the misspelt name exists.
  service.faults.next("POST api/v1/chat-filters/folders", { lose: "answer" });
  service.faults.next("POST api/v1/chat-filters/folders", { refuse: { status: 422 } });
  await expect(saveFolderDraft(change, edit, { name: "Wrok", threadIds: [] })).rejects.toThrow();
  expect(await saveFolderDraft(change, edit, { name: "Work", threadIds: ["a"] })).toBe(true);
  expect(service.chatFilters.folders()).toMatchObject([{ name: "Work", thread_ids: ["a"] }]);
});

test("the cache ends on the service's list: after queued and failed changes, a push, and a missed push", async () => {
  const { service, openWindow } = createPunctualDevice();
  const window = await openWindow();
  const api = createChatFiltersApi(clientsOf(service).api);
  const client = createQueryClient();
  const observer = new QueryObserver(client, chatFiltersQuery(api));
  onTestFinished(observer.subscribe(() => {}));
  const change = (wanted: ChatFilterChange): Promise<ChatFilterList> =>
    new MutationObserver(client, chatFiltersMutation(api, client)).mutate(wanted);
  // Presets have no name and fall out of the list, so only the folders are compared.
  const names = () =>
    observer.getCurrentResult().data?.items.flatMap((item) => ("name" in item ? item.name : []));

  // The first creation is held up for 500 ms and the second is asked for right away. Slow still
  // comes first, so the second must not overtake it.
  service.faults.next("POST api/v1/chat-filters/folders", { delayMs: 500 });
  void change(create("Slow"));
  void change(create("Quick"));
  await pass(1_000);
  expect(names()).toEqual(["Slow", "Quick"]);

  // The caller is told of a network failure, yet the service has made the folder. The cache has to
  // show it all the same, so a failed change can't simply put the old list back.
  service.faults.next("POST api/v1/chat-filters/folders", { lose: "answer" });
  service.faults.next("POST api/v1/chat-filters/folders", { refuse: { status: 422 } });
  const failure = failureOf(change(create("Unanswered")));
  await pass(100);
  expect(await failure).toMatchObject({ failure: "network" });
  expect(names()).toContain("Unanswered");

  // Following starts only here. Up to this point the cache was kept right by the changes alone.
  onTestFinished(followChatFilters(window.engine, client));
  service.chatFilters.addFolder({ name: "Pushed", thread_ids: [] });
  await pass(100);
  expect(names()).toContain("Pushed");

  // The push about Missed is lost, and an event of another type doesn't make up for it. Only the
  // reconnect brings the list up to date.
  service.events.disturb({ kind: "drop" });
  service.chatFilters.addFolder({ name: "Missed", thread_ids: [] });
  service.events.publish({ type: "something_else" });
  await pass(100);
  expect(names()).not.toContain("Missed");
  await window.reconnect();
  await pass(100);
  expect(names()).toContain("Missed");
});
