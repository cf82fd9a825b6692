/*
 * Provides the contents of the cards that show pictures, products and offers. Small helpers make
 * times, amounts and offers, and `offerCard` sets up what the offer cards share, to which each
 * adds its offers and, except for the backpack, its facts. The finished cards are constants that
 * several specimens reuse, so a card has the same id wherever it appears within one scene.
 */
import type { SpecimenFamily } from "./specimen";

/** Pictures, products and offers. */
export const items: SpecimenFamily = ({ now, newId, picture }) => {
  const source = "https://pictures.example/archive";
  const shop = "https://shop.example/chairs/oak";
  // Takes fractions of a day and negative numbers too: `at(-0.1)` is 8,640,000 milliseconds before
  // `now`, or 2 hours 24 minutes ago.
  const at = (days: number) => new Date(now + days * 86_400_000).toISOString();
  // Joins the UTC date of that day with a clock time at a fixed offset. With `now` on 1 May,
  // `inLisbon(3, "18:30")` is 4 May, 18:30 at +01:00.
  const inLisbon = (days: number, clock: string) => `${at(days).slice(0, 10)}T${clock}:00+01:00`;
  // The last address can't load, because names under `.invalid` are reserved and never resolve. It
  // stands at the end, so the specimen that takes just the first picture doesn't include it.
  const images = [
    { id: newId(), url: picture("landscape"), source, label: "Hills in the evening" },
    { id: newId(), url: picture("facade"), source, label: "A house in the old town" },
    { id: newId(), url: picture("pool"), source, label: "The pool" },
    { id: newId(), url: "https://nowhere.invalid/lost.jpg", source, label: "A lost picture" },
  ];
  // The price is finished text here, unlike the offers below, which carry an amount and a
  // currency.
  const chair = {
    id: newId(),
    title: "Oak chair with an orange seat",
    images: [picture("chair"), picture("bedroom"), picture("landscape")],
    price: "€129",
    seller: "Nordlicht",
    variant: "Orange, set of two",
    description: "Solid oak, oiled by hand. The seat can be changed.",
    delivery: "Arrives within a week.",
    reason: "It’s the only one that fits under your table.",
    url: shop,
    checked_at: at(-0.1),
    action: "buy",
  };
  // Amounts are in cents, so 24,900 is €249.00. `every` is set for a price that recurs: 16,000
  // with the unit `month` is €160 a month. For a single payment it is `undefined`.
  const eur = (amount_minor: number, every?: object) => ({ amount_minor, currency: "EUR", every });
  const offer = (name: string, price?: object) => ({ id: newId(), name, price });
  // Takes its type for `subject` from `picture` itself, so a subject that `picture` doesn't accept
  // fails to compile.
  const offerCard = (title: string, subject: Parameters<typeof picture>[0], fields: object) => ({
    id: newId(),
    title,
    seller: "Nordlicht",
    images: [picture(subject)],
    url: shop,
    observed_at: at(-0.2),
    ...fields,
  });
  const headphones = offerCard("Headphones that shut out the train", "headphones", {
    offers: [
      offer("Black", eur(24_900)),
      offer("Violet", eur(22_900)),
      offer("Repaired, as new", eur(16_950)),
    ],
    facts: [
      { type: "text", text: "They fold, and play for thirty hours." },
      { type: "rating", score: 4.6, scale: 5, source: "Hörtest", count: 1204 },
      { type: "facts", items: [{ label: "Weight", value: "250 g" }] },
      { type: "reviews", items: [{ text: "Quiet at last." }] },
    ],
  });
  // The underscore is needed because `class` is a reserved word.
  const class_ = offerCard("Pottery for beginners", "dish", {
    subtitle: "Atelier Lume",
    offers: [offer("Once", eur(4500)), offer("Every week", eur(16_000, { unit: "month" }))],
    facts: [
      {
        type: "schedule",
        starts_at: inLisbon(3, "18:30"),
        ends_at: inLisbon(3, "21:00"),
        venue: "Rua Nova 3",
      },
      { type: "tags", items: ["Small group", "Clay included"] },
      { type: "policy", text: "Free to cancel until the day before." },
    ],
  });
  // The days fit together: the train out and the check-in are on day 9, the visit on day 10, the
  // check-out and the train back on day 11. Whoever moves one has to move the others. Its offer
  // has no price, so `price` is `undefined` there.
  const weekend = offerCard("A weekend by the sea", "bedroom", {
    offers: [offer("Room with breakfast")],
    facts: [
      {
        type: "stay",
        check_in: at(9).slice(0, 10),
        check_out: at(11).slice(0, 10),
        adults: 2,
        children: 1,
        rooms: 1,
      },
      {
        type: "itinerary",
        outbound: [
          {
            origin: "Lisbon",
            destination: "Lagos",
            carrier: "Regional train",
            departs_at: inLisbon(9, "08:02"),
          },
        ],
        inbound: [
          {
            origin: "Lagos",
            destination: "Lisbon",
            carrier: "Regional train",
            departs_at: inLisbon(11, "17:45"),
          },
        ],
      },
      { type: "location", address: "Praia da Luz 1, Lagos" },
      { type: "visit", at: at(10), party_size: 3 },
    ],
  });
  const backpack = offerCard("Backpack for a week", "backpack", { offers: [offer("Green", eur(8900))] });

  // The third product is a copy of the chair with an id, title and picture of its own and no
  // variant. What isn't replaced, such as the price, the seller and the description, is still the
  // chair's. The new id matters, as the two stand in one list.
  return {
    "one picture": { tool: "show_images", content: { images: images.slice(0, 1) } },
    pictures: { tool: "show_images", content: { images } },
    products: {
      tool: "show_items",
      content: {
        items: [
          chair,
          { id: newId(), title: "Headphones", images: [], url: shop, price: null, action: "compare" },
          {
            ...chair,
            id: newId(),
            title: "Backpack for a week",
            images: [picture("backpack")],
            variant: null,
          },
        ],
      },
    },
    offers: { tool: "show_offers", content: { offer_cards: [headphones, class_] } },
    "one offer": { tool: "show_offers", content: { offer_cards: [backpack] } },
    "many offers": { tool: "show_offers", content: { offer_cards: [headphones, class_, weekend, backpack] } },
  };
};
