/*
 * Puts product and offer cards into Hindi: buying, comparing, choosing an offer and how often it
 * recurs. The buy, compare and choice requests are worded as the user's own messages and carry the
 * title.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * The every_count entries drop the number at one: 1 day reads "हर दिन", while 3 reads "हर 3 दिन
 * में". CLDR's Hindi rules put 0 in the one category, so a separate zero form is what keeps the
 * number there. offers.count says instead that there are none at zero, and विकल्प has the same
 * form for one and many.
 */
export const cardsItems: TranslationOf<typeof english, "hi"> = {
  "chat.price.unconfirmed": "कीमत की पुष्टि नहीं हुई",
  "chat.tool.items.buy": "इसे खरीदें",
  "chat.tool.items.buy_request": "मेरे लिए “{title}” खरीद दें: {url}",
  "chat.tool.items.checked": "जाँच की तारीख: {date}",
  "chat.tool.items.compare": "तुलना करें",
  "chat.tool.items.compare_request": "“{title}” दूसरों के मुकाबले कैसा है? {url}",
  "chat.tool.items.open_product": "प्रोडक्ट का पेज खोलें",
  "chat.tool.offers.choice": "मुझे {title} का “{offer}” चाहिए।",
  "chat.tool.offers.choose": "इसे चुनें",
  "chat.tool.offers.choose_named": "{offer} चुनें",
  "chat.tool.offers.count": { zero: "कोई विकल्प नहीं", one: "{count} विकल्प", other: "{count} विकल्प" },
  "chat.tool.offers.every.day": "हर दिन",
  "chat.tool.offers.every.month": "हर महीने",
  "chat.tool.offers.every.week": "हर हफ़्ते",
  "chat.tool.offers.every.year": "हर साल",
  "chat.tool.offers.every_count.day": { zero: "हर {count} दिन में", one: "हर दिन", other: "हर {count} दिन में" },
  "chat.tool.offers.every_count.month": {
    zero: "हर {count} महीने में",
    one: "हर महीने",
    other: "हर {count} महीने में",
  },
  "chat.tool.offers.every_count.week": { zero: "हर {count} हफ़्ते में", one: "हर हफ़्ते", other: "हर {count} हफ़्ते में" },
  "chat.tool.offers.every_count.year": { zero: "हर {count} साल में", one: "हर साल", other: "हर {count} साल में" },
  "chat.tool.offers.showcase_title": "सभी विकल्प",
  "chat.tool.offers.view_all": "सभी देखें",
};
