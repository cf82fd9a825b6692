import { ownLink } from "@/packages/desktop-contract/own-link";
import type { NativeIntentHandlers } from "@/renderer/platform/host/native-surfaces";
import { trackProductEvent } from "@/renderer/platform/telemetry/product-events";
import type { Telemetry } from "@/renderer/platform/telemetry/telemetry";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import type { WorkspaceLinks } from "./workspace-links";

/** Where a link, a notification or another wish from outside leads. */
export type IntentTargets = Pick<NativeIntentHandlers, "openThread" | "openGroupLink" | "openLink"> &
  Readonly<{ openOwnLink(url: string): boolean }>;

type Search = Readonly<Record<string, string | boolean | undefined>>;

type Needs = Readonly<{
  navigate(path: string, search: Search): void;
  workspaceLinks: Pick<WorkspaceLinks, "open">;
  telemetry: Telemetry;
}>;

export function createIntentTargets({ navigate, workspaceLinks, telemetry }: Needs): IntentTargets {
  const goTo = (page: string, id: string, search: Search = {}) =>
    navigate(`${page}/${encodeURIComponent(id)}`, search);

  const targets: IntentTargets = {
    openThread(threadId, { messageId, notification } = {}) {
      const messagesChatId = messagesChatIdOfRow(threadId);
      // Its newest messages, which hold what the notification told of.
      if (messagesChatId !== undefined) return goTo("/messages", messagesChatId);
      if (notification) {
        trackProductEvent(telemetry, {
          kind: "notification_opened",
          threadId,
          messageId: notification.messageId,
        });
      }
      goTo("/threads", threadId, { message: messageId, news: notification?.messageId });
    },
    openGroupLink(token, options) {
      trackProductEvent(telemetry, { kind: "invite_link_opened" });
      goTo("/group/join", token, { call: options?.call || undefined });
    },
    openLink(link) {
      if (link.kind === "workspace") return goTo("/workspace", link.workspaceId);
      if (link.kind === "workspace-invitation") return goTo("/workspace/join", link.token);
      if (link.kind === "workspace-link") return goTo("/workspace/link", link.token);
      if (link.kind === "invitation") trackProductEvent(telemetry, { kind: "invite_link_opened" });
      workspaceLinks.open(link);
    },
    openOwnLink(url) {
      const link = ownLink(url);
      if (!link) return false;
      if (link.kind === "thread") targets.openThread(link.threadId, { messageId: link.messageId });
      else if (link.kind === "group-link") targets.openGroupLink(link.token, { call: link.call === true });
      else if (link.kind === "profile") goTo("/user", link.username);
      else targets.openLink(link);
      return true;
    },
  };
  return targets;
}
