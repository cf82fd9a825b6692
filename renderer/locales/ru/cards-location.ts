import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

export const cardsLocation: TranslationOf<typeof english, "ru"> = {
  "chat.tool.contacts.blocked": "Разреши Vesk доступ к контактам в Системных настройках.",
  "chat.tool.contacts.shared": "Доступ к контактам открыт",
  "chat.tool.location.blocked": "Разреши Vesk доступ к геопозиции в Системных настройках.",
  "chat.tool.location.shared": "Доступ к геопозиции открыт",
  "contacts.error.title": "Не удалось поделиться контактами. Попробуй ещё раз.",
  "location.error.unavailable": "Этот Mac сейчас не знает, где он находится. Попробуй ещё раз.",
};
