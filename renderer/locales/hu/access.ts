/*
 * Holds the Hungarian text for choosing what the assistant may use in a chat: overall access
 * levels, individual connections and how much memory is open. Each level has a short label and a
 * separate explanation, and the two have to describe the same scope. The title of the wallet entry
 * sits in the cards-access table, although its description and boundary text are here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Key names and labels do not line up one to one: connected reads as full access, personalized as
 * balanced, and custom and customized share one word. The word private also changes sides. In
 * private_explanation it is the narrowest level, using only what is said in this chat, while in
 * memory_chooser it is the widest, covering private matters too. With {enabled} 3 and {total} 5
 * the count reads "3/5 bekapcsolva". The forms of chat_access.others are identical because
 * Hungarian keeps the noun singular after a number, so 1 and 4 both take "ember".
 */
export const access: TranslationOf<typeof english, "hu"> = {
  "chat_access.others": { zero: "még {count} ember", one: "még {count} ember", other: "még {count} ember" },
  "chat_access.set_connections": "Válaszd ki, mit használhat a Vesk",
  "contacts.title": "Kontaktok",
  "location.title": "Tartózkodási hely",
  "photos.title": "Fotók",
  "screen_time.title": "Képernyőidő",
  "thread_settings.access.chat_only": "Csak a csevegés",
  "thread_settings.access.connected": "Teljes",
  "thread_settings.access.connections.add_account": "Másik fiók hozzáadása",
  "thread_settings.access.connections.balanced_explanation":
    "A Vesk a tartózkodási helyedet használja, és azt, ami nyugodtan megosztható abból, amit rólad megjegyzett.",
  "thread_settings.access.connections.connect_more": "Továbbiak csatlakoztatása",
  "thread_settings.access.connections.count": "{enabled}/{total} bekapcsolva",
  "thread_settings.access.connections.customized_explanation":
    "A Vesk azt használja, amit itt engedélyeztél.",
  "thread_settings.access.connections.description":
    "Válaszd ki, mit használhat rólad a Vesk ebben a csevegésben.",
  "thread_settings.access.connections.full_explanation":
    "A Vesk mindent használ, amit megjegyzett rólad, a tartózkodási helyedet és a kapcsolataidat is.",
  "thread_settings.access.connections.group_question": "Mit használhat rólad a Vesk itt: {name}?",
  "thread_settings.access.connections.health_title": "Egészség",
  "thread_settings.access.connections.memory_description": "Amit a Vesk megjegyzett rólad.",
  "thread_settings.access.connections.memory_title": "Memória",
  "thread_settings.access.connections.people_question":
    "Mit használhat rólad a Vesk, amikor velük csevegsz: {names}?",
  "thread_settings.access.connections.private_explanation":
    "A Vesk csak azt használja, ami ebben a csevegésben elhangzik.",
  "thread_settings.access.connections.title": "Mit használhat itt rólad a Vesk?",
  "thread_settings.access.connections.wallet_boundary":
    "A jelszavak és a kártyaszámok sosem jelennek meg a csevegésben.",
  "thread_settings.access.connections.wallet_description":
    "Válaszd ki, mit használhat a Vesk ebben a csevegésben.",
  "thread_settings.access.connections.wallet_none": "Semmi",
  "thread_settings.access.custom": "Egyéni",
  "thread_settings.access.customized": "Egyéni",
  "thread_settings.access.memory_chooser.existing_access": "Mint eddig",
  "thread_settings.access.memory_chooser.off_description":
    "A Vesk semmit sem használ abból, amit megjegyzett.",
  "thread_settings.access.memory_chooser.off_title": "Kikapcsolva",
  "thread_settings.access.memory_chooser.private_description": "Mindent, a magánjellegű dolgokat is.",
  "thread_settings.access.memory_chooser.private_short_title": "Minden",
  "thread_settings.access.memory_chooser.private_title": "Teljes személyes háttér",
  "thread_settings.access.memory_chooser.public_description": "Amit bárki nyugodtan tudhat.",
  "thread_settings.access.memory_chooser.public_short_title": "Nyilvános",
  "thread_settings.access.memory_chooser.public_title": "Nyilvános adatok",
  "thread_settings.access.memory_chooser.warning_description": "Itt mindenki olvashatja a Vesk válaszait.",
  "thread_settings.access.personalized": "Kiegyensúlyozott",
  "thread_settings.access.title": "Mit használhat a Vesk",
};
