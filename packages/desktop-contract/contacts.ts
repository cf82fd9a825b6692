import * as z from "zod/mini";
import { invokeOp, signalOp } from "./operation";
import {
  accessRequestSchema,
  connectorAccessSchema,
  emptyRequestSchema,
  nothingSchema,
} from "./shared-records";
import {
  base64Schema,
  listSchema,
  patternSchema,
  recordSchema,
  textSchema,
  type ValueOf,
} from "./value-schemas";

/** The most entries that the service takes at once: of a larger book, the first ones go out. */
export const CONTACTS_MIRROR_LIMIT = 10_000;
export const CONTACT_PHOTO_LIMIT = 2000;

const partSchema = textSchema(1, 200);
const optionalPartSchema = z.optional(partSchema);
const partsSchema = listSchema(partSchema, 10);

/** One entry of the address book. What the card doesn't say is left out. */
export const contactRecordSchema = recordSchema(() => ({
  id: textSchema(1, 256),
  given_name: optionalPartSchema,
  family_name: optionalPartSchema,
  nickname: optionalPartSchema,
  organization: optionalPartSchema,
  phones: partsSchema,
  emails: partsSchema,
  /** Without a year where the card has none. */
  birthday: z.optional(patternSchema(/^(?:\d{4}-)?\d{2}-\d{2}$/)),
  addresses: listSchema(
    z.strictObject({ label: z.optional(textSchema(1, 40)), text: textSchema(1, 400) }),
    5,
  ),
}));
export type ContactRecord = ValueOf<typeof contactRecordSchema>;

const contactsMirrorSchema = recordSchema(() => ({
  access: connectorAccessSchema,
  contacts: listSchema(contactRecordSchema, CONTACTS_MIRROR_LIMIT),
  /** The book holds more. */
  truncated: z.boolean(),
}));
export type ContactsMirror = ValueOf<typeof contactsMirrorSchema>;

export const contactPhotoSchema = recordSchema(() => ({
  phones: partsSchema.check(z.minLength(1)),
  /** A JPEG. */
  thumbnail: base64Schema(16_384).check(z.minLength(1)),
}));

/** Pictures for the rows of people on this computer, which they never leave. */
const contactPhotosSchema = recordSchema(() => ({
  access: connectorAccessSchema,
  photos: listSchema(contactPhotoSchema, CONTACT_PHOTO_LIMIT),
}));
export type ContactPhotos = ValueOf<typeof contactPhotosSchema>;

export const contactsOperations = {
  getContactsAccess: invokeOp({
    channel: "duvo:contacts-access",
    access: "main",
    capability: "contacts",
    input: accessRequestSchema,
    output: connectorAccessSchema,
  }),
  openContactsSettings: invokeOp({
    channel: "duvo:contacts-settings",
    access: "main",
    capability: "contacts",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  readContacts: invokeOp({
    channel: "duvo:contacts-read",
    access: "main",
    capability: "contacts",
    input: emptyRequestSchema,
    output: contactsMirrorSchema,
  }),
  readContactPhotos: invokeOp({
    channel: "duvo:contacts-photos",
    access: "main",
    capability: "contacts",
    input: emptyRequestSchema,
    output: contactPhotosSchema,
  }),
  onContactsChanged: signalOp({
    channel: "duvo:contacts-changed",
    access: "main",
    capability: "contacts",
  }),
};
