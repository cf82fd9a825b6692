import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { createLogger } from "@/packages/log/logger";
import type { Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatQueryKeys, invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { followNotices } from "./follow-notices";

test("what others have changed is read again at once where it shows, and elsewhere when it does", async () => {
  const queryClient = createQueryClient();
  const scope = createAbortableScope(createLogger("test"));
  onTestFinished(scope.close);
  const revisions = createEmitter<Message>();
  let reconnect = () => {};
  const follow = (_: unknown, callback: () => void) => {
    reconnect = callback;
    return () => {};
  };
  const invitations = createEmitter();
  const listed = [
    sampleThread("group", { kind: "group", title: "" }),
    sampleThread("quiet", { kind: "group", title: "" }),
    sampleThread("named", { kind: "group" }),
  ];
  let finishList = () => {};
  const threads = {
    untilRead: () => new Promise<void>((resolve) => (finishList = resolve)),
    watchInvitations: invitations.subscribe,
    getSnapshot: () => sampleList(listed),
    peek: (threadId: string) => listed.find(({ id }) => id === threadId),
  };
  followNotices({ chat: { revisions, follow, threads }, queryClient }, scope);

  const read = vi.fn(async (queryKey: readonly string[]) => queryKey.slice(1).join());
  const show = (queryKey: string[]) =>
    new QueryObserver(queryClient, { queryKey, queryFn: () => read(queryKey) }).subscribe(() => {});
  const newlyRead = async (...names: string[]) => {
    await expect.poll(() => read.mock.settledResults.map(({ value }) => value)).toEqual(names);
    read.mockClear();
  };
  const leaveTrip = show(chatQueryKeys.members("trip"));
  onTestFinished(show(chatQueryKeys.settings("trip")));
  onTestFinished(show(chatQueryKeys.commitments("trip")));
  onTestFinished(show(chatQueryKeys.members("club")));
  await newlyRead("members,trip", "settings,trip", "commitments,trip", "members,club");

  const tell = (kind: string) => revisions.emit({ threadId: "trip", notice: { kind } } as unknown as Message);
  revisions.emit({ threadId: "trip" } as Message);
  tell("status_changed");
  for (let count = 0; count < 50; count++) tell("invited");
  await newlyRead("members,trip", "members,trip");
  tell("proactivity_changed");
  await newlyRead("settings,trip");
  for (const status of ["completed", "failed"]) {
    for (const each of ["in_progress", status])
      revisions.emit({ threadId: "trip", role: "assistant", status: each } as Message);
    await newlyRead("commitments,trip", "settings,trip");
  }

  show(chatQueryKeys.settings("club"))();
  await newlyRead("settings,club");
  leaveTrip();
  tell("invited");
  for (const { id } of listed) queryClient.setQueryData(chatQueryKeys.members(id), []);
  reconnect();
  const news = { updatedAt: new Date() };
  for (const at of [0, 2]) listed[at] = { ...listed[at], ...news } as Thread;
  finishList();
  await newlyRead("members,club", "settings,trip", "commitments,trip");
  const isInvalidated = ({ id }: Thread) =>
    queryClient.getQueryState(chatQueryKeys.members(id))?.isInvalidated;
  expect(listed.map(isInvalidated)).toEqual([true, false, false]);
  onTestFinished(show(chatQueryKeys.members("trip")));
  await newlyRead("members,trip");
  onTestFinished(show(chatQueryKeys.settings("club")));
  await newlyRead("settings,club");

  show([...invitationQueryKeys.received()])();
  await newlyRead("received");
  invitations.emit();
  onTestFinished(show([...invitationQueryKeys.received()]));
  await newlyRead("received");
});
