/*
 * Supplies the `es` text for product cards and offers, including prices, purchase requests and
 * billing intervals. Counted phrases are objects of plural forms, while the rest are plain
 * strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The `every_count` entries omit the number in their `one` form, since Spanish says "cada mes" and
 * not "cada 1 mes"; a count of 3 gives "cada 3 meses". `offers.count` does keep it, giving "1
 * opción", but its zero form reads "Ninguna opción". The buy and compare requests are in the
 * person's voice.
 */
export const cardsItems: TranslationOf<typeof english, "es"> = {
  "chat.price.unconfirmed": "Precio sin confirmar",
  "chat.tool.items.buy": "Comprar",
  "chat.tool.items.buy_request": "Cómprame «{title}», por favor: {url}",
  "chat.tool.items.checked": "Comprobado el {date}",
  "chat.tool.items.compare": "Comparar",
  "chat.tool.items.compare_request": "¿Qué tal es «{title}» comparado con otros? {url}",
  "chat.tool.items.open_product": "Abrir la página del producto",
  "chat.tool.offers.choice": "Me quedo con «{offer}» de {title}.",
  "chat.tool.offers.choose": "Elegir",
  "chat.tool.offers.choose_named": "Elegir {offer}",
  "chat.tool.offers.count": {
    zero: "Ninguna opción",
    one: "{count} opción",
    many: "{count} opciones",
    other: "{count} opciones",
  },
  "chat.tool.offers.every.day": "cada día",
  "chat.tool.offers.every.month": "cada mes",
  "chat.tool.offers.every.week": "cada semana",
  "chat.tool.offers.every.year": "cada año",
  "chat.tool.offers.every_count.day": {
    zero: "cada {count} días",
    one: "cada día",
    many: "cada {count} días",
    other: "cada {count} días",
  },
  "chat.tool.offers.every_count.month": {
    zero: "cada {count} meses",
    one: "cada mes",
    many: "cada {count} meses",
    other: "cada {count} meses",
  },
  "chat.tool.offers.every_count.week": {
    zero: "cada {count} semanas",
    one: "cada semana",
    many: "cada {count} semanas",
    other: "cada {count} semanas",
  },
  "chat.tool.offers.every_count.year": {
    zero: "cada {count} años",
    one: "cada año",
    many: "cada {count} años",
    other: "cada {count} años",
  },
  "chat.tool.offers.showcase_title": "Todas las opciones",
  "chat.tool.offers.view_all": "Ver todas",
};
