/*
 * Describes in Malay the local sources the app can read on a Mac and what is holding each blocked
 * one back. The blocked texts name the macOS permission or the data concerned, which tells the
 * user what to look for in system settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Permission names such as "Akses Cakera Penuh" and "Rakaman Skrin" should match the wording macOS
 * shows in Malay, or users won't find the switch. Screen access also asks for a restart of the
 * app, a step that the other blocked texts leave out.
 */
export const sources: TranslationOf<typeof english, "ms"> = {
  "desktop_sources.contacts.blocked": "Memerlukan akses kepada kenalan anda",
  "desktop_sources.files.blocked": "Memerlukan akses kepada fail anda",
  "desktop_sources.files.name": "Fail",
  "desktop_sources.messages.blocked": "Memerlukan Akses Cakera Penuh",
  "desktop_sources.notes.blocked": "Memerlukan Automasi untuk Nota",
  "desktop_sources.reminders.blocked": "Memerlukan akses kepada peringatan anda",
  "desktop_sources.screen.blocked": "Memerlukan Rakaman Skrin. Kemudian, mulakan semula Vesk.",
  "desktop_sources.screen.name": "Skrin",
  "location.action.connect": "Kongsi lokasi anda",
  "location.action.disconnect": "Berhenti berkongsi lokasi anda",
  "location.status.blocked": "Memerlukan Perkhidmatan Lokasi",
  "location.status.failed": "Tidak dapat berkongsi lokasi anda",
  "location.status.off": "Memberitahu Vesk di mana anda berada",
  "location.status.sharing": "Dikongsi dari Mac ini",
  "notes.title": "Nota",
  "settings.sources.disconnect": "Putuskan sambungan {name}",
  "settings.sources.more": "Lagi untuk {name}",
};
