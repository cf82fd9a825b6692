import { expect, onTestFinished, test } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import {
  createSampleMessages,
  sampleChat,
  startInbox,
} from "@/renderer/messages-inbox/testing/sample-messages";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { NativeIntentHandlers } from "@/renderer/platform/host/native-surfaces";
import type { HideReplies } from "@/renderer/platform/settings/hide-replies";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { connectNativeSurfaces } from "./connect-native-surfaces";

/** The page, which has only just started. */
function startPage(messages: ReturnType<typeof createSampleMessages>) {
  const { inbox, end } = startInbox(messages);
  onTestFinished(end);
  const session = { device: { load: async () => ({ messagesInbox: inbox }) }, signal: NEVER_ABORTED };
  let handlers: NativeIntentHandlers | undefined;
  connectNativeSurfaces(
    {
      observe(given) {
        handlers = given;
        return () => {};
      },
    },
    { openThread() {}, openGroupLink() {}, openLink() {} },
    {
      resolve: async () => ({
        kind: "ready",
        gate: "application",
        session: session as unknown as AccountSession,
      }),
    },
    createObservableValue<HideReplies>("groups"),
  );
  return { inbox, handlers };
}

test("a Messages chat that was read in its notification is so, too, when the page only starts for that", async () => {
  const { inbox, handlers } = startPage(createSampleMessages([sampleChat(1, { unread: 2 })]));
  handlers?.markRead(messagesRowId("1"), messagesRowId("1"));
  await expect.poll(() => inbox.getSnapshot().chats).toMatchObject([{ unread: 0 }]);
});

test.each([
  ["sent", "accepted"],
  ["not_sent", "failed"],
  ["unknown", "unconfirmed"],
] as const)("a reply that Messages calls %s is %s", async (status, outcome) => {
  const messages = createSampleMessages([sampleChat(1)]);
  messages.answer = ({ op }) => (op === "inbox_send" ? { access: "allowed", status } : undefined);
  const { handlers } = startPage(messages);
  const target = { kind: "thread", threadId: messagesRowId("1"), messageId: messagesRowId("1") } as const;
  const request = { id: crypto.randomUUID(), target, text: "On my way", attachments: [] };
  expect(await handlers?.send(request)).toMatchObject({ outcome });
});
