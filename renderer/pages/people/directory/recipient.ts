/*
 * Brings people and address book contacts under one tagged type, so that later code can branch on
 * kind, and gives each a key.
 */
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import { isPerson, type PeopleEntry } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";

/** Somebody to write to or to invite. */
export type Recipient = Readonly<
  { kind: "person"; person: Person } | { kind: "contact"; contact: PeopleContact }
>;

export function toRecipient(entry: PeopleEntry): Recipient {
  return isPerson(entry) ? { kind: "person", person: entry } : { kind: "contact", contact: entry };
}

/** Identifies the recipient among others. */
export function recipientKey(recipient: Recipient): string {
  // The prefix keeps a person's id from ever equalling a contact's phone number.
  return recipient.kind === "person"
    ? `person:${recipient.person.id}`
    : `phone:${recipient.contact.phoneNumber}`;
}
