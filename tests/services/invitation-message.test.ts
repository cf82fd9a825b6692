/*
 * An invitation for two phone numbers is turned into a request to the assistant in the main
 * thread, naming the messaging services that are connected. Each case sets up the services,
 * prepares the invitation and compares the result, the failure and the thread's texts.
 */
import { expect, test } from "vitest";
import type { SessionDevice } from "@/renderer/account/device/session-device";
import { prepareInvitationMessage } from "@/renderer/pages/new-chat/delivery/prepare-invitation-message";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { clientsOf } from "@/tests/chat/api-clients";
import { failureOf, pass } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

const SMS = { recipients: ["+15550100201", "+15550100202"], body: "Join me:\nhttps://vesk.example/i/1" };
const ASKED = (services: string) =>
  `Prepare this invitation for each recipient separately using one of my connected messaging services (${services}). Resolve the exact recipient and show the message review before sending. Keep the invitation text unchanged. If a recipient cannot be reached, tell me.

Recipients: ["+15550100201","+15550100202"]

Invitation text:
Join me:
https://vesk.example/i/1`;

/** The ready account has connected Slack. */
test.each([
  { given: "Slack and the Mac's Messages", messages: true, services: "slack, iMessage" },
  { given: "Slack, while Telegram can't be asked", down: true, services: "slack" },
  { given: "nothing", slack: false },
  { given: "nothing, while Telegram can't be asked", slack: false, down: true, fails: true },
])("an invitation is prepared with $given", async (given) => {
  const { service, chat, threads: ids, openWindow, textsIn } = createPunctualDevice();
  const { engine } = await openWindow();
  if (given.slack === false) chat.disturbSlack({ how: "reconnect" });
  // A refused Telegram lookup matters only when no other service is found: with Slack the request
  // goes out, and without it the preparation fails.
  if (given.down) service.faults.next("GET api/v1/telegram/accounts", { refuse: { status: 502 } });
  const sources = { messagesAvailable: async () => given.messages === true };
  const session = {
    api: clientsOf(service).api,
    queryClient: createQueryClient(),
    signal: NEVER_ABORTED,
    callbackTargets: [],
    chat: engine,
    device: { load: async () => ({ sources }) } as unknown as SessionDevice,
  };
  const before = textsIn(ids.main);
  const preparing = prepareInvitationMessage(session, SMS, NEVER_ABORTED);
  // The failure is caught before time moves on, so that a rejection during the wait has a handler.
  const failure = failureOf(preparing);
  await pass();

  expect((await failure) !== undefined).toBe(given.fails === true);
  // Without services this expects undefined, which tells the caller that nothing was asked;
  // otherwise it expects the main thread's id.
  if (!given.fails) expect(await preparing).toBe(given.services && ids.main);
  expect(textsIn(ids.main)).toEqual(given.services ? [...before, ASKED(given.services)] : before);
});
