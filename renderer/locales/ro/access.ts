/*
 * Supplies the Romanian wording for choosing what Vesk may use about the reader in a conversation:
 * overall access levels, individual connections, and how much of its memory applies. Level names,
 * explanations and questions are separate messages that have to agree with one another, so a
 * changed level name should be checked against its explanation. A few general titles, such as
 * those for contacts, photos and location, sit in the same group although their keys have other
 * prefixes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Key names and visible words diverge here: the personalized level reads "Echilibrat", which goes
 * with balanced_explanation, while custom and customized both read "Personalizat". Matching text
 * to keys by resemblance would swap two levels. In chat_access.others, Romanian takes "de" before
 * the noun from 20 upwards: 5 gives "încă 5 persoane", 20 gives "încă 20 de persoane", and 101
 * returns to the form without "de". CLDR places 0 in few, so zero repeats that wording.
 * "Dezactivată" and "Publică" are feminine to agree with "Memorie".
 */
export const access: TranslationOf<typeof english, "ro"> = {
  "chat_access.others": {
    zero: "încă {count} persoane",
    one: "încă {count} persoană",
    few: "încă {count} persoane",
    other: "încă {count} de persoane",
  },
  "chat_access.set_connections": "Alege ce poate folosi Vesk",
  "contacts.title": "Contacte",
  "location.title": "Localizare",
  "photos.title": "Poze",
  "screen_time.title": "Timp de utilizare",
  "thread_settings.access.chat_only": "Doar conversația",
  "thread_settings.access.connected": "Complet",
  "thread_settings.access.connections.add_account": "Adaugă alt cont",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk folosește localizarea ta și, din ce ține minte despre tine, doar ce poate fi spus și altora.",
  "thread_settings.access.connections.connect_more": "Conectează mai multe",
  "thread_settings.access.connections.count": "{enabled} din {total} active",
  "thread_settings.access.connections.customized_explanation": "Vesk folosește ce ai permis aici.",
  "thread_settings.access.connections.description":
    "Alege ce folosește Vesk despre tine în această conversație.",
  "thread_settings.access.connections.full_explanation":
    "Vesk folosește tot ce ține minte despre tine, localizarea și conturile tale conectate.",
  "thread_settings.access.connections.group_question": "Ce poate folosi Vesk despre tine în {name}?",
  "thread_settings.access.connections.health_title": "Sănătate",
  "thread_settings.access.connections.memory_description": "Ce ține minte Vesk despre tine.",
  "thread_settings.access.connections.memory_title": "Memorie",
  "thread_settings.access.connections.people_question":
    "Ce poate folosi Vesk despre tine în conversația cu {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk folosește doar ce se spune în această conversație.",
  "thread_settings.access.connections.title": "Ce poate folosi Vesk despre tine aici?",
  "thread_settings.access.connections.wallet_boundary":
    "Parolele și numerele de card nu apar niciodată în conversație.",
  "thread_settings.access.connections.wallet_description":
    "Alege ce poate folosi Vesk în această conversație.",
  "thread_settings.access.connections.wallet_none": "Nimic",
  "thread_settings.access.custom": "Personalizat",
  "thread_settings.access.customized": "Personalizat",
  "thread_settings.access.memory_chooser.existing_access": "Ca înainte",
  "thread_settings.access.memory_chooser.off_description": "Vesk nu folosește nimic din ce ține minte.",
  "thread_settings.access.memory_chooser.off_title": "Dezactivată",
  "thread_settings.access.memory_chooser.private_description": "Totul, și lucrurile private.",
  "thread_settings.access.memory_chooser.private_short_title": "Tot",
  "thread_settings.access.memory_chooser.private_title": "Tot contextul personal",
  "thread_settings.access.memory_chooser.public_description": "Ce poate ști oricine.",
  "thread_settings.access.memory_chooser.public_short_title": "Publică",
  "thread_settings.access.memory_chooser.public_title": "Detalii publice",
  "thread_settings.access.memory_chooser.warning_description": "Toți cei de aici pot citi răspunsurile Vesk.",
  "thread_settings.access.personalized": "Echilibrat",
  "thread_settings.access.title": "Ce poate folosi Vesk",
};
