import type { Catalogue } from "@/renderer/locales/catalogue";

/** Pictures, products and offers. */
export const cardsItems = {
  "chat.price.unconfirmed": "Price not confirmed",
  "chat.tool.items.buy": "Buy this",
  "chat.tool.items.buy_request": "Please buy “{title}” for me: {url}",
  "chat.tool.items.checked": "Checked {date}",
  "chat.tool.items.compare": "Compare",
  "chat.tool.items.compare_request": "How does “{title}” compare with others? {url}",
  "chat.tool.items.open_product": "Open the product’s page",
  "chat.tool.offers.choice": "I’ll take “{offer}” of {title}.",
  "chat.tool.offers.choose": "Choose this",
  "chat.tool.offers.choose_named": "Choose {offer}",
  "chat.tool.offers.count": { zero: "No options", one: "{count} option", other: "{count} options" },
  "chat.tool.offers.every.day": "every day",
  "chat.tool.offers.every.month": "every month",
  "chat.tool.offers.every.week": "every week",
  "chat.tool.offers.every.year": "every year",
  "chat.tool.offers.every_count.day": {
    zero: "every {count} days",
    one: "every day",
    other: "every {count} days",
  },
  "chat.tool.offers.every_count.month": {
    zero: "every {count} months",
    one: "every month",
    other: "every {count} months",
  },
  "chat.tool.offers.every_count.week": {
    zero: "every {count} weeks",
    one: "every week",
    other: "every {count} weeks",
  },
  "chat.tool.offers.every_count.year": {
    zero: "every {count} years",
    one: "every year",
    other: "every {count} years",
  },
  "chat.tool.offers.showcase_title": "All options",
  "chat.tool.offers.view_all": "View all",
} as const satisfies Catalogue;
