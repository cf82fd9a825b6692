/*
 * Supplies the Greek wording for the appearance settings: app icon, theme, chat list and message
 * density, replies and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys are flat strings, which lets "settings.appearance.chat_list" have its own text and also be
 * the prefix of longer keys; a nested object couldn't do both. The hide_replies title speaks of
 * replies outside the conversation, so "Ποτέ" means they stay inside it. The endings of "12ωρη"
 * and "24ωρη" agree with μορφή, those of the icon names "Σκούρο" and "Αντεστραμμένο" with
 * εικονίδιο.
 */
export const appearance: TranslationOf<typeof english, "el"> = {
  "settings.app_icon.dark": "Σκούρο",
  "settings.app_icon.default": "Προεπιλογή",
  "settings.app_icon.footbridge": "Γεφυράκι",
  "settings.app_icon.haystacks": "Θημωνιές",
  "settings.app_icon.inverted": "Αντεστραμμένο",
  "settings.app_icon.parliament": "Κοινοβούλιο",
  "settings.app_icon.title": "Εικονίδιο εφαρμογής",
  "settings.app_icon.water_lilies": "Νούφαρα",
  "settings.appearance.chat_list": "Λίστα συνομιλιών",
  "settings.appearance.chat_list.compact_detail": "Περισσότερες συνομιλίες με μια ματιά",
  "settings.appearance.chat_list.regular_detail": "Με το πιο πρόσφατο μήνυμα",
  "settings.appearance.compact": "Συμπαγής",
  "settings.appearance.hide_replies": "Απαντήσεις έξω από τη συνομιλία",
  "settings.appearance.hide_replies.always": "Σε κάθε συνομιλία",
  "settings.appearance.hide_replies.groups": "Στις ομάδες",
  "settings.appearance.hide_replies.never": "Ποτέ",
  "settings.appearance.messages": "Μηνύματα",
  "settings.appearance.messages.compact_detail": "Απλές γραμμές στη μία πλευρά",
  "settings.appearance.messages.regular_detail": "Συννεφάκια και στις δύο πλευρές",
  "settings.appearance.regular": "Κανονική",
  "settings.appearance.theme": "Θέμα",
  "settings.appearance.time_format": "Μορφή ώρας",
  "settings.appearance.time_format.12_hour": "12ωρη",
  "settings.appearance.time_format.24_hour": "24ωρη",
};
