/*
 * Checks the texts made of offer cards: the range of their prices and the details of their facts.
 * The cards are built as the wire writes them and go through readOfferCards, so each case covers
 * the reading as well as the wording.
 */
import { expect, test } from "vitest";
import { readOfferCards } from "./offer-records";
import { offerDetails, offerPriceRange } from "./offer-texts";

/**
 * Fills in what a card can't do without. The given fields are spread last, so a test can replace
 * the link with a bad one.
 */
function cardsOf(...offerCards: object[]) {
  const complete = offerCards.map((card, index) => ({
    id: `card-${index}`,
    title: "Chair",
    url: "https://shop.example/chair",
    ...card,
  }));
  return readOfferCards({ result: { content: { offer_cards: complete } } } as never);
}

/**
 * One offer for each price; undefined makes an offer without one.
 */
const offers = (...prices: (object | undefined)[]) => ({
  offers: prices.map((price, index) => ({ id: `offer-${index}`, name: "One", price })),
});
/**
 * In cents: usd(900) is $9.
 */
const usd = (amount_minor: number, every?: object) => ({ amount_minor, currency: "USD", every });

// Where one-time prices exist, those that come again don't count towards the range, nor do those
// of a second currency. A single missing price empties the whole text, since the range would
// otherwise promise too much.
test.each([
  ["from the cheapest to the dearest", [usd(1200), usd(900), usd(1500)], "$9–$15"],
  ["one price", [usd(900), usd(900)], "$9"],
  ["a price that comes again", [usd(900), usd(1500, { unit: "month" })], "$9"],
  ["only that", [usd(1500, { unit: "month", count: 3 })], "$15 · every 3 months"],
  ["two currencies", [usd(900), { amount_minor: 800, currency: "EUR" }], "$9"],
  ["something free", [usd(0), usd(900)], "$0"],
  ["no price", [undefined, usd(900)], ""],
  ["a currency that there can't be", [{ amount_minor: 1, currency: "gold" }], ""],
])("%s", (_, prices, text) => {
  expect(cardsOf(offers(...prices)).map(offerPriceRange)).toEqual([text]);
});

// A time with an offset keeps the clock of the place, whatever zone the test runs in. UTC tells no
// place, so the zone is named after the time.
test.each([
  [
    "the clock there",
    { starts_at: "2026-06-11T20:00:00+05:00", ends_at: "2026-06-11T22:30:00+05:00" },
    /^Jun 11, 2026, 8:00 – 10:30 PM$/,
  ],
  ["a day without a time", { starts_at: "2026-06-11" }, /^Jun 11, 2026$/],
  [
    "whose clock it is, where the one there isn’t known",
    { starts_at: "2026-06-11T12:00:00Z" },
    /\d [AP]M \S+$/,
  ],
  [
    "the clock there, also after a space and without minutes",
    { starts_at: "2026-06-11 20:00:00+05:00", ends_at: "2026-06-11T22+05:00" },
    /^Jun 11, 2026, 8:00 – 10:00 PM$/,
  ],
  ["UTC by its name", { starts_at: "2026-06-11 12:30:00 UTC" }, /\d [AP]M \S+$/],
  [
    "its start and place, if its end can’t be read",
    { starts_at: "2026-06-11T20:00+02:00", ends_at: "2026-06-11T24:00:00+02:00", venue: "Town hall" },
    /^Jun 11, 2026, 8:00 PM · Town hall$/,
  ],
  [
    "its start alone, if its end is another kind of time",
    { starts_at: "2026-06-11T20:00", ends_at: "2026-06-12" },
    /^Jun 11, 2026, 8:00 PM$/,
  ],
])("an event shows %s", (_, times, text) => {
  const [card] = cardsOf({ ...offers(usd(1)), facts: [{ type: "schedule", ...times }] });
  // Formatted times may hold thin or narrow spaces, which are made plain here so that the patterns
  // can match them.
  expect(card && offerDetails(card, "system").replaceAll(/[\u2009\u202F]/g, " ")).toMatch(text);
});

test("facts that don't read are left out, and cards without an offer or a safe link", () => {
  const facts = [
    { type: "text", text: "Solid oak." },
    { type: "rating", score: 4.56, scale: 5, source: "Tests", count: 1204 },
    { type: "stay", check_in: "2025-06-06", check_out: "soon", adults: 2, rooms: 1 },
    {
      type: "stay",
      check_in: "2025-06-06T00:00+02:00",
      check_out: "2025-06-08",
      adults: 2,
      children: 1,
      rooms: 1,
    },
    { type: "smell", text: "Wood" },
    7,
  ];
  // The first card is complete. The others have no offer, a script as link and a file as link, and
  // none of them may be read.
  const [card, ...others] = cardsOf(
    { ...offers(usd(1)), facts },
    offers(),
    { ...offers(usd(1)), url: "javascript:alert(1)" },
    { ...offers(usd(1)), url: "file:///etc/passwd" },
  );
  expect(others).toEqual([]);
  // 4.56 is rounded to 4.6, and two adults and a child make 3 guests in 1 room. The stay that ends
  // "soon", the unknown kind and the bare number leave no trace.
  expect(card && offerDetails(card, "system").replaceAll(/[\u2009\u202F]/g, " ")).toBe(
    "Solid oak.\n\n4.6/5 · Tests (1,204)\n\nJun 6 – 8, 2025 · 3 · 1",
  );
});
