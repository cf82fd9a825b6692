/*
 * Supplies the Indonesian wording for data sources on the computer, such as contacts, files and
 * screen, and for sharing the location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The blocked texts tell the user which permission to grant, and capitalised terms such as Akses
 * Disk Penuh act as names to look for in the system settings. The screen text also asks for a
 * restart after granting. The location.status.off text explains what sharing does instead of
 * saying that it is off.
 */
export const sources: TranslationOf<typeof english, "id"> = {
  "desktop_sources.contacts.blocked": "Memerlukan akses ke kontakmu",
  "desktop_sources.files.blocked": "Memerlukan akses ke berkasmu",
  "desktop_sources.files.name": "Berkas",
  "desktop_sources.messages.blocked": "Memerlukan Akses Disk Penuh",
  "desktop_sources.notes.blocked": "Memerlukan Otomatisasi untuk Catatan",
  "desktop_sources.reminders.blocked": "Memerlukan akses ke pengingatmu",
  "desktop_sources.screen.blocked": "Memerlukan Perekaman Layar. Setelah itu, mulai ulang Vesk.",
  "desktop_sources.screen.name": "Layar",
  "location.action.connect": "Bagikan lokasimu",
  "location.action.disconnect": "Berhenti membagikan lokasimu",
  "location.status.blocked": "Memerlukan Layanan Lokasi",
  "location.status.failed": "Tidak bisa membagikan lokasimu",
  "location.status.off": "Memberi tahu Vesk di mana kamu berada",
  "location.status.sharing": "Dibagikan dari Mac ini",
  "notes.title": "Catatan",
  "settings.sources.disconnect": "Putuskan koneksi {name}",
  "settings.sources.more": "Lainnya untuk {name}",
};
