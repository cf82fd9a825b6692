/*
 * Reads the address book through the native module and checks what comes back before passing it
 * on. The outer shape of an answer must be right or the call fails, while the cards and photos
 * inside pass through acceptedItems one by one. So `read` and `photos` can drop a bad item and
 * keep the rest.
 */
import * as z from "zod/mini";
import {
  CONTACT_PHOTO_LIMIT,
  CONTACTS_MIRROR_LIMIT,
  type ContactPhotos,
  type ContactsMirror,
  contactPhotoSchema,
  contactRecordSchema,
} from "@/packages/desktop-contract/contacts";
import { type ConnectorAccess, connectorAccessSchema } from "@/packages/desktop-contract/shared-records";
import { listSchema } from "@/packages/desktop-contract/value-schemas";
import { createLogger } from "@/packages/log/logger";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import { acceptedItems } from "./accepted-items";

export type Contacts = Readonly<{
  /** The system asks the person only when told to. */
  access(ask: boolean): Promise<ConnectorAccess>;
  read(): Promise<ContactsMirror>;
  photos(): Promise<ContactPhotos>;
  /** Tells of every change of the address book from now on. */
  observe(listener: () => void): void;
}>;

const log = createLogger("desktop");
const REFUSAL = "Contacts did not answer";

export function createContacts(native: NativePart<"contacts">): Contacts {
  const access = async (ask: boolean) =>
    readAnswer(REFUSAL, accessSchema, await native.contactsAccess(ask)).access;

  return {
    access,
    async read() {
      const mirror = readAnswer(REFUSAL, mirrorSchema, await native.contactsRead());
      const contacts = acceptedItems(mirror.contacts, contactRecordSchema);
      // The difference is the number of refused cards. With two cards, one of which has a birthday
      // the contract refuses, 2 - 1 logs a count of 1. The log gets the number and no content of a
      // card.
      const count = mirror.contacts.length - contacts.length;
      if (count > 0) {
        log.warning("Left out address book entries the contract refuses", { metadata: { count } });
      }
      return { ...mirror, contacts };
    },
    async photos() {
      // A native part may lack the photo call. The access is then read with false, so that a
      // request for photos doesn't prompt the person.
      if (!native.contactsPhotos) return { access: await access(false), photos: [] };
      const answer = readAnswer(REFUSAL, photosSchema, await native.contactsPhotos());
      return { access: answer.access, photos: acceptedItems(answer.photos, contactPhotoSchema) };
    },
    observe(listener) {
      native.observeContacts(listener);
    },
  };
}

const accessSchema = z.object({ access: connectorAccessSchema });
/**
 * The cards stay unknown here. Stricter items would let one odd card fail the whole answer before
 * `read` could sort it out.
 */
const mirrorSchema = z.object({
  access: connectorAccessSchema,
  contacts: listSchema(z.unknown(), CONTACTS_MIRROR_LIMIT),
  truncated: z.boolean(),
});
const photosSchema = z.object({
  access: connectorAccessSchema,
  photos: listSchema(z.unknown(), CONTACT_PHOTO_LIMIT),
});
