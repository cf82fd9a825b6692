/*
 * Holds a fixed list of contacts, each built by one helper from an id, two names and a phone
 * number. The helper supplies the lists that a card starts with, and lays whatever else is known
 * of somebody over them. Looks for a drawn picture are added to the contact type here, and not
 * everybody has them.
 */
import type { ContactRecord } from "@/packages/desktop-contract/contacts";
import type { Looks } from "@/stand-ins/service/chat/pictures";

export type Card = ContactRecord & Readonly<{ looks?: Looks }>;

/** People whom the service stand-in knows as well, by the same numbers, and a few whom it doesn't. */
export const ADDRESS_BOOK: readonly Card[] = [
  card("maya", "Maya", "Okafor", "+1 555 010 0101", {
    emails: ["maya@maps.example"],
    birthday: "1991-04-12",
    looks: { hue: 28, skin: "#8a5a3c", hair: "#2b1d19", cut: "curls" },
  }),
  card("theo", "Theo", "Lindqvist", "+1 555 010 0102", {
    organization: "Northern Ferries",
    looks: { hue: 45, skin: "#eec3a3", hair: "#6b3f22", cut: "short" },
  }),
  card("ines", "Inês", "Carvalho", "+1 555 010 0103", {
    birthday: "09-30",
    addresses: [{ label: "home", text: "Rua das Flores 12\n1200-195 Lisbon\nPortugal" }],
    looks: { hue: 345, skin: "#e2ad88", hair: "#5a3324", cut: "long" },
  }),
  card("jonas", "Jonas", "Weber", "+1 555 010 0104", {
    looks: { hue: 205, skin: "#f1c7a8", hair: "#b9813f", cut: "short" },
  }),
  card("priya", "Priya", "Raman", "+1 555 010 0105", {
    looks: { hue: 155, skin: "#b97d55", hair: "#231c20", cut: "bun" },
  }),
  card("ben", "Ben", "Ellery", "+1 555 010 0201", {
    nickname: "Benno",
    phones: ["+1 555 010 0201", "+1 555 010 0211"],
    looks: { hue: 95, skin: "#d8a07a", hair: "#1f1a18", cut: "curls" },
  }),
  card("amara", "Amara", "Osei", "+1 555 010 0202", { organization: "Harbour Dental" }),
  card("rose", "Rose", "Ellery", "+1 555 010 0203", { nickname: "Grandma Rose", birthday: "1938-02-03" }),
  card("oliver", "Oliver", "Hughes", "+44 7700 900123"),
  card("camille", "Camille", "Laurent", "+33 6 39 98 12 34", { emails: ["camille@atelier.example"] }),
];

/**
 * What more names replaces a default whole and isn't merged with it. Ben's two phones take the
 * place of the list made from phone, so his first number is repeated there. Without more, emails
 * and addresses are empty lists and not missing.
 */
function card(id: string, given_name: string, family_name: string, phone: string, more: Partial<Card> = {}) {
  return {
    id: `${id}:ABPerson`,
    given_name,
    family_name,
    phones: [phone],
    emails: [],
    addresses: [],
    ...more,
  };
}
