import { expect, onTestFinished, test } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import {
  createSampleMessages,
  sampleChat,
  startInbox,
} from "@/renderer/messages-inbox/testing/sample-messages";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { NativeIntentHandlers } from "@/renderer/platform/host/native-surfaces";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { connectNativeSurfaces } from "./connect-native-surfaces";

test("a Messages chat that was read in its notification is so, too, when the page only starts for that", async () => {
  const { inbox, end } = startInbox(createSampleMessages([sampleChat(1, { unread: 2 })]));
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
  );
  handlers?.markRead(messagesRowId("1"), messagesRowId("1"));
  await expect.poll(() => inbox.getSnapshot().chats).toMatchObject([{ unread: 0 }]);
});
