import type { ContactRecord } from "@/packages/desktop-contract/contacts";

/** Tells whether the address book is the one that the service has. */
export async function contactsFingerprint(contacts: readonly ContactRecord[]): Promise<string> {
  const text = JSON.stringify(contacts.map(fieldsOf));
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text));
  return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, "0")).join("");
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
