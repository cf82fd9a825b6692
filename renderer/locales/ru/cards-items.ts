import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "ru"> = {
  "chat.price.unconfirmed": "Цена не подтверждена",
  "chat.tool.items.buy": "Купить",
  "chat.tool.items.buy_request": "Купи мне, пожалуйста, «{title}»: {url}",
  "chat.tool.items.checked": "Проверено: {date}",
  "chat.tool.items.compare": "Сравнить",
  "chat.tool.items.compare_request": "Сравни, пожалуйста, «{title}» с другими вариантами: {url}",
  "chat.tool.items.open_product": "Открыть страницу товара",
  "chat.tool.offers.choice": "Беру «{offer}» ({title}).",
  "chat.tool.offers.choose": "Выбрать",
  "chat.tool.offers.choose_named": "Выбрать: {offer}",
  "chat.tool.offers.count": {
    zero: "Нет вариантов",
    one: "{count} вариант",
    few: "{count} варианта",
    many: "{count} вариантов",
    other: "{count} варианта",
  },
  "chat.tool.offers.every_count.day": {
    zero: "раз в {count} дн.",
    one: "каждый {count} день",
    few: "каждые {count} дня",
    many: "каждые {count} дней",
    other: "каждые {count} дня",
  },
  "chat.tool.offers.every_count.month": {
    zero: "раз в {count} мес.",
    one: "каждый {count} месяц",
    few: "каждые {count} месяца",
    many: "каждые {count} месяцев",
    other: "каждые {count} месяца",
  },
  "chat.tool.offers.every_count.week": {
    zero: "раз в {count} нед.",
    one: "каждую {count} неделю",
    few: "каждые {count} недели",
    many: "каждые {count} недель",
    other: "каждые {count} недели",
  },
  "chat.tool.offers.every_count.year": {
    zero: "раз в {count} г.",
    one: "каждый {count} год",
    few: "каждые {count} года",
    many: "каждые {count} лет",
    other: "каждые {count} года",
  },
  "chat.tool.offers.showcase_title": "Все варианты",
  "chat.tool.offers.view_all": "Показать все",
};
