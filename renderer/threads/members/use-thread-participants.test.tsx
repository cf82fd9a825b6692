/*
 * Checks which members requests the hook makes, when it makes them, and what it shows meanwhile.
 * The tests render it over a store whose requests stay open until a test resolves or rejects them
 * by hand, so the order of answers is under control. A list is shown, changed by rerendering with
 * other threads, and answered. Then the log of requested ids and the ids of the people shown are
 * compared. Time matters in the later tests, which fake either the date or the timeouts, but not
 * both.
 */
import { type QueryClient, QueryClientProvider, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { firstNameOf } from "@/renderer/chat/model/person-names";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatQueryKeys, peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { noteGap, ReadPeopleContext } from "./known-people";
import type { ThreadRoll } from "./participants-reader";
import { useThreadParticipants } from "./use-thread-participants";

const thread = (id: string, ...participantIds: string[]) => ({ id, participantIds });
const many = (prefix: string, length: number) =>
  Array.from({ length }, (_, index) => thread(`${prefix}${index}`, `${prefix} person ${index}`));
/**
 * An answer in which nobody is invited, with each id also serving as the username.
 */
const membersOf = (...ids: string[]): ThreadMembers => ({
  members: ids.map((id) => ({ id, username: id })),
  pendingInvitations: [],
  readPositions: new Map(),
});

/**
 * The invitation and its recipient share one id here, so the expected names don't tell which of
 * the two was used.
 */
const invitationOf = (id: string) => ({ id, inviterId: "ann", recipient: { id, username: id } });

test("gives members in the participants’ order, and keeps what hasn’t changed", async () => {
  // “gone” is a participant whom the answer below doesn't name, so no entry may stand for them.
  const list = await showList([thread("a", "ben", "gone", "ann"), thread("b", "cy")]);
  await list.answer("a", "ann", "ben");
  await expect.poll(list.names).toEqual({ a: ["ben", "ann"] });
  const first = list.result.current;

  await list.rerender([thread("b", "cy"), thread("a", "ben", "gone", "ann"), thread("c", "di")]);
  // Order, arrays and an unanswered thread have changed, but nothing that is known, so the very
  // same map must come back. A new one would make everything that depends on it compute again.
  expect(list.result.current).toBe(first);
  await list.answer("b", "cy");
  await expect.poll(list.names).toEqual({ a: ["ben", "ann"], b: ["cy"] });
  // The map is a new one now that b is in it, but the list for a must still be the old object.
  expect(list.result.current.get("a")).toBe(first.get("a"));
  expect(list.asked).toEqual(["a", "b", "c"]);
});

test("follows people who join and leave, also while an answer is under way or nobody asks", async () => {
  const list = await showList([thread("a", "ann")]);
  // Three changes arrive while the first request is open. Its answer still names cy, who has left
  // by then, so one more request has to bring ben.
  for (const others of [["cy"], ["cy", "di"], ["ben"]]) await list.rerender([thread("a", "ann", ...others)]);
  await list.answer("a", "ann", "cy");
  await list.answer("a", "ann", "ben");
  await expect.poll(list.names).toEqual({ a: ["ann", "ben"] });
  // However many came and went, that is one more request.
  expect(list.asked).toHaveLength(2);

  await list.rerender([thread("a", "ben")]);
  // Whoever leaves disappears at once, before any answer, since the participants decide who of the
  // known members is shown.
  expect(list.names()).toEqual({ a: ["ben"] });
  // Somebody opens the chat, and leaves it before the answer.
  new QueryObserver(list.queryClient, threadMembersQueryOptions(list.store, "a")).subscribe(() => {})();
  await list.answer("a", "ben");
  await expect
    .poll(() => list.queryClient.getQueryData(chatQueryKeys.members("a")))
    .toEqual(membersOf("ben"));

  // While the list is empty cy joins, which is noticed only when the thread is shown again. The
  // same detour below changes nobody and so costs no request: the count stays at four.
  await list.rerender([]);
  await list.rerender([thread("a", "ben", "cy")]);
  await list.answer("a", "ben", "cy");
  await expect.poll(list.names).toEqual({ a: ["ben", "cy"] });

  await list.rerender([]);
  await list.rerender([thread("a", "ben", "cy")]);
  expect(list.asked).toHaveLength(4);

  // The participants are the same as before, so this fifth request comes from the invalidation
  // alone.
  void list.queryClient.invalidateQueries({ queryKey: chatQueryKeys.members("a") });
  await expect.poll(() => list.asked).toHaveLength(5);
});

test("asks for a few at a time, first for what came into view, and not for what is no longer wanted", async () => {
  const searched = many("searched", 2000);
  const list = await showList(searched);
  // Of 2000 wanted threads four are asked for, and the rest wait until one of these is answered.
  expect(list.asked).toHaveLength(4);

  await list.rerender([...searched, thread("seen", "ann")]);
  await list.answer("searched0", "searched person 0");
  // The new thread stands last in the list, behind 1996 others that still wait, yet it gets the
  // first free place.
  await expect.poll(() => list.asked.slice(4)).toEqual(["seen"]);

  await list.rerender([thread("seen", "ann")]);
  for (const id of ["searched1", "searched2", "searched3", "seen"]) await list.answer(id, "ann");
  await expect.poll(list.names).toEqual({ seen: ["ann"] });
  // Four answers have freed their places, but the remaining searched threads were dropped from the
  // list, so nothing follows the fifth request.
  expect(list.asked).toHaveLength(5);
});

test("names threads by the people whom other answers have brought, and reads all people once for a search", async () => {
  // Every person from 0 to 49 is in two pairs, such as person 49 in pair49 and pair99. The list of
  // people below stops at person 48 and lacks “me”.
  const pairs = Array.from({ length: 100 }, (_, at) => thread(`pair${at}`, "me", `person ${at % 50}`));
  const users = Array.from({ length: 49 }, (_, at) => ({ id: `person ${at}`, username: `person ${at}` }));
  const readPeople = vi.fn(async (queryClient: QueryClient) =>
    queryClient.setQueryData(peopleQueryKeys.list(), { users }),
  );
  const list = await showList(pairs, readPeople);
  // Nobody is among their own people, so this takes an answer, too.
  await list.answer("pair3", "me", "person 3");
  // Five of the hundred are still absent: pair0 to pair2, whose own requests are open, and pair49
  // and pair99, whose person 49 nobody has named yet.
  await expect.poll(() => Object.keys(list.names())).toHaveLength(95);
  await list.answer("pair49", "me", "person 49");
  // The answer for pair49 names pair99 as well, which therefore needs no request of its own.
  await expect.poll(() => list.names().pair99).toEqual(["me", "person 49"]);
  for (const at of [0, 1, 2]) await list.answer(`pair${at}`, "me", `person ${at}`);
  await expect.poll(() => Object.keys(list.names())).toHaveLength(100);
  expect(list.asked).toEqual(["pair0", "pair1", "pair2", "pair3", "pair49"]);
  expect(readPeople).toHaveBeenCalledOnce();

  // Whoever searches again knows them.
  await list.rerender([]);
  await list.rerender(pairs);
  expect(Object.keys(list.names())).toHaveLength(100);
  expect(list.asked).toHaveLength(5);
});

test("asks again only for what the event stream may have missed, and once a day", async () => {
  // Only the date is faked. Timeouts stay real, because the polling below needs them to run.
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const group = { ...thread("group", "ann", "ben"), kind: "group", title: "" } as const;
  const list = await showList([group]);
  // Moves the clock, takes the group off the list and puts it back, then returns how many requests
  // there have been in all. A negative time sets the clock back.
  const showAnewAfter = async (ms: number) => {
    vi.setSystemTime(Date.now() + ms);
    await list.rerender([]);
    await list.rerender([group]);
    return list.asked.length;
  };
  // Waits until the query client is idle, so that the next step starts from a stored answer and
  // not from an open request.
  const answer = async () => {
    await list.answer("group", "ann", "ben");
    await expect.poll(() => list.queryClient.isFetching()).toBe(0);
  };
  await answer();
  expect(await showAnewAfter(3_600_000)).toBe(1);
  noteGap(list.queryClient);
  // An hour alone asked for nothing, but after a gap one millisecond is enough.
  expect(await showAnewAfter(1)).toBe(2);
  await answer();
  expect(await showAnewAfter(23 * 3_600_000)).toBe(2);
  // 23 hours and then 2 more make 25 since the last answer, which is past the day.
  expect(await showAnewAfter(2 * 3_600_000)).toBe(3);
  await answer();

  // Another answer has told their names since, and nobody was invited.
  noteGap(list.queryClient);
  // Moves the clock past the moment of the gap, so that the pair's answer is later than it.
  vi.setSystemTime(Date.now() + 1);
  await list.rerender([thread("pair", "ann", "ben")]);
  await list.answer("pair", "ann", "ben");
  await expect.poll(() => list.queryClient.isFetching()).toBe(0);
  // The fourth request was the pair's. The group has the same two people and isn't asked for
  // again.
  expect(await showAnewAfter(1)).toBe(4);

  // The clock was wrong until now.
  noteGap(list.queryClient);
  expect(await showAnewAfter(-3 * 3_600_000)).toBe(5);
});

test("has those who are invited into a group, though everybody in it is known", async () => {
  const ids = ["me", "ann"];
  const list = await showList([thread("pair", ...ids)]);
  await list.answer("pair", ...ids);
  const group = { ...thread("group", ...ids), kind: "group", title: "" } as const;
  await list.rerender([group]);
  // Both are known from the pair, so they show before the group is answered. Its request is made
  // all the same, as only that can tell who is invited.
  await expect.poll(list.names).toEqual({ group: ids });
  const recipientPhoneHint = "•••• 0201";
  await list.answerWith("group", {
    ...membersOf(...ids),
    pendingInvitations: [
      ...["cy", "di"].map(invitationOf),
      { id: "by number", inviterId: "ann", recipientPhoneHint },
    ],
  });
  // Members come first, then the invited in the order of their invitations. Where there is no
  // recipient, the invitation's own id stands in and the phone hint serves as the name.
  await expect.poll(list.names).toEqual({ group: ["me", "ann", "cy", "di", "by number"] });
  expect(list.result.current.get("group")?.map(firstNameOf).at(-1)).toBe(recipientPhoneHint);

  await list.rerender([{ ...group, participantIds: [...ids, "di"] }]);
  // Once di is a participant they move up among the members and are listed once, although the held
  // answer still has the invitation.
  expect(list.names()).toEqual({ group: ["me", "ann", "di", "cy", "by number"] });
});

test("waits after a failure and tries again once online, but takes a second refusal as final", async () => {
  const list = await showList([thread("gone", "ann"), thread("a", "ann")]);
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  list.open("gone").reject(new ApiStatusError(422));
  list.open("a").reject(new ApiTransportError("network"));
  await vi.advanceTimersByTimeAsync(700);
  expect(list.asked).toEqual(["gone", "a"]);
  // Nobody waits for it any more.
  expect(list.names()).toEqual({ gone: [] });
  await vi.advanceTimersByTimeAsync(400);
  // The first retry falls between 700 and 1100 milliseconds after the failure.
  expect(list.asked).toEqual(["gone", "a", "a"]);

  list.open("a").reject(new ApiTransportError("network"));
  await vi.advanceTimersByTimeAsync(1500);
  // After the second failure the wait is longer: 1500 milliseconds pass without a request, and
  // coming back online ends it at once.
  expect(list.asked).toHaveLength(3);
  for (const type of ["offline", "online"]) dispatchEvent(new Event(type));
  expect(list.asked).toEqual(["gone", "a", "a", "a"]);

  // The service may not have known a new chat everywhere.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(list.asked.slice(4)).toEqual(["gone"]);
  list.open("gone").reject(new ApiStatusError(404));
  await vi.advanceTimersByTimeAsync(60_000);
  // The 404 is the second refusal for this thread, so a whole minute brings no third attempt.
  expect(list.asked).toHaveLength(5);
});

test("keeps to the pause that the service asks for, whatever is wanted meanwhile", async () => {
  const list = await showList([thread("a", "ann"), thread("b", "ben")]);
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  list.open("a").reject(new ApiTransportError("network"));
  list.open("b").reject(new ApiStatusError(429, { retry_after_seconds: 60 }));
  await vi.advanceTimersByTimeAsync(30_000);
  await list.rerender([thread("a", "ann"), thread("b", "ben"), thread("c", "cy")]);
  for (const type of ["offline", "online"]) dispatchEvent(new Event(type));
  await vi.advanceTimersByTimeAsync(29_000);
  // 59 of the 60 seconds are over. Neither the failed request for a, the new thread c nor the
  // return online may break the pause.
  expect(list.asked).toEqual(["a", "b"]);
  await vi.advanceTimersByTimeAsync(2000);
  // At 61 seconds all three are asked for. They are sorted because their order doesn't matter
  // here.
  expect(list.asked.slice(2).sort()).toEqual(["a", "b", "c"]);
});

/**
 * Renders the hook with a fresh query client, which is cleared when the test ends, and returns the
 * rendered hook along with the means to answer its requests. Without a second argument, reading
 * all people brings nobody.
 */
async function showList(
  threads: readonly ThreadRoll[],
  readPeopleInto: (queryClient: QueryClient) => Promise<unknown> = async () => {},
) {
  const queryClient = createQueryClient();
  const readPeople = () => readPeopleInto(queryClient);
  onTestFinished(() => queryClient.clear());
  const asked: string[] = [];
  const requests: (PromiseWithResolvers<ThreadMembers> & { threadId: string })[] = [];
  const store = {
    members(threadId: string) {
      const request = { threadId, ...Promise.withResolvers<ThreadMembers>() };
      asked.push(threadId);
      requests.push(request);
      return request.promise;
    },
  };
  const hook = await renderHook(
    (shown?: readonly ThreadRoll[]) => useThreadParticipants(store, shown ?? []),
    {
      initialProps: threads,
      wrapper: ({ children }) => (
        <QueryClientProvider client={queryClient}>
          <ReadPeopleContext value={readPeople}>{children}</ReadPeopleContext>
        </QueryClientProvider>
      ),
    },
  );

  // Takes the oldest open request for the thread out of the list, so that a later call gets the
  // next one. It throws if there is none, which answerWith relies on to keep waiting until the
  // request is made.
  function open(threadId: string) {
    const request = requests.find((each) => each.threadId === threadId);
    if (!request) throw new Error(`Nobody waits for the members of ${threadId}`);
    requests.splice(requests.indexOf(request), 1);
    return request;
  }
  const answerWith = async (threadId: string, members: ThreadMembers) =>
    (await vi.waitFor(() => open(threadId), 30_000)).resolve(members);
  return {
    ...hook,
    queryClient,
    store,
    asked,
    open,
    answerWith,
    answer: (threadId: string, ...ids: string[]) => answerWith(threadId, membersOf(...ids)),
    names: () =>
      Object.fromEntries(
        [...hook.result.current].map(([id, members]) => [id, members.map((each) => each.id)]),
      ),
  };
}
