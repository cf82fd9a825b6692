import type { Invitee } from "@/renderer/chat/model/invitation";
import { fullNameOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import { listFormat } from "@/renderer/platform/localization/formats";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import type { Recipient } from "./recipient";

export function recipientName(recipient: Recipient, others?: readonly Person[]): string {
  return recipient.kind === "person"
    ? fullNameOf(recipient.person, others)
    : formatPhoneNumber(recipient.contact.displayName);
}

export function recipientNames(recipients: Iterable<Recipient>): string {
  return listFormat().format(Array.from(recipients, (recipient) => recipientName(recipient)));
}

export function toInvitee(recipient: Recipient): Invitee {
  const name = recipientName(recipient);
  return recipient.kind === "person"
    ? { kind: "person", userId: recipient.person.id, name }
    : { kind: "phone", phoneNumber: recipient.contact.phoneNumber, name };
}

/** What tells the recipient from others of that name. Nothing when the name says it already. */
export function recipientDetail(recipient: Recipient): string | undefined {
  if (recipient.kind === "person") return `@${recipient.person.username}`;
  const { displayName, phoneNumber } = recipient.contact;
  return digitsOf(displayName) === digitsOf(phoneNumber) ? undefined : formatPhoneNumber(phoneNumber);
}

/** Those who could be meant by the label of a chip as well. */
export function namedIn({ users, contacts }: PeopleDirectory): readonly Person[] {
  return [...users, ...contacts.map(asPerson)];
}

/** For a chip: as little of the name as means nobody else, or a whole number. */
export function recipientTokenLabel(recipient: Recipient, others?: readonly Person[]): string {
  return shortDisplayName(
    recipient.kind === "person" ? recipient.person : asPerson(recipient.contact),
    others,
  );
}

/** The number stands for the username. */
function asPerson({ displayName, phoneNumber }: PeopleContact): Person {
  const username = formatPhoneNumber(phoneNumber);
  return { id: phoneNumber, username, displayName: formatPhoneNumber(displayName) };
}

function digitsOf(text: string): string {
  return text.replace(/\D/g, "");
}
