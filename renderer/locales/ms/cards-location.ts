/*
 * Supplies the Malay text for sharing contacts and location, and for when that is blocked or
 * fails.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the person to System Settings to grant permission, while the error texts
 * suggest another try. The location error speaks of a Mac.
 */
export const cardsLocation: TranslationOf<typeof english, "ms"> = {
  "chat.tool.contacts.blocked": "Benarkan Vesk menggunakan kenalan anda dalam Tetapan Sistem.",
  "chat.tool.contacts.shared": "Kenalan dikongsi",
  "chat.tool.location.blocked": "Benarkan Vesk menggunakan lokasi anda dalam Tetapan Sistem.",
  "chat.tool.location.shared": "Lokasi dikongsi",
  "contacts.error.title": "Tidak dapat berkongsi kenalan anda. Sila cuba lagi.",
  "location.error.unavailable": "Mac ini tidak mengetahui lokasinya sekarang. Sila cuba lagi.",
};
