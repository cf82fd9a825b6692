import { expect, test, vi } from "vitest";
import { openWorkspaceLink } from "@/renderer/pages/shell/links/open-workspace-link";
import { createComposerPrefill } from "@/renderer/pages/window/panes/composer-prefill";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { clientsOf } from "@/tests/chat/api-clients";
import { createChatDevice, failureOf } from "@/tests/chat/chat-device";

const RECEIVED = "GET api/v1/thread-invitations";

test("an invitation's link opens its chat for whom it admits, with the invitation at hand unless they are in", async () => {
  const { service, openWindow, requestsTo } = createChatDevice();
  const { engine } = await openWindow();
  const { api } = clientsOf(service);
  const queryClient = createQueryClient();
  const openThread = vi.fn(async () => {});
  const [invitation] = await engine.threads.invitations();
  if (!invitation) throw new Error("The world has an invitation for everybody");
  const { token, threadId } = invitation;
  const open = () =>
    openWorkspaceLink(
      { kind: "invitation", token },
      {
        session: { api, chat: engine, queryClient },
        prefill: createComposerPrefill(),
        openThread,
        openInvites: vi.fn(),
        openAgentConsent: vi.fn(),
        workspaceId: undefined,
      },
      NEVER_ABORTED,
    );

  await open();
  expect(openThread.mock.calls).toEqual([[threadId]]);
  expect(queryClient.getQueryData(invitationQueryKeys.received())).toMatchObject([{ token }]);

  await engine.threads.acceptInvitation(invitation);
  const reads = requestsTo(RECEIVED).length;
  await open();
  expect(openThread).toHaveBeenCalledTimes(2);
  expect(requestsTo(RECEIVED)).toHaveLength(reads);

  await engine.threads.leave(threadId);
  expect(await failureOf(open())).toMatchObject({ message: "The invitation admits nobody" });
  expect(openThread).toHaveBeenCalledTimes(2);
});
