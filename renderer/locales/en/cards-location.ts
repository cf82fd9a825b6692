import type { Catalogue } from "@/renderer/locales/catalogue";

/** The assistant asks for this computer's address book, or where it is. */
export const cardsLocation = {
  "chat.tool.contacts.blocked": "Let Vesk use your contacts in System Settings.",
  "chat.tool.contacts.shared": "Contacts shared",
  "chat.tool.location.blocked": "Let Vesk use your location in System Settings.",
  "chat.tool.location.shared": "Location shared",
  "contacts.error.title": "Your contacts couldn’t be shared. Try again.",
  "location.error.unavailable": "This Mac doesn’t know where it is right now. Try again.",
} as const satisfies Catalogue;
