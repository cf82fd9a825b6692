import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

export const cardsItems: TranslationOf<typeof english, "pt-BR"> = {
  "chat.price.unconfirmed": "Preço não confirmado",
  "chat.tool.items.buy": "Comprar este",
  "chat.tool.items.buy_request": "Compre “{title}” para mim, por favor: {url}",
  "chat.tool.items.checked": "Verificado em {date}",
  "chat.tool.items.compare": "Comparar",
  "chat.tool.items.compare_request": "Como “{title}” se compara a outros? {url}",
  "chat.tool.items.open_product": "Abrir a página do produto",
  "chat.tool.offers.choice": "Quero “{offer}” de {title}.",
  "chat.tool.offers.choose": "Escolher esta",
  "chat.tool.offers.choose_named": "Escolher {offer}",
  "chat.tool.offers.count": {
    zero: "Nenhuma opção",
    one: "{count} opção",
    many: "{count} opções",
    other: "{count} opções",
  },
  "chat.tool.offers.every.day": "todo dia",
  "chat.tool.offers.every.month": "todo mês",
  "chat.tool.offers.every.week": "toda semana",
  "chat.tool.offers.every.year": "todo ano",
  "chat.tool.offers.every_count.day": {
    zero: "a cada {count} dias",
    one: "todo dia",
    many: "a cada {count} dias",
    other: "a cada {count} dias",
  },
  "chat.tool.offers.every_count.month": {
    zero: "a cada {count} meses",
    one: "todo mês",
    many: "a cada {count} meses",
    other: "a cada {count} meses",
  },
  "chat.tool.offers.every_count.week": {
    zero: "a cada {count} semanas",
    one: "toda semana",
    many: "a cada {count} semanas",
    other: "a cada {count} semanas",
  },
  "chat.tool.offers.every_count.year": {
    zero: "a cada {count} anos",
    one: "todo ano",
    many: "a cada {count} anos",
    other: "a cada {count} anos",
  },
  "chat.tool.offers.showcase_title": "Todas as opções",
  "chat.tool.offers.view_all": "Ver tudo",
};
