/*
 * Words the outcome of sharing contacts or location, whether granted, blocked by the system or
 * failed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Blocked texts send the user to „Системни настройки“, the macOS settings app, so that name should
 * match the one macOS shows in Bulgarian.
 */
export const cardsLocation: TranslationOf<typeof english, "bg"> = {
  "chat.tool.contacts.blocked": "Разрешете на Vesk да ползва контактите ви в „Системни настройки“.",
  "chat.tool.contacts.shared": "Контактите са споделени",
  "chat.tool.location.blocked": "Разрешете на Vesk да ползва местоположението ви в „Системни настройки“.",
  "chat.tool.location.shared": "Местоположението е споделено",
  "contacts.error.title": "Контактите ви не можаха да се споделят. Опитайте отново.",
  "location.error.unavailable": "В момента този Mac не знае къде се намира. Опитайте отново.",
};
