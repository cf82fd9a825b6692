import type { IntentOpener } from "@/src/main/requests/intent-relay";
import { WORKSPACE_GROUP } from "./notifications";

/** Opens what a notification is about: its group stands for a workspace or a chat. */
export function openNotified(
  intents: Pick<IntentOpener, "openThread" | "openLink">,
  groupId: string,
  messageId?: string,
): void {
  if (groupId.startsWith(WORKSPACE_GROUP)) {
    intents.openLink({ kind: "workspace", workspaceId: groupId.slice(WORKSPACE_GROUP.length) });
  } else {
    intents.openThread(groupId, { notification: { messageId } });
  }
}
