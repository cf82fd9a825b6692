/*
 * Checks how raw tool results become restaurant items, and what the booking helpers then make of
 * those items. `invocationOf` wraps raw content as a tool result and `itemOf` reads one restaurant
 * from it, so the tests start from the service's own field names and pass through the real reader.
 * The expected texts are in English with US formats. Nothing is rendered.
 */
import { expect, test } from "vitest";
import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import { formatLocalDateTime, groupSlotsByDay } from "./local-times";
import { bookingPolicyText, restaurantBookingActions, restaurantNotes } from "./restaurant-booking";
import { readRestaurantItems, restaurantSnapshot } from "./restaurant-item";
import { bookingKinds, paymentSummary } from "./restaurant-payment";

const PLACE = { id: "mira", name: "Casa Mira" };

/**
 * The cast goes through `unknown` because the object has only the fields these tests need, not the
 * whole invocation type.
 */
function invocationOf(content: unknown) {
  const use = { type: "tool_use", id: "use", name: "book_restaurant", input: {} };
  return { messageId: "message", use, result: { content }, phase: "succeeded" } as unknown as Parameters<
    typeof readRestaurantItems
  >[0];
}

/**
 * Throws when nothing reads, so a broken fixture fails here and not later as a puzzling undefined.
 */
function itemOf(fields: object) {
  const [item] = readRestaurantItems(invocationOf({ restaurant: PLACE, ...fields }));
  if (!item) throw new Error("The entry doesn't read");
  return item;
}

test("a result costs at most what doesn't read in it", () => {
  // Only the first slot is complete; the one with a numeric reference and the bare string drop
  // out. The slot that stays takes its party size of 4 from the item. The script address and the
  // numeric payment become undefined without costing the rest of the result.
  const slots = [{ slot_ref: "a", local_datetime: "2025-06-06T19:30" }, { slot_ref: 7 }, "later"];
  expect(
    itemOf({ slots, party_size: 4, rating: {}, manage_url: "javascript:alert(1)", payment: 3 }),
  ).toMatchObject({
    slots: [{ slotRef: "a", partySize: 4 }],
    manageUrl: undefined,
    payment: undefined,
  });
  // Only the number in international form, with its plus sign, is kept.
  const phoneNumber = (phone_number: unknown) =>
    itemOf({ restaurant: { ...PLACE, phone_number } }).restaurant.phoneNumber;
  expect([phoneNumber("+351210000014"), phoneNumber("0800 1"), phoneNumber(7)]).toEqual([
    "+351210000014",
    undefined,
    undefined,
  ]);

  // Of four entries one stays: the second has no name, the third repeats an id already seen, and
  // the last is null. The first entry with an id wins, so the name isn't "Again".
  const found = { restaurants: [PLACE, { id: "nameless" }, { ...PLACE, name: "Again" }, null] };
  expect(readRestaurantItems(invocationOf(found)).map(({ restaurant }) => restaurant.name)).toEqual([
    "Casa Mira",
  ]);
  for (const content of [undefined, "text", [], { restaurants: "all" }])
    expect(readRestaurantItems(invocationOf(content))).toEqual([]);
});

test("the results of one booking are one card, and lists are none", () => {
  // Both results below have the same `checkout_id` and so the same key, while the status decides
  // whether the booking has ended.
  const booking = { restaurant: PLACE, checkout_id: "c1" };
  expect(restaurantSnapshot(invocationOf({ ...booking, status: "ready" }))).toEqual({
    key: "c1",
    terminal: false,
  });
  expect(restaurantSnapshot(invocationOf({ ...booking, status: "cancelled" }))).toEqual({
    key: "c1",
    terminal: true,
  });
  // The same booking inside a list has no snapshot, although its `checkout_id` is there.
  expect(restaurantSnapshot(invocationOf({ reservations: [booking] }))).toBeUndefined();
});

/**
 * Already in the form the reader returns, so it can be passed as the picked slot without being
 * parsed.
 */
const slot = { id: "a", slotRef: "a", localDatetime: "2025-06-06T19:30", partySize: 2, policy: undefined };
const CONFIRMED = { checkout_id: "c", status: "confirmed", confirmation_number: 4471 };

// A cancellation being submitted is pending, so the step is to check again. A blocked one isn't
// pending, and cancelling stays on offer. The slot's row names only the time because the item has
// no slots on a second day.
test.each([
  [{}, undefined, "Check tables"],
  [{}, slot, "Choose 7:30 PM"],
  [{ checkout_id: "c", status: "ready" }, undefined, "Book this table"],
  [{ checkout_id: "c", status: "awaiting_authentication" }, undefined, "Check again"],
  [CONFIRMED, undefined, "Cancel booking"],
  [{ ...CONFIRMED, cancellation: { reason: "submitting" } }, undefined, "Check again"],
  [{ ...CONFIRMED, cancellation: { reason: "blocked" } }, undefined, "Cancel booking"],
])("the next step of %j with %j is “%s”", (fields, picked, label) => {
  expect(restaurantBookingActions(itemOf(fields), picked, "system").action.label).toBe(label);
});

