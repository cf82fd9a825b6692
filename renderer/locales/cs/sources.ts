/*
 * Supplies the Czech text for sources on the Mac that the assistant can draw on, with the
 * permission each blocked one needs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Blocked texts name the macOS permission so the user can find it in the system settings, in the
 * accusative that “Vyžaduje” demands. The screen text also asks for a restart. A colon before
 * {name} saves inflecting the source's name.
 */
export const sources: TranslationOf<typeof english, "cs"> = {
  "desktop_sources.contacts.blocked": "Vyžaduje přístup ke kontaktům",
  "desktop_sources.files.blocked": "Vyžaduje přístup k souborům",
  "desktop_sources.files.name": "Soubory",
  "desktop_sources.messages.blocked": "Vyžaduje Plný přístup k disku",
  "desktop_sources.notes.blocked": "Vyžaduje Automatizaci pro Poznámky",
  "desktop_sources.reminders.blocked": "Vyžaduje přístup k připomínkám",
  "desktop_sources.screen.blocked": "Vyžaduje Nahrávání obrazovky. Potom Vesk restartujte.",
  "desktop_sources.screen.name": "Obrazovka",
  "location.action.connect": "Sdílet polohu",
  "location.action.disconnect": "Přestat sdílet polohu",
  "location.status.blocked": "Vyžaduje Polohové služby",
  "location.status.failed": "Vaši polohu se nepodařilo sdílet",
  "location.status.off": "Aby Vesk věděl, kde jste",
  "location.status.sharing": "Sdíleno z tohoto Macu",
  "notes.title": "Poznámky",
  "settings.sources.disconnect": "Odpojit: {name}",
  "settings.sources.more": "Další možnosti: {name}",
};
