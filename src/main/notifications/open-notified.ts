import { desktopLinks } from "@/src/main/links/desktop-link";
import type { IntentOpener } from "@/src/main/requests/intent-relay";
import { OWN_GROUP } from "./notification-center";
import { WORKSPACE_GROUP } from "./notifications";

/** Leads another run to the same place, as far as there is a link to it. */
export function linkToNotified(groupId: string): string | undefined {
  return groupId === OWN_GROUP || groupId.startsWith(WORKSPACE_GROUP)
    ? undefined
    : desktopLinks.thread(groupId);
}

/** Opens what a notification is about: its group stands for a workspace or a chat. */
export function openNotified(
  intents: Pick<IntentOpener, "openThread" | "openLink">,
  groupId: string,
  messageId?: string,
): void {
  if (groupId === OWN_GROUP) return;
  if (groupId.startsWith(WORKSPACE_GROUP)) {
    intents.openLink({ kind: "workspace", workspaceId: groupId.slice(WORKSPACE_GROUP.length) });
  } else {
    intents.openThread(groupId, { notification: { messageId } });
  }
}
