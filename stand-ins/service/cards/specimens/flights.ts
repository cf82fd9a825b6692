/*
 * Makes sample results of the flight tools: offers to choose from, and reservations in many
 * states. `flight` builds one segment, `there`, `back` and `overLondon` bundle segments into
 * journeys, and `option` and `booking` put journeys into an offer or a reservation. `found` and
 * `booked` then wrap these as tool results. Where a builder spreads `fields`, it does so last, so
 * a specimen names just what differs, and blanks a default with null.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

type Fields = Readonly<Record<string, unknown>>;

const DAY_MS = 86_400_000;
/**
 * The offsets are fixed text that is appended to local times; they don't follow the date, which
 * moves along with `now`.
 */
const LISBON = "+01:00";
const NEW_YORK = "-04:00";
const LONDON = "+01:00";

/**
 * The total is a string here, while specimens that replace it use numbers such as 389 or 1468.4,
 * so whatever reads a price meets both.
 */
const PRICE = { total: "412.50", currency: "EUR", taxes_included: true };
const TWO = { adults: 2, children: 1, infants: 0 };
const REASON = "It leaves after breakfast, and you land in time for the last ferry.";

/** Flights to New York and back, which start in three weeks. */
export const flights: SpecimenFamily = ({ now, newId }) => {
  // Counts from three weeks after `now` and keeps the date in UTC. With `now` on 1 May, `day(0)`
  // is 22 May and `day(7)` is 29 May, so the trips stay in the future whenever the specimens are
  // made.
  const day = (days: number) => new Date(now + (21 + days) * DAY_MS).toISOString().slice(0, 10);
  // `from` and `to` each hold an airport and a time with exactly one space between them. `LIS
  // 2030-05-22T10:35:00+01:00` splits into the origin `LIS` and the departure after it; anything
  // behind a second space would be dropped.
  const flight = (name: string, from: string, to: string, fields: Fields = {}): Fields => {
    const [origin, departs_at] = from.split(" ");
    const [destination, arrives_at] = to.split(" ");
    return {
      origin,
      destination,
      departs_at,
      arrives_at,
      airline: "TAP Air Portugal",
      name,
      cabin: "Economy",
      baggage: "1 bag of 23 kg",
      ...fields,
    };
  };
  // Both times are local to their airport. 10:35 at +01:00 is 09:35 UTC and 13:30 at -04:00 is
  // 17:30 UTC, which makes a flight of 7 hours 55 minutes. Whoever passes other times has to
  // change both, as 17:00 and 19:55 do.
  const there = (departure = "10:35", arrival = "13:30") => ({
    segments: [
      flight("TP 209", `LIS ${day(0)}T${departure}:00${LISBON}`, `JFK ${day(0)}T${arrival}:00${NEW_YORK}`),
    ],
  });
  // Lands on the day after it leaves, hence `day(8)`: from 22:10 UTC to 05:20 UTC is 7 hours 10
  // minutes.
  const back = {
    segments: [flight("TP 208", `JFK ${day(7)}T18:10:00${NEW_YORK}`, `LIS ${day(8)}T06:20:00${LISBON}`)],
  };
  // Arrives at one London airport and leaves from another, 4 hours 35 minutes later. `fields`
  // lands on the journey, beside `segments`, which is where `self_transfer` belongs.
  const overLondon = (fields: Fields) => ({
    segments: [
      flight("BA 501", `LIS ${day(0)}T07:05:00${LISBON}`, `LHR ${day(0)}T09:50:00${LONDON}`, {
        airline: "British Airways",
        cabin: null,
        baggage: "Hand luggage only",
      }),
      flight("B6 1926", `LGW ${day(0)}T14:25:00${LONDON}`, `JFK ${day(0)}T17:40:00${NEW_YORK}`, {
        airline: "JetBlue",
        operating_airline: "British Airways",
      }),
    ],
    ...fields,
  });
  // The id comes from the title, so "Morning flight" becomes `morning-flight`, and titles within
  // one result have to differ. The offer was seen ten minutes before `now` and holds for an hour
  // after it.
  const option = (title: string, fields: Fields = {}): Fields => ({
    id: title.toLowerCase().replaceAll(" ", "-"),
    title,
    reason: REASON,
    journeys: [there()],
    passengers: { adults: 1 },
    price: PRICE,
    fare_name: "Classic",
    change_policy: "Once, for 60 € and the difference in price",
    refund_policy: null,
    source_url: "https://flights.example/offers/209",
    observed_at: new Date(now - 600_000).toISOString(),
    expires_at: new Date(now + 3_600_000).toISOString(),
    ...fields,
  });
  const found = (...options: readonly Fields[]): ToolSpecimen => ({
    tool: "search_flights",
    content: { options },
  });

  // Brings the id to at least 32 characters after the prefix. A UUID without its hyphens has just
  // that length and stays as it is, while a short id such as `7` gets 31 zeros in front. The total
  // of 825 is twice the 412.50 of one offer, for two travelers.
  const booking = (status: string, fields: Fields = {}): Fields => ({
    id: `fc_${newId().replaceAll("-", "").padStart(32, "0")}`,
    status,
    travelers: ["Robin Vale", "Maya Lindqvist"],
    price: { ...PRICE, total: 825 },
    flight: {
      title: "Lisbon to New York",
      journeys: [there(), back],
      fare_name: "Classic",
      change_policy: "Changes for 60 €",
      refund_policy: "No refunds",
    },
    ...fields,
  });
  const booked = (status: string, fields?: Fields): ToolSpecimen => ({
    tool: "get_flight_booking",
    content: { reservations: [booking(status, fields)] },
  });
  // The second airline has no locator, so a reader can't count on one for each entry.
  const codes = {
    airline_pnr: "X7K2QD",
    confirmation_code: "VK-2209",
    booking_reference: "X7K2QD",
    airline_locators: [{ airline: "TAP Air Portugal", locator: "X7K2QD" }, { airline: "JetBlue" }],
  };

  // The entries that spell out their tool do so because `booked` names `get_flight_booking` and
  // holds a single reservation.
  return {
    one: found(option("Morning flight")),
    "to choose": found(
      option("Light", { fare_name: "Light", price: { ...PRICE, total: 389 } }),
      option("Classic"),
      option("Flexible", { fare_name: "Plus", price: { ...PRICE, total: 640 } }),
    ),
    "times to choose": found(
      option("In the morning"),
      option("In the evening", { journeys: [there("17:00", "19:55")], is_test: true }),
      option("Over London", {
        journeys: [overLondon({})],
        fare_name: "Saver",
        price: { total: 305, currency: "EUR" },
      }),
    ),
    "round trips": found(
      option("Cheapest", { journeys: [there(), back], passengers: TWO }),
      option("Later start", {
        journeys: [there("17:00", "19:55"), back],
        passengers: TWO,
        price: { ...PRICE, total: 1468.4 },
      }),
    ),
    "different trips": found(option("There"), option("And back", { journeys: [back] })),
    "own connection": found(
      option("Over London", {
        journeys: [overLondon({ self_transfer: true })],
        is_test: true,
        observed_at: null,
      }),
    ),
    "without price": found(option("On request", { price: null, fare_name: null, source_url: null })),
    "booking without travelers": booked("travelers", { travelers: [], price: null }),
    "booking to pay": {
      tool: "prepare_flight_booking",
      content: { reservations: [booking("awaiting_payment", { price_changed: true, is_test: true })] },
    },
    "booking too late to pay": booked("awaiting_payment", { payment_available: false }),
    "booking with failed payment": booked("payment_failed"),
    "booking confirmed": booked("confirmed", codes),
    "booking with ticket": booked("confirmed", {
      ...codes,
      ticket: { tickets: [{ number: "047-2190338471" }, { number: "047-2190338472" }] },
    }),
    "booking cancelled": booked("cancelled", codes),
    "booking expired": booked("expired"),
    "booking in doubt": booked("on_hold"),
    bookings: {
      tool: "list_flight_bookings",
      content: { reservations: [booking("ready"), booking("confirmed", codes)] },
    },
  };
};
