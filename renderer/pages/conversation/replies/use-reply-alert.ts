import { useSyncExternalStore } from "react";
import { begunReplies } from "@/renderer/chat/outbox/begun-replies";
import { ownPartOf } from "@/renderer/chat/outbox/draft-content";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import type { SetAside } from "@/renderer/composer/set-aside";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { describeDraft } from "@/renderer/pages/conversation/dock/use-set-aside-alert";
import { chainBeside, type SidePanelState } from "@/renderer/pages/conversation/side/use-side-panel";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Found = ReturnType<typeof begunReplies>[number];

/** For the notice line of the chat's own composer: leads to the chains in which a reply was begun. */
export function useReplyAlert(
  parts: Pick<ConversationParts, "session" | "conversation">,
  { page, replies }: Pick<SidePanelState, "page" | "replies">,
  setAside: SetAside,
): ComposerAlert | undefined {
  const { session, conversation } = parts;
  const track = useTrackAction();
  const offerBack = useOfferBack();
  const { unfinished } = session.chat;
  const openRootId = page?.kind === "replies" ? page.rootId : undefined;

  /** From the open chain it leads to the next one, so that all can be reached. */
  function findNext() {
    const latestFirst = begunReplies(unfinished)
      .filter(({ place }) => place.threadId === conversation.threadId)
      .toReversed();
    const open = latestFirst.findIndex(({ place }) => place.id === openRootId);
    const next = latestFirst[(open + 1) % latestFirst.length];
    return next?.place.id === openRootId ? undefined : next;
  }

  /** By then the chain may be open, perhaps in a later visit, or another reply begun there. */
  function putBack({ place, value }: Found): void {
    if (place.id === chainBeside(parts) || unfinished.get(place)) setAside.add(ownPartOf(value));
    else unfinished.set(place, value);
  }

  // What is being written in the open chain draws nothing here.
  const reply = useSyncExternalStore(unfinished.subscribe, () => findNext()?.value);
  if (!reply) return undefined;
  const draft = describeDraft(ownPartOf(reply));

  function open(): void {
    const rootId = findNext()?.place.id;
    if (rootId) replies.open(rootId, { takesKeys: true });
  }

  function discard(): void {
    const next = findNext();
    if (!next) return;
    unfinished.set(next.place, undefined);
    offerBack(
      draft,
      () => putBack(next),
      () => {
        for (const { id } of next.value.attachments) conversation.discardAttachment(id);
      },
    );
  }

  return {
    tone: "plain",
    message: rendererCopy["chat.draft.begun_reply"]({ draft }),
    action: { label: rendererCopy["common.action.continue"], run: track("begun_reply_open", open) },
    secondaryAction: {
      label: rendererCopy["common.action.delete"],
      run: track("begun_reply_discard", discard),
    },
  };
}
