/*
 * Holds the Polish texts for choosing what the assistant may use in a chat: access levels,
 * connected sources, wallet items and how much of its memory applies. It is static data with no
 * logic, and pl.ts spreads it into the merged catalogue. The English counterpart is imported as a
 * type only, so this module ties its shape to the English texts without loading them at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Polish plural rules pick `one` for 1, `few` for 2-4 and 22-24, `many` for 0, 5-21 and 25, and
 * `other` for fractions. So 3 reads "3 inne osoby" and 12 reads "12 innych osób". They never yield
 * `zero`, so that form appears only if the lookup tests for 0 itself; its number after a colon
 * needs no noun agreement. The memory choices are feminine to agree with "Pamięć" (Wyłączona,
 * Cała, Publiczna), while the access levels are masculine (Pełny, Własny), so the two sets cannot
 * share wording.
 */
export const access: TranslationOf<typeof english, "pl"> = {
  "chat_access.others": {
    zero: "inne osoby: {count}",
    one: "{count} inna osoba",
    few: "{count} inne osoby",
    many: "{count} innych osób",
    other: "{count} innej osoby",
  },
  "chat_access.set_connections": "Wybierz, z czego Vesk może korzystać",
  "contacts.title": "Kontakty",
  "location.title": "Lokalizacja",
  "photos.title": "Zdjęcia",
  "screen_time.title": "Czas przed ekranem",
  "thread_settings.access.chat_only": "Tylko czat",
  "thread_settings.access.connected": "Pełny",
  "thread_settings.access.connections.add_account": "Dodaj kolejne konto",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk korzysta z Twojej lokalizacji i z tych zapamiętanych informacji o Tobie, które można ujawnić.",
  "thread_settings.access.connections.connect_more": "Połącz więcej",
  "thread_settings.access.connections.count": "Włączone: {enabled} z {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk korzysta z tego, na co tu pozwalasz.",
  "thread_settings.access.connections.description":
    "Wybierz, z jakich informacji o Tobie Vesk korzysta w tym czacie.",
  "thread_settings.access.connections.full_explanation":
    "Vesk korzysta ze wszystkiego, co o Tobie pamięta, z Twojej lokalizacji i z Twoich integracji.",
  "thread_settings.access.connections.group_question":
    "Z jakich informacji o Tobie Vesk może korzystać w czacie {name}?",
  "thread_settings.access.connections.health_title": "Zdrowie",
  "thread_settings.access.connections.memory_description": "To, co Vesk o Tobie pamięta.",
  "thread_settings.access.connections.memory_title": "Pamięć",
  "thread_settings.access.connections.people_question":
    "Z jakich informacji o Tobie Vesk może korzystać w tym gronie: {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk korzysta tylko z tego, co pada w tym czacie.",
  "thread_settings.access.connections.title": "Z jakich informacji o Tobie Vesk może tu korzystać?",
  "thread_settings.access.connections.wallet_boundary":
    "Hasła i numery kart nigdy nie pojawiają się w czacie.",
  "thread_settings.access.connections.wallet_description":
    "Wybierz, z czego Vesk może korzystać w tym czacie.",
  "thread_settings.access.connections.wallet_none": "Nic",
  "thread_settings.access.custom": "Własny",
  "thread_settings.access.customized": "Własny",
  "thread_settings.access.memory_chooser.existing_access": "Jak dotąd",
  "thread_settings.access.memory_chooser.off_description": "Vesk nie korzysta z niczego, co pamięta.",
  "thread_settings.access.memory_chooser.off_title": "Wyłączona",
  "thread_settings.access.memory_chooser.private_description": "Wszystko, także sprawy prywatne.",
  "thread_settings.access.memory_chooser.private_short_title": "Cała",
  "thread_settings.access.memory_chooser.private_title": "Pełny kontekst osobisty",
  "thread_settings.access.memory_chooser.public_description": "To, co może wiedzieć każdy.",
  "thread_settings.access.memory_chooser.public_short_title": "Publiczna",
  "thread_settings.access.memory_chooser.public_title": "Informacje publiczne",
  "thread_settings.access.memory_chooser.warning_description": "Każdy tutaj może przeczytać odpowiedzi Vesk.",
  "thread_settings.access.personalized": "Zrównoważony",
  "thread_settings.access.title": "Z czego Vesk może korzystać",
};
