/*
 * European Portuguese text for product and offer cards: prices, comparing, buying, choosing an
 * option and describing how often a charge or delivery repeats. Fixed intervals and counted
 * intervals have separate keys whose wording agrees at a count of one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "pt-PT"> = {
  "chat.price.unconfirmed": "Preço não confirmado",
  "chat.tool.items.buy": "Comprar isto",
  "chat.tool.items.buy_request": "Compra «{title}» por mim, por favor: {url}",
  "chat.tool.items.checked": "Verificado a {date}",
  "chat.tool.items.compare": "Comparar",
  "chat.tool.items.compare_request": "Como se compara «{title}» com outros? {url}",
  "chat.tool.items.open_product": "Abrir a página do produto",
  "chat.tool.offers.choice": "Fico com «{offer}» de {title}.",
  "chat.tool.offers.choose": "Escolher isto",
  "chat.tool.offers.choose_named": "Escolher {offer}",
  "chat.tool.offers.count": {
    zero: "Nenhuma opção",
    one: "{count} opção",
    many: "{count} opções",
    other: "{count} opções",
  },
  "chat.tool.offers.every.day": "todos os dias",
  "chat.tool.offers.every.month": "todos os meses",
  "chat.tool.offers.every.week": "todas as semanas",
  "chat.tool.offers.every.year": "todos os anos",
  "chat.tool.offers.every_count.day": {
    zero: "a cada {count} dias",
    one: "todos os dias",
    many: "a cada {count} dias",
    other: "a cada {count} dias",
  },
  "chat.tool.offers.every_count.month": {
    zero: "a cada {count} meses",
    one: "todos os meses",
    many: "a cada {count} meses",
    other: "a cada {count} meses",
  },
  "chat.tool.offers.every_count.week": {
    zero: "a cada {count} semanas",
    one: "todas as semanas",
    many: "a cada {count} semanas",
    other: "a cada {count} semanas",
  },
  "chat.tool.offers.every_count.year": {
    zero: "a cada {count} anos",
    one: "todos os anos",
    many: "a cada {count} anos",
    other: "a cada {count} anos",
  },
  "chat.tool.offers.showcase_title": "Todas as opções",
  "chat.tool.offers.view_all": "Ver tudo",
};
