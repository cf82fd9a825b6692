import { MessageChangedError } from "@/renderer/chat/conversation/message-actions";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import { SET_ASIDE } from "@/renderer/chat/outbox/drafts";
import type { Place, PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { localTimeOf } from "@/renderer/platform/service-clock";
import type { EditableMessage } from "./composer-model";
import type { MessageEdit } from "./message-edits";

/**
 * A draft that had to make way, or with `edited` the new text of a sent message, which the service doesn't have, and the one
 * that the person has seen in its place.
 */
export type SetAsideDraft = Draft &
  Readonly<{
    edited?: EditableMessage;
    /** The field shows it, or did when its composer ended. */
    isOpen?: boolean;
  }>;

/**
 * What somebody wrote in a chat's composer and that isn't in its draft. It waits there until they take it up again or
 * discard it.
 */
export type SetAside = Readonly<{
  /** Of all of it. */
  place: Place<SetAsideDraft>;
  subscribe: Unfinished["subscribe"];
  /** What the person is told of first. The same object until it changes. */
  first(): SetAsideDraft | undefined;
  /** Answers with the way back. */
  remove(draft: SetAsideDraft): () => void;
  /** Without the files that still upload, which stay in the composer. */
  add(draft: Draft): void;
  /** To be taken up again. Its message has the text from then, since another device may have changed it. */
  editOf(message: EditableMessage): MessageEdit | undefined;
  /**
   * Without a text, there is nothing to keep. One that is being saved is kept for the next start only, until `saving` has
   * settled.
   */
  keepEdit(message: EditableMessage, text: string | undefined, saving?: Promise<unknown>): void;
  /** The edit in which an earlier composer ended. The next one goes on with it. */
  openEdit(): MessageEdit | undefined;
  /** Which message is open in the field. */
  noteOpen(message: EditableMessage | undefined): void;
}>;

/** For all composers of this page, since a save outlives the one that began it. */
const beingSaved = new WeakSet<SetAsideDraft>();

const KIND: PlaceKind<SetAsideDraft> = SET_ASIDE;

/** What is written for such a message can only be sent as one of its own. */
export const isEditOver = ({ editableUntil }: EditableMessage) =>
  editableUntil !== undefined && localTimeOf(editableUntil.getTime()) <= Date.now();

/** What was set aside in the chains of replies. One that is being saved isn't, for the person. */
export const setAsideInChains = (unfinished: Pick<Unfinished, "find">) =>
  unfinished.find(KIND).filter(({ place, value }) => place.owner !== undefined && !beingSaved.has(value));

/** The composer of a chain has what belongs to its `rootId`. */
export function createSetAside(unfinished: Unfinished, threadId: string, rootId?: string): SetAside {
  const own = { kind: KIND, threadId, owner: rootId };
  const placeOf = (id: string) => ({ ...own, id });
  /** The same before and after the message has arrived. */
  const placeOfEdit = ({ messageId, clientId }: EditableMessage) => placeOf(clientId ?? messageId);
  const waiting = () =>
    unfinished.find(KIND).filter(({ place }) => place.threadId === threadId && place.owner === rootId);
  /** Of the edit in the field. Null until that is known. */
  let openId: string | undefined | null = null;
  return {
    place: own,
    subscribe: unfinished.subscribe,
    first() {
      const drafts = waiting().flatMap(({ value }) => (beingSaved.has(value) ? [] : value));
      return drafts.findLast(({ edited }) => edited) ?? drafts.at(-1);
    },
    remove(draft) {
      const found = waiting().find(({ value }) => value === draft);
      if (found) unfinished.set(found.place, undefined);
      return () => found && unfinished.set(found.place, draft);
    },
    add(draft) {
      const attachments = draft.attachments.filter(({ isWaiting }) => !isWaiting);
      const rest = { ...draft, attachments };
      if (hasContent({ ...rest, replyTo: undefined }))
        unfinished.set(placeOf(`${Date.now()} ${crypto.randomUUID()}`), rest);
    },
    editOf,
    openEdit() {
      const edited = waiting().find(({ value }) => value.isOpen)?.value.edited;
      return edited && !isEditOver(edited) ? editOf(edited) : undefined;
    },
    noteOpen(message) {
      const place = message && placeOfEdit(message);
      // Told at every key, of which few open another one.
      if (place?.id !== openId)
        for (const other of waiting()) if (other.place.id !== place?.id) markOpen(other.place, false);
      openId = place?.id;
      if (place) markOpen(place, true);
    },
    keepEdit(message, text, saving) {
      const place = placeOfEdit(message);
      const isOpen = !saving && unfinished.get(place)?.isOpen === true;
      const edit = text === undefined ? undefined : { ...EMPTY_DRAFT, text, edited: message, isOpen };
      if (edit && saving) {
        beingSaved.add(edit);
        // What was written in the message since has taken its place.
        const isLatest = () => (unfinished.get(place) ?? edit) === edit;
        saving.then(
          () => isLatest() && unfinished.set(place, undefined),
          (error) => {
            // The person hears of it, and may then mean to replace that text.
            const { text: present = message.text } = error instanceof MessageChangedError ? error : message;
            if (isLatest()) unfinished.set(place, { ...edit, edited: { ...message, text: present } });
          },
        );
      }
      unfinished.set(place, edit);
    },
  };

  function markOpen(place: Place<SetAsideDraft>, isOpen: boolean): void {
    const kept = unfinished.get(place);
    if (kept?.edited && !beingSaved.has(kept) && (kept.isOpen ?? false) !== isOpen)
      unfinished.set(place, { ...kept, isOpen });
  }

  function editOf(message: EditableMessage): MessageEdit | undefined {
    const kept = unfinished.get(placeOfEdit(message));
    if (!kept?.edited) return undefined;
    const before = beingSaved.has(kept) ? kept.text : kept.edited.text;
    return { message: { ...message, text: before }, text: kept.text };
  }
}
