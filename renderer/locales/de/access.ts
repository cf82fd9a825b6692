/*
 * Holds the German texts for choosing what Vesk may use in a chat: the access levels, the
 * per-connection choices and the memory choices. Both imports are types, so the English texts are
 * not pulled in at runtime; typeof english merely lends its shape to the check on the object
 * below. The object is plain data that de.ts spreads into the full table, where its dotted keys
 * stay whole strings. Placeholders in braces are part of the contract with whoever fills them and
 * must keep their spelling, while their position in the sentence may follow German word order.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Key names and wording do not run in parallel, so match texts by meaning. The level labelled
 * "Ausgewogen" sits under personalized but is explained by balanced_explanation, and "Vollständig"
 * sits under connected but goes with full_explanation. custom and customized share one German word
 * yet remain separate keys. The plural entry includes the number itself: 1 gives "1 weitere
 * Person", 4 gives "4 weitere Personen", and the zero form gives "0 weitere". The heading for the
 * wallet texts, wallet_title, is kept in cards-access.ts, so a change of term has to cover both
 * places.
 */
export const access: TranslationOf<typeof english, "de"> = {
  "chat_access.others": {
    zero: "{count} weitere",
    one: "{count} weitere Person",
    other: "{count} weitere Personen",
  },
  "chat_access.set_connections": "Wähle, was Vesk verwenden darf",
  "contacts.title": "Kontakte",
  "location.title": "Standort",
  "photos.title": "Fotos",
  "screen_time.title": "Bildschirmzeit",
  "thread_settings.access.chat_only": "Nur Chat",
  "thread_settings.access.connected": "Vollständig",
  "thread_settings.access.connections.add_account": "Weiteres Konto hinzufügen",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk verwendet deinen Standort und von dem, was es sich über dich merkt, nur das Unbedenkliche.",
  "thread_settings.access.connections.connect_more": "Mehr verbinden",
  "thread_settings.access.connections.count": "{enabled} von {total} an",
  "thread_settings.access.connections.customized_explanation": "Vesk verwendet, was du hier erlaubt hast.",
  "thread_settings.access.connections.description": "Wähle, was Vesk in diesem Chat über dich verwendet.",
  "thread_settings.access.connections.full_explanation":
    "Vesk verwendet alles, was es sich über dich merkt, deinen Standort und deine Verbindungen.",
  "thread_settings.access.connections.group_question": "Was darf Vesk in {name} über dich verwenden?",
  "thread_settings.access.connections.health_title": "Gesundheit",
  "thread_settings.access.connections.memory_description": "Was Vesk sich über dich merkt.",
  "thread_settings.access.connections.memory_title": "Gedächtnis",
  "thread_settings.access.connections.people_question":
    "Was darf Vesk im Chat mit {names} über dich verwenden?",
  "thread_settings.access.connections.private_explanation":
    "Vesk verwendet nur, was in diesem Chat gesagt wird.",
  "thread_settings.access.connections.title": "Was darf Vesk hier über dich verwenden?",
  "thread_settings.access.connections.wallet_boundary":
    "Passwörter und Kartennummern erscheinen nie im Chat.",
  "thread_settings.access.connections.wallet_description": "Wähle, was Vesk in diesem Chat verwenden darf.",
  "thread_settings.access.connections.wallet_none": "Nichts",
  "thread_settings.access.custom": "Individuell",
  "thread_settings.access.customized": "Individuell",
  "thread_settings.access.memory_chooser.existing_access": "Wie bisher",
  "thread_settings.access.memory_chooser.off_description": "Vesk verwendet nichts, was es sich merkt.",
  "thread_settings.access.memory_chooser.off_title": "Aus",
  "thread_settings.access.memory_chooser.private_description": "Alles, auch Privates.",
  "thread_settings.access.memory_chooser.private_short_title": "Alles",
  "thread_settings.access.memory_chooser.private_title": "Voller persönlicher Kontext",
  "thread_settings.access.memory_chooser.public_description": "Was alle wissen dürfen.",
  "thread_settings.access.memory_chooser.public_short_title": "Öffentlich",
  "thread_settings.access.memory_chooser.public_title": "Öffentliche Angaben",
  "thread_settings.access.memory_chooser.warning_description":
    "Alle hier können die Antworten von Vesk lesen.",
  "thread_settings.access.personalized": "Ausgewogen",
  "thread_settings.access.title": "Was Vesk verwenden darf",
};
