/*
 * Phrases product and offer cards in Bengali, including billing intervals and the requests sent to
 * Vesk about an item.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * An interval of one unit has its own text under "every", such as "every month", while
 * "every_count" includes the number: 3 months gives "প্রতি 3 মাসে". Bengali nouns do not change
 * with number here, so the three interval forms are deliberately alike. "offers.count" does differ
 * at zero, where it says there are no options instead of showing 0.
 */
export const cardsItems: TranslationOf<typeof english, "bn"> = {
  "chat.price.unconfirmed": "দাম নিশ্চিত নয়",
  "chat.tool.items.buy": "এটি কিনুন",
  "chat.tool.items.buy_request": "আমার জন্য “{title}” কিনে দাও: {url}",
  "chat.tool.items.checked": "দেখা হয়েছে: {date}",
  "chat.tool.items.compare": "তুলনা করুন",
  "chat.tool.items.compare_request": "অন্যগুলোর তুলনায় “{title}” কেমন? {url}",
  "chat.tool.items.open_product": "পণ্যের পৃষ্ঠা খুলুন",
  "chat.tool.offers.choice": "{title}: আমি “{offer}” নেব।",
  "chat.tool.offers.choose": "এটি বেছে নিন",
  "chat.tool.offers.choose_named": "{offer} বেছে নিন",
  "chat.tool.offers.count": { zero: "কোনো বিকল্প নেই", one: "{count}টি বিকল্প", other: "{count}টি বিকল্প" },
  "chat.tool.offers.every.day": "প্রতিদিন",
  "chat.tool.offers.every.month": "প্রতি মাসে",
  "chat.tool.offers.every.week": "প্রতি সপ্তাহে",
  "chat.tool.offers.every.year": "প্রতি বছর",
  "chat.tool.offers.every_count.day": {
    zero: "প্রতি {count} দিনে",
    one: "প্রতি {count} দিনে",
    other: "প্রতি {count} দিনে",
  },
  "chat.tool.offers.every_count.month": {
    zero: "প্রতি {count} মাসে",
    one: "প্রতি {count} মাসে",
    other: "প্রতি {count} মাসে",
  },
  "chat.tool.offers.every_count.week": {
    zero: "প্রতি {count} সপ্তাহে",
    one: "প্রতি {count} সপ্তাহে",
    other: "প্রতি {count} সপ্তাহে",
  },
  "chat.tool.offers.every_count.year": {
    zero: "প্রতি {count} বছরে",
    one: "প্রতি {count} বছরে",
    other: "প্রতি {count} বছরে",
  },
  "chat.tool.offers.showcase_title": "সব বিকল্প",
  "chat.tool.offers.view_all": "সব দেখুন",
};
