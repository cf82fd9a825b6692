/*
 * Turns the first stranded draft into the content of a notice, with one button that copies its
 * text and another that gives it up. Nothing is removed by copying, so the person can copy again
 * until they discard it.
 */
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { previewOf } from "@/renderer/composer/preview-of";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";

/** Gives back what was written in chats that are gone, one after another. A copy may get lost, so it stays after that. */
export function useStrandedBanner({ stranded }: Pick<ChatEngine, "stranded">): NoticeBarContent | undefined {
  const track = useTrackAction();
  const copy = useCopyText({ message: rendererCopy["common.copied"] }, rendererCopy["common.copy_failed"]);
  // Only the head of the list is shown. Once giveUp takes it out of the store, the next render
  // shows the one that followed.
  const [first] = useStore(stranded);
  if (!first) return undefined;
  const { threadId, text } = first;
  return {
    id: threadId,
    message: rendererCopy["chat.draft.chat_gone"],
    detail: previewOf(text),
    action: {
      label: rendererCopy["chat.message.menu.copy"],
      onClick: track("stranded_draft_copy", () => void copy(text)),
    },
    dismiss: {
      label: rendererCopy["thread_settings.discard"],
      onClick: track("stranded_draft_discard", () => stranded.giveUp(threadId)),
    },
  };
}
