/*
 * Holds the Dutch text with which a person decides what the assistant may use about them in a
 * chat: location, connections, memory and wallet. The wording describes what happens to personal
 * data, so it has to change together with the behaviour it describes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Key names and visible words diverge here. connected is shown as "Volledig" and personalized as
 * "Evenwichtig", matching full_explanation and balanced_explanation, while chat_only goes with
 * private_explanation. In memory_chooser, private is the widest choice ("Alles, ook wat privé is")
 * and public the narrower one, so do not read private as restricted. The question comes in three
 * forms: with a group's {name}, with people's {names}, and with neither. With 3 for {enabled} and
 * 8 for {total}, count reads "3 van 8 aan". In others, 1 gives "1 ander" and 4 gives "4 anderen".
 */
export const access: TranslationOf<typeof english, "nl"> = {
  "chat_access.others": { zero: "{count} anderen", one: "{count} ander", other: "{count} anderen" },
  "chat_access.set_connections": "Kies wat Vesk mag gebruiken",
  "contacts.title": "Contacten",
  "location.title": "Locatie",
  "photos.title": "Foto's",
  "screen_time.title": "Schermtijd",
  "thread_settings.access.chat_only": "Alleen deze chat",
  "thread_settings.access.connected": "Volledig",
  "thread_settings.access.connections.add_account": "Ander account toevoegen",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk gebruikt je locatie, en van wat Vesk over je onthoudt alleen wat gerust gedeeld kan worden.",
  "thread_settings.access.connections.connect_more": "Meer koppelen",
  "thread_settings.access.connections.count": "{enabled} van {total} aan",
  "thread_settings.access.connections.customized_explanation": "Vesk gebruikt wat je hier hebt toegestaan.",
  "thread_settings.access.connections.description": "Kies wat Vesk in deze chat over je gebruikt.",
  "thread_settings.access.connections.full_explanation":
    "Vesk gebruikt je locatie, je koppelingen en alles wat Vesk over je onthoudt.",
  "thread_settings.access.connections.group_question": "Wat mag Vesk over je gebruiken in {name}?",
  "thread_settings.access.connections.health_title": "Gezondheid",
  "thread_settings.access.connections.memory_description": "Wat Vesk over je onthoudt.",
  "thread_settings.access.connections.memory_title": "Geheugen",
  "thread_settings.access.connections.people_question":
    "Wat mag Vesk over je gebruiken in de chat met {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk gebruikt alleen wat er in deze chat wordt gezegd.",
  "thread_settings.access.connections.title": "Wat mag Vesk hier over je gebruiken?",
  "thread_settings.access.connections.wallet_boundary":
    "Wachtwoorden en kaartnummers verschijnen nooit in de chat.",
  "thread_settings.access.connections.wallet_description": "Kies wat Vesk in deze chat mag gebruiken.",
  "thread_settings.access.connections.wallet_none": "Niets",
  "thread_settings.access.custom": "Aangepast",
  "thread_settings.access.customized": "Aangepast",
  "thread_settings.access.memory_chooser.existing_access": "Zoals voorheen",
  "thread_settings.access.memory_chooser.off_description": "Vesk gebruikt niets uit het geheugen.",
  "thread_settings.access.memory_chooser.off_title": "Uit",
  "thread_settings.access.memory_chooser.private_description": "Alles, ook wat privé is.",
  "thread_settings.access.memory_chooser.private_short_title": "Alles",
  "thread_settings.access.memory_chooser.private_title": "Volledige persoonlijke context",
  "thread_settings.access.memory_chooser.public_description": "Wat iedereen mag weten.",
  "thread_settings.access.memory_chooser.public_short_title": "Openbaar",
  "thread_settings.access.memory_chooser.public_title": "Openbare gegevens",
  "thread_settings.access.memory_chooser.warning_description":
    "Iedereen hier kan de antwoorden van Vesk lezen.",
  "thread_settings.access.personalized": "Evenwichtig",
  "thread_settings.access.title": "Wat Vesk mag gebruiken",
};
