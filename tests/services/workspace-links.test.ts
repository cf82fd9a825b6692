/*
 * Follows links to invitations, workspaces and apps, and checks both where they lead and what the
 * lists know afterwards. The first and last tests open links through `openLinksOn`, which joins a
 * real chat engine and query cache with mocked navigation, so that the calls show the destination.
 * The middle one joins a workspace and watches a live list of workspaces.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import type { WorkspaceLink } from "@/renderer/account/workspace-links";
import { joinThroughLink } from "@/renderer/pages/links/join-through-link";
import { openWorkspaceLink } from "@/renderer/pages/shell/links/open-workspace-link";
import { createComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { clientsOf, present } from "@/tests/chat/api-clients";
import { failureOf } from "@/tests/chat/chat-device";
import { openPress } from "./press";
import { createPunctualDevice } from "./punctual-device";

const RECEIVED = "GET api/v1/thread-invitations";

/**
 * Gives one window of the device everything a link may need. The navigation functions do nothing
 * but record their calls.
 */
async function openLinksOn({ service, openWindow }: ReturnType<typeof createPunctualDevice>) {
  const { engine } = await openWindow();
  const { api } = clientsOf(service);
  const queryClient = createQueryClient();
  const openThread = vi.fn(async () => {});
  const openApp = vi.fn(async () => {});
  const needs = {
    session: { api, chat: engine, queryClient },
    prefill: createComposerPrefill(engine.unfinished),
    // Runs the work at once, so a test needn't wait for anything put off.
    openLate: (run: () => void) => run(),
    openThread,
    openApp,
    openInvites: vi.fn(),
    openAgentConsent: vi.fn(),
    workspaceId: undefined,
  };
  const open = (link: WorkspaceLink) => openWorkspaceLink(link, needs, NEVER_ABORTED);
  return { engine, queryClient, openThread, openApp, open };
}

test("an invitation's link opens its chat for whom it admits, with the invitation at hand unless they are in", async () => {
  const device = createPunctualDevice();
  const { engine, queryClient, openThread, open } = await openLinksOn(device);
  const [invitation] = await engine.threads.invitations();
  if (!invitation) throw new Error("The world has an invitation for everybody");
  const { token, threadId } = invitation;
  const link = { kind: "invitation", token } as const;

  await open(link);
  expect(openThread.mock.calls).toEqual([[threadId]]);
  // The person isn't in the chat yet, so the invitation must be in the cache by the time the chat
  // opens.
  expect(queryClient.getQueryData(invitationQueryKeys.received())).toMatchObject([{ token }]);

  await engine.threads.acceptInvitation(invitation);
  // Counted after accepting, so that a difference can come only from opening the link. Whoever is
  // in the chat already needs no invitation, and the list isn't read again.
  const reads = device.requestsTo(RECEIVED).length;
  await open(link);
  expect(openThread).toHaveBeenCalledTimes(2);
  expect(device.requestsTo(RECEIVED)).toHaveLength(reads);

  // The invitation was used up by accepting it, so after leaving, the same link leads nowhere and
  // the count of opened chats stays at 2.
  await engine.threads.leave(threadId);
  expect(await failureOf(open(link))).toMatchObject({ message: "The invitation admits nobody" });
  expect(openThread).toHaveBeenCalledTimes(2);
});

test("whoever joins by a link finds the workspace and its chats in their lists, though its page is gone", async () => {
  const { service, people, press, as } = openPress();
  const [dana, robin] = [as(people.dana), as(people.robin)];
  // The token is the last part of the link's path: from "…/join/abc" this takes "abc".
  const token = present((await dana.joinLink(press, NEVER_ABORTED)).split("/").pop());
  const queryClient = createQueryClient();
  const list = new QueryObserver(queryClient, workspacesQuery(robin));
  // A subscribed observer makes the query active, and TanStack Query refetches active queries when
  // they are invalidated. Without it the list would stay as first read.
  onTestFinished(list.subscribe(() => {}));
  const listed = () => list.getCurrentResult().data?.map(({ id }) => id);
  // Establishes that the workspace is missing beforehand, so that its later appearance is owed to
  // the join.
  await expect.poll(listed).not.toContain(press);
  const session = {
    api: clientsOf(service, people.robin).api,
    queryClient,
    signal: NEVER_ABORTED,
    pendingWorkspaceTools: createObservableValue<readonly string[]>([]),
    chat: { threads: { refresh: vi.fn(async () => {}) } },
  };

  await joinThroughLink(session, token, await robin.joinPage(token, NEVER_ABORTED), "studio@example.com");
  // The test doesn't refetch the list itself: joining has to bring it up to date. The chats are
  // refreshed separately, through the mocked `threads.refresh`.
  await expect.poll(listed).toContain(press);
  expect(session.chat.threads.refresh).toHaveBeenCalledOnce();
});

test("an app's link opens the app in the chat that holds it", async () => {
  const device = createPunctualDevice();
  const { openApp, open } = await openLinksOn(device);
  const { threads, apps } = device.service.chat.world;
  await open({ kind: "app", appId: apps.packing });
  // The link names the app alone, so the chat in this call had to be found from the app. An app
  // that no listed chat holds is a failure with a message.
  expect(openApp.mock.calls).toEqual([[threads.apps, apps.packing]]);
  expect(await failureOf(open({ kind: "app", appId: "gone" }))).toMatchObject({
    message: "No listed chat holds the app",
  });
});
