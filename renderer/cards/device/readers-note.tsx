import { use } from "react";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";

/** Where others are in the chat, they learn what the assistant makes of what it gets. */
export function ReadersNote() {
  const hasReaders = use(ThreadPeopleContext)?.isGroup ?? true;
  return (
    hasReaders && (
      <ToolCardText>{rendererCopy["thread_settings.access.memory_chooser.warning_description"]}</ToolCardText>
    )
  );
}
