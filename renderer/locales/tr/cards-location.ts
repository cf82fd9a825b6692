/*
 * Turkish wording for sharing contacts or location from a Mac, including refused permission.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to "Sistem Ayarları", the Turkish name of macOS System Settings,
 * so the term has to match what the system shows.
 */
export const cardsLocation: TranslationOf<typeof english, "tr"> = {
  "chat.tool.contacts.blocked": "Sistem Ayarları’nda Vesk’e kişilerini kullanma izni ver.",
  "chat.tool.contacts.shared": "Kişiler paylaşıldı",
  "chat.tool.location.blocked": "Sistem Ayarları’nda Vesk’e konumunu kullanma izni ver.",
  "chat.tool.location.shared": "Konum paylaşıldı",
  "contacts.error.title": "Kişilerin paylaşılamadı. Tekrar dene.",
  "location.error.unavailable": "Bu Mac şu anda nerede olduğunu bilmiyor. Tekrar dene.",
};
