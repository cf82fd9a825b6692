/*
 * Supplies the Turkish wording for the sources on a Mac that Vesk can read, such as files, notes
 * and the screen, and for sharing the location. The blocked texts tell the user which access is
 * lacking.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Names such as "Tam Disk Erişimi" and "Konum Servisleri" refer to macOS permissions, so they
 * should match what the system settings show in Turkish. The screen text also asks for a restart
 * of Vesk after the permission is given.
 */
export const sources: TranslationOf<typeof english, "tr"> = {
  "desktop_sources.contacts.blocked": "Kişilerine erişim gerekiyor",
  "desktop_sources.files.blocked": "Dosyalarına erişim gerekiyor",
  "desktop_sources.files.name": "Dosyalar",
  "desktop_sources.messages.blocked": "Tam Disk Erişimi gerekiyor",
  "desktop_sources.notes.blocked": "Notlar için Otomasyon izni gerekiyor",
  "desktop_sources.reminders.blocked": "Anımsatıcılarına erişim gerekiyor",
  "desktop_sources.screen.blocked": "Ekran Kaydı izni gerekiyor. Ardından Vesk’i yeniden başlat.",
  "desktop_sources.screen.name": "Ekran",
  "location.action.connect": "Konumunu paylaş",
  "location.action.disconnect": "Konumunu paylaşmayı durdur",
  "location.status.blocked": "Konum Servisleri gerekiyor",
  "location.status.failed": "Konumun paylaşılamadı",
  "location.status.off": "Nerede olduğunu Vesk’e söyler",
  "location.status.sharing": "Bu Mac’ten paylaşılıyor",
  "notes.title": "Notlar",
  "settings.sources.disconnect": "{name} bağlantısını kes",
  "settings.sources.more": "{name} için diğer işlemler",
};
