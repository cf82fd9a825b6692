/*
 * Indonesian results and errors for sharing contacts or the Mac's location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts point to System Settings, since a permission has to change there, while the
 * error texts suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "id"> = {
  "chat.tool.contacts.blocked": "Izinkan Vesk menggunakan kontakmu di Pengaturan Sistem.",
  "chat.tool.contacts.shared": "Kontak dibagikan",
  "chat.tool.location.blocked": "Izinkan Vesk menggunakan lokasimu di Pengaturan Sistem.",
  "chat.tool.location.shared": "Lokasi dibagikan",
  "contacts.error.title": "Tidak bisa membagikan kontakmu. Coba lagi.",
  "location.error.unavailable": "Mac ini tidak tahu lokasinya saat ini. Coba lagi.",
};
