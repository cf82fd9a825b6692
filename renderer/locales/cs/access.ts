/*
 * Gives the Czech texts for deciding what Vesk may know and use in a chat: the access level, the
 * connected accounts, the vault and how much of its memory it draws on. `TranslationOf` takes the
 * key list from the English set, so a key missing here or unknown there fails to compile. It also
 * turns each counted English text into the full set of Czech plural forms. Placeholder names lie
 * outside that check, as a value is typed just as a string.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Czech needs all five forms in `chat_access.others`: 0 takes `zero`, 1 `one`, 2 to 4 `few`, a
 * decimal such as 1.5 `many`, and 5 or more whole items `other`. So 3 gives "3 další" and 5 gives
 * "5 dalších". `connections.count` is a plain text although it shows two numbers, because its
 * wording doesn't change with them: 2 and 5 give "Zapnuto 2 z 5". The group question takes one
 * chat `{name}`, the people question a list in `{names}`.
 */
export const access: TranslationOf<typeof english, "cs"> = {
  "chat_access.others": {
    zero: "{count} dalších",
    one: "{count} další",
    few: "{count} další",
    many: "{count} dalšího",
    other: "{count} dalších",
  },
  "chat_access.set_connections": "Vyberte, co může Vesk používat",
  "contacts.title": "Kontakty",
  "location.title": "Poloha",
  "photos.title": "Fotky",
  "screen_time.title": "Čas u obrazovky",
  "thread_settings.access.chat_only": "Jen chat",
  "thread_settings.access.connected": "Plný",
  "thread_settings.access.connections.add_account": "Přidat další účet",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk používá vaši polohu a z toho, co si o vás pamatuje, jen to, co se může sdílet.",
  "thread_settings.access.connections.connect_more": "Připojit další",
  "thread_settings.access.connections.count": "Zapnuto {enabled} z {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk používá, co má tady povolené.",
  "thread_settings.access.connections.description":
    "Vyberte, jaké informace o vás Vesk v tomto chatu používá.",
  "thread_settings.access.connections.full_explanation":
    "Vesk používá vše, co si o vás pamatuje, vaši polohu a připojené služby.",
  "thread_settings.access.connections.group_question":
    "Jaké informace o vás může Vesk používat v chatu {name}?",
  "thread_settings.access.connections.health_title": "Zdraví",
  "thread_settings.access.connections.memory_description": "Co si o vás Vesk pamatuje.",
  "thread_settings.access.connections.memory_title": "Paměť",
  "thread_settings.access.connections.people_question":
    "Jaké informace o vás může Vesk používat v chatu s těmito lidmi: {names}?",
  "thread_settings.access.connections.private_explanation": "Vesk používá jen to, co zazní v tomto chatu.",
  "thread_settings.access.connections.title": "Jaké informace o vás tady může Vesk používat?",
  "thread_settings.access.connections.wallet_boundary": "Hesla a čísla karet se v chatu nikdy neukážou.",
  "thread_settings.access.connections.wallet_description": "Vyberte, co může Vesk v tomto chatu používat.",
  "thread_settings.access.connections.wallet_none": "Nic",
  "thread_settings.access.custom": "Vlastní",
  "thread_settings.access.customized": "Vlastní",
  "thread_settings.access.memory_chooser.existing_access": "Jako dosud",
  "thread_settings.access.memory_chooser.off_description": "Vesk nepoužívá nic z toho, co si pamatuje.",
  "thread_settings.access.memory_chooser.off_title": "Vypnuto",
  "thread_settings.access.memory_chooser.private_description": "Všechno, i soukromé věci.",
  "thread_settings.access.memory_chooser.private_short_title": "Vše",
  "thread_settings.access.memory_chooser.private_title": "Plný osobní kontext",
  "thread_settings.access.memory_chooser.public_description": "Co o vás může vědět kdokoli.",
  "thread_settings.access.memory_chooser.public_short_title": "Veřejné",
  "thread_settings.access.memory_chooser.public_title": "Veřejné údaje",
  "thread_settings.access.memory_chooser.warning_description": "Odpovědi Vesku si tu může přečíst každý.",
  "thread_settings.access.personalized": "Vyvážený",
  "thread_settings.access.title": "Co může Vesk používat",
};
