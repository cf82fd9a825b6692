import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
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
  /** Without the files that still upload, which stay in the composer. */
  add(draft: Draft): void;
  editOf(messageId: string): string | undefined;
  /**
   * Without a text, there is nothing to keep. One that is being saved is kept for the next start only, until `saving` has
   * settled.
   */
  keepEdit(message: EditableMessage, text: string | undefined, saving?: Promise<unknown>): void;
}>;

const SET_ASIDE: PlaceKind<SetAsideDraft> = { name: "set aside", fits: isDraft };

/** For all composers of this page, since a save outlives the one that began it. */
const beingSaved = new WeakSet<SetAsideDraft>();

/** A second composer of the same chat has a `kind` of its own. */
export function createSetAside(unfinished: Unfinished, threadId: string, kind = SET_ASIDE): SetAside {
  /** Drafts share one place, and each edited message has its own. */
  const placeOf = (messageId?: string) => ({ kind, threadId, id: messageId });
  return {
    subscribe: unfinished.subscribe,
    first: () =>
      unfinished.find(kind).find(({ place, value }) => place.threadId === threadId && !beingSaved.has(value))
        ?.value,
    remove: ({ edited }) => unfinished.set(placeOf(edited?.messageId), undefined),
    add(draft) {
      const attachments = draft.attachments.filter(({ isWaiting }) => !isWaiting);
      const rest = { ...draft, attachments };
      if (!hasContent({ ...rest, replyTo: undefined })) return;
      const before = unfinished.get(placeOf());
      unfinished.set(placeOf(), before ? joinDrafts([before, rest]) : rest);
    },
    editOf: (messageId) => unfinished.get(placeOf(messageId))?.text,
    keepEdit({ messageId, text: before }, text, saving) {
      const place = placeOf(messageId);
      const edit =
        text === undefined ? undefined : { ...EMPTY_DRAFT, text, edited: { messageId, text: before } };
      if (edit && saving) {
        beingSaved.add(edit);
        // What was written in the message since has taken its place.
        const isLatest = () => (unfinished.get(place) ?? edit) === edit;
        saving.then(
          () => isLatest() && unfinished.set(place, undefined),
          () => isLatest() && unfinished.set(place, { ...edit }),
        );
      }
      unfinished.set(place, edit);
    },
  };
}
