import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { type PlaceKind, placeOf, type Unfinished } from "./unfinished";

// What belongs to a draft but would be too much to store with each of its keys. It lies with the unfinished work, under
// the id that the draft knows it by.

/** The file of an attachment that isn't uploaded yet. */
export const WAITING_FILE: PlaceKind<File> = {
  name: "draft-file",
  fits: (value) => value instanceof File,
};

/** Before its id, this is where the account's pages find it as it is going to be sent. */
export const WAITING_PROTOCOL = "waiting-file:";

/** What became of such a file, under the same id, until its draft knows it. */
export const UPLOADED_FILE: PlaceKind<MessageAttachment> = {
  name: "draft-upload",
  fits: (value): value is MessageAttachment =>
    typeof value === "object" && value !== null && "id" in value && "mimeType" in value,
};

/** What is being changed in a pasted text and not saved: the new text of each part that differs, by its index. */
export const CARD_CHANGES: PlaceKind<ReadonlyMap<number, string>> = {
  name: "draft-card",
  fits: (value) => value instanceof Map,
};

export type DraftPartStore = Pick<Unfinished, "get" | "load" | "set" | "isFailing" | "subscribe">;

/** For drafts that lie elsewhere. Those of the chat engine's own drafts go with them. */
export function draftPartsOf(parts: DraftPartStore, owner: string): DraftPartStore {
  const { get, load, set } = parts;
  return {
    ...parts,
    get: (place) => get({ ...place, owner }),
    load: (place) => load({ ...place, owner }),
    set: (place, part) => set({ ...place, owner }, part),
  };
}

export const DRAFT_PARTS: readonly PlaceKind<unknown>[] = [WAITING_FILE, UPLOADED_FILE, CARD_CHANGES];

/** By the key under which it is stored. */
export function isDraftPart(key: string): boolean {
  return DRAFT_PARTS.some(({ name }) => name === placeOf(key).name);
}