test("a number to call comes with the booking, and its notes with a cancellation", () => {
  const restaurant = { ...PLACE, phone_number: "+351210000014" };
  // Without a confirmation number there is no booking to call about, so the phone number is held
  // back.
  expect(restaurantBookingActions(itemOf({ restaurant }), undefined, "system").phone).toBeUndefined();
  expect(restaurantBookingActions(itemOf({ ...CONFIRMED, restaurant }), undefined, "system").phone).toBe(
    "+351210000014",
  );
  // The confirmation number becomes a note only once the booking is no longer confirmed. Until
  // then the status names it, so the second case has just the pending cancellation.
  expect(restaurantNotes(itemOf({ ...CONFIRMED, status: "cancelled" }))).toEqual(["Confirmation 4471"]);
  expect(restaurantNotes(itemOf({ ...CONFIRMED, cancellation: { reason: "unknown" } }))).toEqual([
    "The cancellation is on its way.",
  ]);
});

// Zero seconds are accepted and 15 seconds are not. February 30 has the right shape but is no real
// date, so it stays as written. An unknown zone loses only its name, and the time is still
// formatted.
test.each([
  ["2025-06-06T19:30", "America/Los_Angeles", "Fri, Jun 6 · 7:30 PM PT"],
  ["2025-06-06T19:30:00", "Nowhere/Land", "Fri, Jun 6 · 7:30 PM"],
  ["2025-06-06T19:30:15", undefined, "2025-06-06T19:30:15"],
  ["2025-02-30T19:30", undefined, "2025-02-30T19:30"],
  ["tonight", undefined, "tonight"],
])("%s in %s reads “%s”", (text, zone, written) => {
  // The formatter may put a narrow no-break space before AM or PM, which would not equal the plain
  // space in the table.
  expect(formatLocalDateTime(text, "system", zone).replaceAll("\u202F", " ")).toBe(written);
});

test("times follow the clock that the person has chosen", () => {
  expect(formatLocalDateTime("2025-06-06T19:30", "24-hour")).toBe("Fri, Jun 6 · 19:30");
});

test("tables stand in order under their days", () => {
  // Out of order on purpose: the later day comes first, and 21:00 stands before 19:30.
  const times = ["2025-06-07T19:00", "2025-06-06T21:00", "2025-06-06T19:30"];
  const slots = times.map((localDatetime) => ({ ...slot, localDatetime }));
  expect(groupSlotsByDay(slots).map(({ day, slots: ofDay }) => [day, ofDay.length])).toEqual([
    ["Fri, Jun 6", 2],
    ["Sat, Jun 7", 1],
  ]);
});

test("payment terms that don't add up say nothing", () => {
  const kindsOf = (payment: object, slots: object[] = []) => bookingKinds(itemOf({ payment, slots }));
  // Of 5000, nothing is charged now, so the booking has a fee and is still free to make. When the
  // charge now equals the whole amount, it is paid instead.
  expect(kindsOf({ amount_minor: 5000, charge_now_minor: 0, currency: "EUR" })).toEqual(["fee", "free"]);
  expect(kindsOf({ amount_minor: 5000, charge_now_minor: 5000, currency: "EUR" })).toEqual(["paid"]);
  // Each entry breaks one rule: no currency, a charge now above the total, a fraction of a minor
  // unit, and a reason why the terms are unavailable.
  for (const payment of [
    { amount_minor: 5000, charge_now_minor: 0 },
    { amount_minor: 5000, charge_now_minor: 6000, currency: "EUR" },
    { amount_minor: 50.5, charge_now_minor: 0, currency: "EUR" },
    { amount_minor: 5000, charge_now_minor: 0, currency: "EUR", unavailable: "Ask them" },
  ]) {
    expect(paymentSummary(itemOf({ payment }).payment)).toBeUndefined();
  }
  // Whole dollars drop their cents. Yen have no minor unit, so 2500 stays 2,500 and isn't divided
  // by 100.
  expect([
    formatMinorAmount(2500, "USD"),
    formatMinorAmount(2550, "USD"),
    formatMinorAmount(2500, "JPY"),
  ]).toEqual(["$25", "$25.50", "¥2,500"]);
});

test("the partner's own summary and links aren't said again", () => {
  // The first line has the form of the partner's summary and the last two are its exact links, so
  // only the sentence about dogs is left.
  const policy = [
    "2025-06-06T19:30 (Europe/Lisbon) · 4 guests · confirmed",
    "Dogs are welcome.",
    "OpenTable Terms: https://www.opentable.com/legal/terms-and-conditions",
    "Privacy: https://www.opentable.com/legal/privacy-policy",
  ].join("\n");
  expect(bookingPolicyText(itemOf({ policy }))).toBe("Dogs are welcome.");
});
