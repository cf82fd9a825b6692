import type { Invitee } from "@/renderer/chat/model/invitation";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import type { Recipient } from "./recipient";

export function recipientName(recipient: Recipient): string {
  return recipient.kind === "person"
    ? fullNameOf(recipient.person)
    : formatPhoneNumber(recipient.contact.displayName);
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

/** For a chip: the first name, or a whole number. */
export function recipientTokenLabel(recipient: Recipient): string {
  const name = recipientName(recipient);
  if (recipient.kind === "contact" && name === formatPhoneNumber(recipient.contact.phoneNumber)) return name;
  return name.match(/\S+/)?.[0] ?? name;
}

function digitsOf(text: string): string {
  return text.replace(/\D/g, "");
}
