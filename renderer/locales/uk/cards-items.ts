/*
 * Holds the Ukrainian text for product and offer cards: comparing, buying, choosing a variant and
 * describing how often something recurs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Whole phrases are stored per unit because each noun declines differently. With a count of 3 the
 * month entry gives "раз на 3 місяці", with 5 it gives "раз на 5 місяців", and a fraction takes
 * the genitive singular "місяця". The interval zero forms use abbreviations, which need no
 * agreement, while the offer count replaces the number with "Немає варіантів". Request texts carry
 * both {title} and {url}, so the item stays identifiable once the sentence stands alone.
 */
export const cardsItems: TranslationOf<typeof english, "uk"> = {
  "chat.price.unconfirmed": "Ціну не підтверджено",
  "chat.tool.items.buy": "Купити це",
  "chat.tool.items.buy_request": "Купи мені, будь ласка, «{title}»: {url}",
  "chat.tool.items.checked": "Перевірено {date}",
  "chat.tool.items.compare": "Порівняти",
  "chat.tool.items.compare_request": "Порівняй «{title}» з іншими варіантами: {url}",
  "chat.tool.items.open_product": "Відкрити сторінку товару",
  "chat.tool.offers.choice": "Беру варіант «{offer}»: {title}.",
  "chat.tool.offers.choose": "Вибрати це",
  "chat.tool.offers.choose_named": "Вибрати: {offer}",
  "chat.tool.offers.count": {
    zero: "Немає варіантів",
    one: "{count} варіант",
    few: "{count} варіанти",
    many: "{count} варіантів",
    other: "{count} варіанта",
  },
  "chat.tool.offers.every_count.day": {
    zero: "раз на {count} дн.",
    one: "раз на {count} день",
    few: "раз на {count} дні",
    many: "раз на {count} днів",
    other: "раз на {count} дня",
  },
  "chat.tool.offers.every_count.month": {
    zero: "раз на {count} міс.",
    one: "раз на {count} місяць",
    few: "раз на {count} місяці",
    many: "раз на {count} місяців",
    other: "раз на {count} місяця",
  },
  "chat.tool.offers.every_count.week": {
    zero: "раз на {count} тиж.",
    one: "раз на {count} тиждень",
    few: "раз на {count} тижні",
    many: "раз на {count} тижнів",
    other: "раз на {count} тижня",
  },
  "chat.tool.offers.every_count.year": {
    zero: "раз на {count} р.",
    one: "раз на {count} рік",
    few: "раз на {count} роки",
    many: "раз на {count} років",
    other: "раз на {count} року",
  },
  "chat.tool.offers.showcase_title": "Усі варіанти",
  "chat.tool.offers.view_all": "Переглянути всі",
};
