/*
 * Builds the notice in the chat's composer that leads to replies and edits begun in its chains.
 * Whenever the store of unfinished drafts changes, it looks for the chain that comes after the
 * open one, and without such a chain there is no notice. Both buttons search again when pressed
 * instead of relying on what was rendered. Discarding takes the draft out of the store at once and
 * offers it back.
 */
import { useSyncExternalStore } from "react";
import { begunReplies } from "@/renderer/chat/outbox/begun-replies";
import { ownPartOf } from "@/renderer/chat/outbox/draft-content";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import { type SetAside, setAsideInChains } from "@/renderer/composer/set-aside";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { describeDraft } from "@/renderer/pages/conversation/dock/use-set-aside-alert";
import { chainBeside, type SidePanelState } from "@/renderer/pages/conversation/side/use-side-panel";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Found = ReturnType<typeof begunReplies | typeof setAsideInChains>[number];

/**
 * A begun reply has no owner, as its id is the root itself. Where an owner is given, that is the
 * root.
 */
const rootOf = ({ place }: Found) => place.owner ?? place.id;

/** For the notice line of the chat's own composer: leads to the chains in which something was begun. */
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
    // The joined list is reversed as a whole, so begun replies come before set-aside edits, and
    // within each the entry listed last comes first.
    const latestFirst = [...setAsideInChains(unfinished), ...begunReplies(unfinished)]
      .filter(({ place }) => place.threadId === conversation.threadId)
      .toReversed();
    const rootIds = [...new Set(latestFirst.map(rootOf))];
    // With roots a, b and c, an open b leads to c, and an open c leads round to a. If the open
    // chain isn't among them, or none is open, indexOf gives -1 and the first is taken. If the
    // open chain is the only one, it leads to itself, which counts as nothing.
    const nextId = rootIds[(rootIds.indexOf(openRootId) + 1) % rootIds.length];
    return nextId === openRootId ? undefined : latestFirst.find((each) => rootOf(each) === nextId);
  }

  /** By then the chain may be open, perhaps in a later visit, or another reply begun there. */
  function putBack(found: Found): void {
    const { place, value } = found;
    // Writing into a taken place would replace the newer draft there, so this one goes to the
    // chat's own set-aside instead.
    if (rootOf(found) === chainBeside(parts) || unfinished.get(place)) setAside.add(ownPartOf(value));
    else unfinished.set(place, value);
  }

  // What is being written in the open chain draws nothing here.
  const reply = useSyncExternalStore(unfinished.subscribe, () => findNext()?.value);
  // This may only stand after the last hook, since hooks have to run in the same order on every
  // render.
  if (!reply) return undefined;
  const draft = describeDraft(ownPartOf(reply));
  const isEdit = "edited" in reply && reply.edited !== undefined;

  function open(): void {
    const next = findNext();
    const rootId = next && rootOf(next);
    if (rootId) replies.open(rootId, { takesKeys: true });
  }

  function discard(): void {
    const next = findNext();
    if (!next) return;
    // Only the draft goes now. Its attachments are given up in the last callback, because a draft
    // that is put back still needs them.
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
    message: isEdit
      ? rendererCopy["chat.message.edit_unsaved"]
      : rendererCopy["chat.draft.begun_reply"]({ draft }),
    action: { label: rendererCopy["common.action.continue"], run: track("begun_reply_open", open) },
    secondaryAction: {
      label: rendererCopy[isEdit ? "thread_settings.discard" : "common.action.delete"],
      run: track("begun_reply_discard", discard),
    },
  };
}
