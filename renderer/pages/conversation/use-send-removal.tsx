import { useCallback, useEffect } from "react";
import type { Draft, OutgoingSend } from "@/renderer/chat/model/draft";
import { contentOf } from "@/renderer/chat/outbox/draft-content";
import type { Place, PlaceKind } from "@/renderer/chat/outbox/unfinished";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import { previewOf } from "@/renderer/composer/preview-of";
import type { SetAside } from "@/renderer/composer/set-aside";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { attachmentsText, quoted } from "@/renderer/transcript/messages/message-contents";
import { exceedsDraft } from "@/renderer/transcript/rows/send-entries";
import type { ConversationParts } from "./conversation-parts";
import { findSend } from "./unsending";

type Owner = Readonly<{ composer: ComposerModel; setAside: SetAside }>;

/** A failed send that was deleted, and whose uploads must last as long as the person can have it back. */
const REMOVED: PlaceKind<Draft> = { name: "removed send", fits: isDraft };

/** Those of this page. For any other, the offer ended with its page. */
const offered = new WeakSet<Draft>();

/** Gives the function that removes a send which isn't delivered, and offers it back to the composer that it came from. */
export function useSendRemoval(
  { session, conversation }: Pick<ConversationParts, "session" | "conversation">,
  { composer, setAside }: Owner,
) {
  const { unfinished } = session.chat;
  const offerBack = useOfferBack();
  const offerUndo = useUndoToast();

  const forget = useCallback(
    (place: Place<Draft>): void => {
      const { attachments = [] } = unfinished.get(place) ?? {};
      unfinished.set(place, undefined);
      // A file that isn't uploaded goes when the client next starts.
      for (const { id, isWaiting } of attachments) if (!isWaiting) conversation.discardAttachment(id);
    },
    [unfinished, conversation],
  );
  useEffect(() => {
    for (const { place, value } of unfinished.find(REMOVED))
      if (place.threadId === conversation.threadId && !offered.has(value)) forget(place);
  }, [unfinished, conversation, forget]);

  return (clientId: string, remove: () => void, writer = composer): void => {
    const send = findSend(conversation, clientId);
    if (!send || exceedsDraft(send)) {
      remove();
      return;
    }
    const draft = contentOf(send);
    const restore = () => {
      // By now the person may be in another chat, or have closed the replies.
      const shown = [writer, composer].find(({ meta }) => meta.field.current);
      if (shown) shown.actions.takeBack(send);
      else setAside.add(draft);
    };
    if (send.deliveryState === "failed") {
      const place = { kind: REMOVED, threadId: conversation.threadId, id: clientId };
      offered.add(draft);
      unfinished.set(place, draft);
      remove();
      offerBack(labelOf(send), restore, () => forget(place));
    } else {
      remove();
      offerUndo(
        { message: labelOf(send), detail: rendererCopy["chat.message.action.dismiss_detail"] },
        {
          action: "undo_discard",
          run: async () => restore(),
          failure: rendererCopy["common.error.generic.desc"],
        },
      );
    }
  };
}

function labelOf({ text, pastedTexts, attachments }: OutgoingSend): string {
  const words = text || pastedTexts[0]?.preview;
  return words ? quoted(previewOf(words)) : attachmentsText(attachments);
}
