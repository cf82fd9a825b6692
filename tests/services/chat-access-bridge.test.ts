/*
 * Follows a person's answer to the assistant's request for memory in a chat, from the card's
 * bridge to the service and back into the query cache. `askForMemory` posts the request, notes the
 * permission as it stood and returns functions to approve, to load the permission and to read what
 * the card is shown. Each test then checks the service's view and the cached one, since the two
 * can part when a request fails.
 */
import { expect, test } from "vitest";
import type { AccessRequest } from "@/renderer/access/access-requests";
import { createChatAccessApi } from "@/renderer/access/chat-access-api";
import { createChatAccessBridge } from "@/renderer/pages/shell/cards/chat-access-bridge";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatAccessQueryKeys } from "@/renderer/platform/query/query-keys";
import { startChatService } from "@/tests/chat/api-clients";

/** The assistant has asked in “Lisbon weekend” to use what it remembers of the person. */
async function askForMemory() {
  const { service, robin, ids, people } = startChatService();
  // Has to agree with the request posted below in id, source and recipients, because the answer is
  // addressed to the service by chat and id.
  const request: AccessRequest = {
    id: "call",
    threadId: ids.lisbon,
    source: "memory",
    recipientIds: [people.robin],
  };
  // A minute ahead, so the request is still open when a test answers it.
  const expires_at = new Date(Date.now() + 60_000).toISOString();
  service.chat.post({
    thread: "lisbon",
    blocks: [
      {
        type: "tool_result",
        tool_use_id: "call",
        phase: "succeeded",
        content: {
          access_request: { id: "call", source: "memory", recipient_ids: [people.robin], expires_at },
        },
      },
    ],
  });
  const queryClient = createQueryClient();
  const chatAccess = createChatAccessApi(robin.api);
  const load = async () => (await chatAccess.load(ids.lisbon, NEVER_ABORTED)).permissions.memoryMode;
  const before = await load();
  const bridge = createChatAccessBridge({ api: robin.api, queryClient, signal: NEVER_ABORTED });
  return {
    service,
    before,
    load,
    approve: () => bridge.approve(request, { kind: "memory", mode: "private" }),
    // Reads the cache entry under the key for this chat and request. It is `undefined` until an
    // answer has been recorded.
    shown: () => queryClient.getQueryData(chatAccessQueryKeys.sourceResponse(ids.lisbon, "call")),
    route: `POST api/v1/threads/${ids.lisbon}/source-access-requests/call`,
  };
}

test("a choice extends the grant, and the card hears of it", async () => {
  const { approve, load, shown } = await askForMemory();
  await approve();
  expect(await load()).toBe("private");
  expect(shown()).toMatchObject({ status: "approved" });
});

test("with chat permissions switched off at the service, a card that still shows grants nothing", async () => {
  const { service, approve, load, before, shown } = await askForMemory();
  // Switched off after the request was posted, so the card is out of date. The approval must fail
  // without touching the permission or the cache.
  service.settings.config.chat_permissions_enabled = false;
  await expect(approve()).rejects.toThrow("Chat permissions are off");
  expect([await load(), shown()]).toEqual([before, undefined]);
});

test("an answer that got through is no failure, whatever became of its reply", async () => {
  const { service, approve, shown, route } = await askForMemory();
  // The service takes the answer and only the reply is lost, so `approve` has to resolve and the
  // card has to show the approval.
  service.faults.next(route, { lose: "answer" });
  await approve();
  expect(shown()).toMatchObject({ status: "approved" });
});

test("a request that the service refuses stays open, and nothing is granted until it takes the answer", async () => {
  const { service, approve, load, before, route } = await askForMemory();
  for (const status of [500, 403]) {
    service.faults.next(route, { refuse: { status } });
    await expect(approve()).rejects.toThrow();
    // The fault hits the answer to the request, not the permission. An unchanged mode shows that
    // no grant is left behind when the service refuses the answer.
    expect(await load()).toBe(before);
  }
  // No fault is queued any more. The refused tries haven't used up the request, so the same
  // approval now goes through.
  await approve();
  expect(await load()).toBe("private");
});
