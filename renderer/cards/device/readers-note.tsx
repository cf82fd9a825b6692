import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHasReaders } from "@/renderer/transcript/senders/thread-people";

/** Where others are in the chat, they learn what the assistant makes of what it gets. */
export function ReadersNote() {
  return (
    useHasReaders() && (
      <ToolCardText>{rendererCopy["thread_settings.access.memory_chooser.warning_description"]}</ToolCardText>
    )
  );
}
