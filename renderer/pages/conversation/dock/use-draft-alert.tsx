/*
 * Turns the state of a conversation's draft into at most one alert for the composer, and renders
 * the dialog in which a conflict is settled. The alert's action only opens the dialog; the choice
 * made there goes back to the conversation, and the other draft, if taken, goes on to the
 * composer. Both draw on the same subscribed status, so a conflict that ends by itself takes the
 * alert and the dialog away together.
 */
import { useState, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { useComposer } from "@/renderer/composer/composer-context";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { previewOf } from "@/renderer/composer/preview-of";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";

type DraftOwner = Pick<
  Conversation,
  "storage" | "getDraftStatus" | "subscribeDraftStatus" | "keepDraft" | "takeOtherDraft"
>;

/**
 * For the composer's notice line: says when the draft isn't safe, and settles a conflict with another window. The dialog
 * belongs beside the line.
 */
export function useDraftAlert(conversation: DraftOwner) {
  const track = useTrackAction();
  const { actions } = useComposer();
  // Both are called without their object from here on, as is keepDraft below, so they must not
  // depend on `this`.
  const { getDraftStatus, subscribeDraftStatus } = conversation;
  // Parts of the status, which goes between saving and saved all the time.
  const isFailing = useSyncExternalStore(subscribeDraftStatus, () => getDraftStatus().state === "failing");
  // Hands out the object that the status holds. One built here would differ on each read, and
  // React would take that for a change each time.
  const other = useSyncExternalStore(subscribeDraftStatus, () => {
    const status = getDraftStatus();
    return status.state === "conflict" ? status.other : undefined;
  });
  const isOutdated = useStore(conversation.storage) !== "current";
  const [isChoosing, setChoosing] = useState(false);
  // Closes the dialog once the conflict is gone, also when it was settled elsewhere. Were
  // isChoosing left true, the next conflict would open the dialog unasked.
  if (isChoosing && !other) setChoosing(false);
  const preview = previewOf(useLastDefined(other)?.text ?? "");

  // The order decides. Failing and conflict are values of one state and can't meet, but outdated
  // storage can coincide with either and wins: with a conflict as well, no choice is offered.
  function alert(): ComposerAlert | undefined {
    if (isOutdated) return { message: rendererCopy["chat.storage.outdated"], explainsFailure: true };
    if (isFailing) return { message: rendererCopy["chat.draft.save_failed"], explainsFailure: true };
    if (other) {
      const run = track("draft_conflict_choose", () => setChoosing(true));
      return {
        message: rendererCopy["chat.draft.conflict.message"],
        action: { label: rendererCopy["chat.draft.conflict.choose"], run },
      };
    }
    return undefined;
  }

  // Without another draft to take, the composer keeps what it holds.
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
