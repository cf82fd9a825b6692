import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import type { EditableMessage } from "./composer-model";

/** A draft that had to make way, or with `edited` the new text of a sent message, which the service doesn't have. */
export type SetAsideDraft = Draft & Readonly<{ edited?: EditableMessage }>;

/**
 * What somebody wrote in a chat's composer and that isn't in its draft. It waits there until they take it up again or
 * discard it.
 */
export type SetAside = Readonly<{
  subscribe: Unfinished["subscribe"];
  /** The same object until it changes. */
  first(): SetAsideDraft | undefined;
  remove(draft: SetAsideDraft): void;
  add(draft: Draft): void;
  editOf(messageId: string): string | undefined;
  /** As it is typed, so that an edit can end in any way. Without a text, there is nothing new in it. */
  keepEdit(message: EditableMessage, text: string | undefined): void;
}>;

const SET_ASIDE: PlaceKind<SetAsideDraft> = { name: "set aside", fits: isDraft };

export function createSetAside(unfinished: Unfinished, threadId: string): SetAside {
  /** Drafts share one place, and each edited message has its own. */
  const placeOf = (messageId?: string) => ({ kind: SET_ASIDE, threadId, id: messageId });
  return {
    subscribe: unfinished.subscribe,
    first: () => unfinished.find(SET_ASIDE).find(({ place }) => place.threadId === threadId)?.value,
    remove: ({ edited }) => unfinished.set(placeOf(edited?.messageId), undefined),
    add(draft) {
      const before = unfinished.get(placeOf());
      unfinished.set(placeOf(), before ? joinDrafts([before, draft]) : draft);
    },
    editOf: (messageId) => unfinished.get(placeOf(messageId))?.text,
    keepEdit({ messageId, text: before }, text) {
      const edit =
        text === undefined ? undefined : { ...EMPTY_DRAFT, text, edited: { messageId, text: before } };
      unfinished.set(placeOf(messageId), edit);
    },
  };
}
