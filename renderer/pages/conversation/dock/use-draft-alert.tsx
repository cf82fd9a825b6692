import { useState, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { type UnsavedEdit, useUnsavedEdits } from "@/renderer/pages/window-context/panes/unsaved-edits";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { previewOf } from "./preview-of";

type DraftOwner = Pick<
  Conversation,
  "threadId" | "storage" | "getDraftStatus" | "subscribeDraftStatus" | "keepDraft" | "takeOtherDraft"
>;

/**
 * For the composer's notice line: says when the draft isn't safe, settles a conflict with another window, and gives
 * back the text of an edit that wasn't saved. The dialog belongs beside the line.
 */
export function useDraftAlert(conversation: DraftOwner) {
  const track = useTrackAction();
  const { actions } = useComposer();
  const { getDraftStatus, subscribeDraftStatus } = conversation;
  // Parts of the status, which goes between saving and saved all the time.
  const isFailing = useSyncExternalStore(subscribeDraftStatus, () => getDraftStatus().state === "failing");
  const other = useSyncExternalStore(subscribeDraftStatus, () => {
    const status = getDraftStatus();
    return status.state === "conflict" ? status.other : undefined;
  });
  const isOutdated = useStore(conversation.storage) !== "current";
  const [isChoosing, setChoosing] = useState(false);
  if (isChoosing && !other) setChoosing(false);
  const edits = useUnsavedEdits();
  const unsaved = useStorePart(edits, (all) =>
    all.find(({ threadId }) => threadId === conversation.threadId),
  );
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const preview = previewOf(useLastDefined(other)?.text ?? "");

  function alert(): ComposerAlert | undefined {
    if (isOutdated) return { message: rendererCopy["chat.storage.outdated"] };
    if (isFailing) return { message: rendererCopy["chat.draft.save_failed"] };
    if (other) {
      const run = track("draft_conflict_choose", () => setChoosing(true));
      return {
        message: rendererCopy["chat.draft.conflict.message"],
        action: { label: rendererCopy["chat.draft.conflict.choose"], run },
      };
    }
    if (!unsaved || isEditing) return undefined;
    const run = track("message_edit_restore", () => restore(unsaved));
    return {
      message: rendererCopy["chat.message.edit_unsaved"],
      action: { label: rendererCopy["chat.message.edit_restore"], run },
    };
  }

  function restore({ messageId, before, text }: UnsavedEdit): void {
    edits.remove(messageId);
    if (before === undefined) actions.takeBack({ ...EMPTY_DRAFT, text });
    else {
      actions.startEdit({ messageId, text: before });
      actions.setText(text);
    }
  }

  function takeOther(): void {
    const draft = conversation.takeOtherDraft();
    if (draft) actions.replaceDraft(draft);
  }

  const dialog = (
    <Dialog size="small" open={isChoosing} onOpenChange={setChoosing}>
      <DialogHeader
        title={rendererCopy["use_case.draft.replace_title"]}
        description={
          preview
            ? rendererCopy["chat.draft.conflict.other"]({ draft: preview })
            : rendererCopy["chat.draft.conflict.message"]
        }
      />
      <DialogFooter
        primary={
          <Button onClick={track("draft_conflict_replace", takeOther)}>
            {rendererCopy["use_case.draft.replace"]}
          </Button>
        }
      >
        <DialogCloseButton onClick={track("draft_conflict_not_now")}>
          {rendererCopy["common.action.not_now"]}
        </DialogCloseButton>
        <DialogCloseButton onClick={track("draft_conflict_keep", conversation.keepDraft)}>
          {rendererCopy["use_case.draft.keep"]}
        </DialogCloseButton>
      </DialogFooter>
    </Dialog>
  );
  return { alert: alert(), dialog };
}
