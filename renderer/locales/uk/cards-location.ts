/*
 * Supplies the Ukrainian text for sharing contacts and location from a chat on a Mac.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Blocked texts send the user to the macOS system settings, since retrying cannot help while
 * permission is denied; the error texts suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "uk"> = {
  "chat.tool.contacts.blocked": "Дозволь Vesk використовувати твої контакти в Системних параметрах.",
  "chat.tool.contacts.shared": "Надано доступ до контактів",
  "chat.tool.location.blocked": "Дозволь Vesk використовувати твою геопозицію в Системних параметрах.",
  "chat.tool.location.shared": "Надано доступ до геопозиції",
  "contacts.error.title": "Не вдалося поділитися контактами. Спробуй ще раз.",
  "location.error.unavailable": "Цей Mac зараз не знає, де він. Спробуй ще раз.",
};
