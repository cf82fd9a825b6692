/*
 * Offers the first draft that was set aside back to the person, as an alert with one action to
 * restore it and one to discard it. A draft that came from editing a message is first compared
 * with the chat: if its text is there already, the alert stays away and an effect removes the
 * draft. Restoring leads either back into the edit or, where that can't go on, to a plain draft in
 * the composer.
 */
import { useEffect, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Draft } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { EditableMessage } from "@/renderer/composer/composer-model";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import { previewOf } from "@/renderer/composer/preview-of";
import { isEditOver, type SetAside, type SetAsideDraft } from "@/renderer/composer/set-aside";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { shownMessages } from "@/renderer/pages/conversation/shown-messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { editableTextOf } from "@/renderer/transcript/rows/editable-message";

type Chat = Pick<Conversation, "getSnapshot" | "subscribe" | "discardAttachment">;

/** For the composer's notice line: gives back what was set aside, one after another. */
export function useSetAsideAlert(conversation: Chat, setAside: SetAside): ComposerAlert | undefined {
  const track = useTrackAction();
  const offerBack = useOfferBack();
  const { actions, meta } = useComposer();
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  // An edit is kept with every key, which must draw nothing here.
  const draft = useSyncExternalStore(setAside.subscribe, () => (isEditing ? undefined : setAside.first()));
  const edited = draft?.edited;
  const message = useStorePart(
    conversation,
    (snapshot) => edited && shownMessages(snapshot).findLast((each) => isSame(each, edited)),
  );
  // A message that is still being sent may not be among the shown ones, so its text is looked up
  // here by client id.
  const send = useStorePart(
    conversation,
    ({ sends }) => edited && sends.find(({ clientId }) => clientId === edited.clientId),
  );
  const textOnItsWay = send?.text;
  const currentText = message ? editableTextOf(message) : textOnItsWay;

  // The page may have ended before it heard that the text was saved, which only a read of the chat can tell.
  const isOutdated = useStorePart(
    conversation,
    ({ status }) => status === "loading" || status === "restored",
  );
  // The check for undefined matters for a plain draft, which has no current text and so never
  // counts as saved. Space at the ends is ignored: "Hi " equals "Hi".
  const isSaved = currentText !== undefined && currentText.trim() === draft?.text.trim();
  const hasArrived = message !== undefined || send?.deliveryState === "failed";
  useEffect(() => {
    // Until then, the message may still have left with its old text.
    if (draft && isSaved && hasArrived) setAside.remove(draft);
  }, [draft, isSaved, hasArrived, setAside]);
  // Only an edit waits for the chat to be read; a plain draft has nothing there to be compared
  // with.
  if (!draft || isSaved || (edited && isOutdated)) return undefined;

  function restore(waiting: SetAsideDraft): void {
    // No message, nothing being sent, and an edit that knows its message by client id alone, such
    // as "c1" for both ids. With "m1" and "c1", the message may just not be loaded, and the edit
    // can start.
    const isGivenUp = !message && textOnItsWay === undefined && edited?.messageId === edited?.clientId;
    if (edited && !message?.deletedAt && !isGivenUp && !isEditOver(edited)) {
      // The message may have got another id since the edit began, so the one in the chat goes
      // first. The draft isn't removed on this path.
      actions.startEdit({ ...edited, messageId: message?.id ?? edited.messageId });
      return;
    }
    setAside.remove(waiting);
    actions.takeBack(waiting);
  }

  // Attachments are discarded only in the last callback, not at once, since a draft that is put
  // back still needs them.
  function discard(waiting: SetAsideDraft): void {
    const putBack = setAside.remove(waiting);
    offerBack(describeDraft(waiting), putBack, () => {
      for (const { id } of waiting.attachments) conversation.discardAttachment(id);
    });
    meta.field.current?.focus({ preventScroll: true });
  }

  return {
    message: edited
      ? rendererCopy["chat.message.edit_unsaved"]
      : rendererCopy["chat.draft.set_aside"]({ draft: describeDraft(draft) }),
    action: {
      label: rendererCopy["chat.message.edit_restore"],
      run: track("set_aside_restore", () => restore(draft)),
    },
    secondaryAction: {
      label: rendererCopy[edited ? "thread_settings.discard" : "common.action.delete"],
      run: track("set_aside_discard", () => discard(draft)),
    },
  };
}

/**
 * Without the check for undefined, a message and an edit that both lack a client id would count as
 * the same.
 */
function isSame({ id, clientId }: Message, edited: EditableMessage): boolean {
  return id === edited.messageId || (clientId !== undefined && clientId === edited.clientId);
}

/** In a few of its own words. */
export function describeDraft({ text, pastedTexts, attachments }: Draft): string {
  // Text "See" with the file plan.pdf gives "See plan.pdf"; a draft without text is still
  // described by its pasted texts and file names.
  const parts = [
    text,
    ...pastedTexts.map(({ preview }) => preview),
    ...attachments.map(({ filename }) => filename),
  ];
  return previewOf(parts.join(" "));
}
