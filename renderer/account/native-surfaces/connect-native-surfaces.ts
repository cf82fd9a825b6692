import { createLogger } from "@/packages/log/logger";
import type { AccountSession, Sessions } from "@/renderer/account/account-session";
import type { IntentTargets } from "@/renderer/account/intent-targets";
import type { NativeSurfaces } from "@/renderer/platform/host/native-surfaces";
import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { HideReplies } from "@/renderer/platform/settings/hide-replies";
import type { Observable } from "@/renderer/platform/state/observable";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { readyInbox } from "./answer-in-messages";

const nativeRequests = onDemand(() => import("./send-native-request"));

/** An extension waits for its answer, and a reply for its place in the chat. */
const SESSION_PATIENCE_MS = 25_000;

const log = createLogger("native-surfaces");

/** Does what the system asks of the page: open something, note what was read, send what was written elsewhere. */
export function connectNativeSurfaces(
  { notifications, observe }: Pick<NativeSurfaces, "notifications" | "observe">,
  { openThread, openGroupLink, openLink }: Omit<IntentTargets, "openOwnLink">,
  sessions: Pick<Sessions, "resolve">,
  hideReplies: Observable<HideReplies>,
  convertHeif?: ConvertHeif,
): void {
  // First, since a reply that comes right away may fail.
  notifications?.configure({
    replyPlaceholder: rendererCopy["chat.composer.reply_placeholder"],
    replyFailed: rendererCopy["notifications.reply_failed"],
    replyUnconfirmed: rendererCopy["push.reply.may_not_be_sent"],
    markRead: rendererCopy["threads.home.action.mark_read"],
    reply: rendererCopy["push.reply.action"],
    copy: rendererCopy["chat.message.menu.copy"],
    dismiss: rendererCopy["common.action.dismiss"],
  });
  // The page may only just be starting.
  const settled = () =>
    sessions.resolve({ signal: AbortSignal.timeout(SESSION_PATIENCE_MS) }).catch(() => undefined);

  observe({
    openThread,
    openGroupLink,
    openLink,
    async markRead(threadId, messageId) {
      const snapshot = await settled();
      if (snapshot?.kind !== "ready") return;
      await markRead(snapshot.session, threadId, messageId).catch((error: unknown) => {
        log.warning("Could not mark a notification's chat read", { error });
      });
    },
    async send(request) {
      const snapshot = await settled();
      if (snapshot?.kind === "signed-out") return { outcome: "signed-out" };
      if (snapshot?.kind !== "ready") return { outcome: "failed" };
      if (snapshot.gate === "onboarding") return { outcome: "setup" };
      const { sendNativeRequest } = await nativeRequests.load();
      return sendNativeRequest(request, snapshot.session, hideReplies, convertHeif);
    },
  });
}

async function markRead(
  session: Pick<AccountSession, "chat" | "device" | "signal">,
  threadId: string,
  messageId: string,
): Promise<void> {
  const chatId = messagesChatIdOfRow(threadId);
  if (chatId === undefined) return session.chat.markRead(threadId, messageId);
  const inbox = await readyInbox(session);
  inbox?.markRead(chatId, messagesChatIdOfRow(messageId) ?? messageId);
}
