import type { ContactRecord } from "@/packages/desktop-contract/contacts";
import { sha256Hex } from "@/renderer/platform/sha256-hex";

/** Tells whether the address book is the one that the service has. */
export function contactsFingerprint(contacts: readonly ContactRecord[]): Promise<string> {
  return sha256Hex(JSON.stringify(contacts.map(fieldsOf)));
}

function fieldsOf(contact: ContactRecord): unknown[] {
  return [
    contact.id,
    contact.given_name ?? null,
    contact.family_name ?? null,
    contact.nickname ?? null,
    contact.organization ?? null,
    contact.phones,
    contact.emails,
    contact.birthday ?? null,
    contact.addresses.map(({ label, text }) => [label ?? null, text]),
  ];
}
