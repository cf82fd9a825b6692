/*
 * Offers the first stranded draft back, and asks before deleting it. A draft with text can be
 * copied; one without is taken for a recording and can be transcribed again. The content of the
 * bar and the question are returned apart, because the question has to outlive the draft it is
 * about.
 */
import { type ReactNode, useState } from "react";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { recordingsOf } from "@/renderer/composer/dictation/recordings";
import { previewOf } from "@/renderer/composer/preview-of";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import type { NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";

type Chat = Pick<ChatEngine, "stranded"> & Parameters<typeof recordingsOf>[0];

type StrandedBanner = Readonly<{ content?: NoticeBarContent; question?: ReactNode }>;

/** Gives back what was written in chats that are gone, one after another. A copy may get lost, so it stays after that. */
export function useStrandedBanner(chat: Chat, onGiveUp: () => void): StrandedBanner {
  const { stranded } = chat;
  const track = useTrackAction();
  const copy = useCopyText({ message: rendererCopy["common.copied"] }, rendererCopy["common.copy_failed"]);
  // Holds its own id and preview, so the question keeps naming the same draft even if the head of
  // the list changes while it is open.
  const [asked, setAsked] = useState<Readonly<{ threadId: string; detail: string }>>();
  // Keeps the text in the dialog while it closes, when asked is already undefined.
  const lastAsked = useLastDefined(asked);
  const [first] = useStore(stranded);
  const message = rendererCopy["chat.draft.chat_gone"];
  const remove = rendererCopy["common.action.delete"];
  const question = lastAsked && (
    <ConfirmDialog
      open={asked !== undefined}
      onOpenChange={() => setAsked(undefined)}
      title={message}
      description={<strong dir="auto">{lastAsked.detail}</strong>}
      confirmLabel={remove}
      onConfirm={track("stranded_draft_discard", () => {
        // Takes the id that was asked about, not that of the current first draft, which may be
        // another by now.
        stranded.giveUp(lastAsked.threadId);
        onGiveUp();
      })}
    />
  );
  // The last draft may be gone while its question is still closing, so the question is returned
  // without content.
  if (!first) return { question };
  const { threadId, text } = first;
  const detail = text ? previewOf(text) : rendererCopy["chat.reply.preview.audio"];
  const action = text
    ? {
        label: rendererCopy["chat.message.menu.copy"],
        onClick: track("stranded_draft_copy", () => void copy(text)),
      }
    : {
        label: rendererCopy["common.action.retry"],
        onClick: track("voice_retry", recordingsOf(chat).of(threadId).retry),
      };
  const dismiss = { label: remove, onClick: () => setAsked({ threadId, detail }) };
  // The label is part of the id, so a draft that turns from a recording into text, as from
  // "gone:Try again" to "gone:Copy", counts as another notice.
  return { content: { id: `${threadId}:${action.label}`, message, detail, action, dismiss }, question };
}
