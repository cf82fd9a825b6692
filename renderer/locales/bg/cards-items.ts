/*
 * Supplies the Bulgarian text for product and offer cards, including purchase and comparison
 * requests, option counts and repeating billing periods.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Masculine nouns for things take a special counting form after a number, hence "2 варианта"
 * beside the ordinary plural "Всички варианти". A period of one uses the plain every entries or
 * "веднъж на 1 месец"; a count of 3 gives "на всеки 3 месеца". Feminine nouns such as "седмица"
 * keep their usual plural, "3 седмици". The buy and compare requests are messages in the user's
 * voice and carry the link after the title.
 */
export const cardsItems: TranslationOf<typeof english, "bg"> = {
  "chat.price.unconfirmed": "Цената не е потвърдена",
  "chat.tool.items.buy": "Купуване",
  "chat.tool.items.buy_request": "Моля, купи ми „{title}“: {url}",
  "chat.tool.items.checked": "Проверено: {date}",
  "chat.tool.items.compare": "Сравняване",
  "chat.tool.items.compare_request": "Как изглежда „{title}“ в сравнение с други? {url}",
  "chat.tool.items.open_product": "Отваряне на страницата на продукта",
  "chat.tool.offers.choice": "Избирам „{offer}“ от {title}.",
  "chat.tool.offers.choose": "Избиране",
  "chat.tool.offers.choose_named": "Избиране на {offer}",
  "chat.tool.offers.count": { zero: "Няма варианти", one: "{count} вариант", other: "{count} варианта" },
  "chat.tool.offers.every.day": "всеки ден",
  "chat.tool.offers.every.month": "всеки месец",
  "chat.tool.offers.every.week": "всяка седмица",
  "chat.tool.offers.every.year": "всяка година",
  "chat.tool.offers.every_count.day": {
    zero: "на всеки {count} дни",
    one: "веднъж на {count} ден",
    other: "на всеки {count} дни",
  },
  "chat.tool.offers.every_count.month": {
    zero: "на всеки {count} месеца",
    one: "веднъж на {count} месец",
    other: "на всеки {count} месеца",
  },
  "chat.tool.offers.every_count.week": {
    zero: "на всеки {count} седмици",
    one: "веднъж на {count} седмица",
    other: "на всеки {count} седмици",
  },
  "chat.tool.offers.every_count.year": {
    zero: "на всеки {count} години",
    one: "веднъж на {count} година",
    other: "на всеки {count} години",
  },
  "chat.tool.offers.showcase_title": "Всички варианти",
  "chat.tool.offers.view_all": "Преглед на всички",
};
