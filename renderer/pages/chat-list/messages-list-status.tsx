import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ChatListActionsContext, ChatListContext, useChatListPart } from "./chat-list-context";
import styles from "./chat-list-status.module.css";
import type { ChatListDensity } from "./model/chat-list-row";

/** Says what keeps the computer's own Messages out of the list. The rail has no room for sentences. */
export function MessagesListStatus({ density }: Readonly<{ density: ChatListDensity }>) {
  const { messagesStatus } = useChatListPart(ChatListContext);
  const { actions } = useChatListPart(ChatListActionsContext);
  if (density === "orb" || (messagesStatus !== "failed" && messagesStatus !== "blocked")) return null;
  return (
    <output className={styles.messages}>
      {messagesStatus === "blocked" ? (
        rendererCopy["messages_inbox.connect"]
      ) : (
        <>
          {rendererCopy["messages_inbox.refresh_failed"]}{" "}
          <Button variant="tertiary" size="small" onClick={() => actions.retryMessages()}>
            {rendererCopy["common.action.retry"]}
          </Button>
        </>
      )}
    </output>
  );
}
