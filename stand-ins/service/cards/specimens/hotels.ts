/*
 * Makes sample results of the hotel tools, from a search through the choice of a room to a booking
 * and its cancellation. `hotel` and `booking` describe a complete stay, and their `fields` replace
 * or blank single values, while `found` and `booked` wrap them as tool results. One pair of dates,
 * derived from `now`, serves both searches and bookings, so they speak of the same nights.
 * `hotelRooms` stands outside the family and needs nothing but a source of pictures.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

type Fields = Readonly<Record<string, unknown>>;

const DAY_MS = 86_400_000;

/**
 * Marked as not included, so the 24 isn't part of the total it appears with.
 */
const CITY_TAX = { name: "City tax", included: false, amount: 24 };

/** The rooms of a made-up hotel, which two rates share. */
export function hotelRooms(picture: (subject: "bedroom" | "pool") => string): readonly Fields[] {
  // Holds what the two rates have in common. Because their names are equal too, the `id` is what
  // tells them apart, together with the meal plan, the cancellation policy and the price.
  const double = {
    name: "Double room with river view",
    max_occupancy: 2,
    size: "24 m²",
    beds: ["1 king bed"],
    photos: [picture("bedroom"), picture("pool")],
    description: "On the third floor, with a small balcony over the river.",
    amenities: ["Air conditioning", "Desk", "Espresso machine"],
    remarks: ["The room next door may be connected."],
  };
  const price = { currency: "EUR", taxes_included: true, fees: [CITY_TAX] };
  // The totals come as the string `"498.00"` and as numbers, and the attic has no photos, size or
  // cancellation policy. A reader of these rooms therefore has to cope with both forms of a total
  // and with fields that are absent, not just null.
  return [
    {
      ...double,
      id: "double-saver",
      cancellation_policy: "No refunds",
      price: { ...price, total: "498.00" },
    },
    {
      ...double,
      id: "double-flexible",
      meal_plan: "Breakfast included",
      cancellation_policy: "Free until the day before",
      price: { ...price, total: 582.5 },
    },
    {
      id: "attic",
      name: "Attic room",
      meal_plan: "Breakfast included",
      beds: ["2 single beds"],
      price: { currency: "EUR", total: 420 },
    },
  ];
}

export const hotels: SpecimenFamily = ({ now, newId, picture }) => {
  // Gives a UTC date without a time, counted from three weeks after `now`. With `now` on 10 May,
  // `day(0)` is 31 May and `day(3)` is 3 June, a stay of three nights.
  const day = (days: number) => new Date(now + (21 + days) * DAY_MS).toISOString().slice(0, 10);
  const dates = { check_in: day(0), check_out: day(3) };
  // The id follows from the name: "Casa do Rio" becomes `hotel-casa-do-rio`, and "Pensão Lua"
  // keeps its accent in `hotel-pensão-lua`. Two hotels in one result need different names for that
  // reason, whereas the same hotel has the same id in the search and in the list of its rooms.
  const hotel = (name: string, fields: Fields = {}): Fields => ({
    id: `hotel-${name.toLowerCase().replaceAll(" ", "-")}`,
    name,
    address: "Rua do Alecrim 12, 1200-017 Lisbon",
    location: "Chiado, Lisbon",
    coordinates: { latitude: 38.7095, longitude: -9.1433 },
    photos: [picture("facade"), picture("bedroom"), picture("pool")],
    stars: 4,
    rating: { score: 8.9, review_count: 1204, source: "Stays.example" },
    price: { total: 498, currency: "EUR", taxes_included: true },
    stay: { ...dates, adults: 2, children: 1, rooms: 1 },
    check_in_time: "15:00",
    check_out_time: "11:00",
    reason: "Close to the river, and five minutes from where Maya stays.",
    property_amenities: ["Pool", "Breakfast room", "Bicycles", "Lift"],
    source_url: "https://www.stays.example/hotels/12",
    observed_at: new Date(now - 600_000).toISOString(),
    cancellation_policy: "Free until the day before",
    ...fields,
  });
  const found = (...options: readonly Fields[]): ToolSpecimen => ({
    tool: "search_hotels",
    content: { options },
  });

  // Here the id is new for each call, so two bookings of one hotel stay apart. The dates lie
  // directly on the booking, while a search result has them inside `stay`.
  const booking = (status: string, fields: Fields = {}): Fields => ({
    id: `hotel_${newId()}`,
    hotel: "Casa do Rio",
    location: "Chiado, Lisbon",
    status,
    ...dates,
    room: "Double room with river view",
    booking_id: "VK-77120",
    total: 582.5,
    currency: "EUR",
    guests: ["Robin Vale", "Maya Lindqvist"],
    contact: { first_name: "Robin", last_name: "Vale", email: "robin@vesk.example" },
    meal_plan: "Breakfast included",
    cancellation_policy: "Free until the day before",
    ...fields,
  });
  const booked = (status: string, fields?: Fields): ToolSpecimen => ({
    tool: "get_hotel_booking",
    content: { reservations: [booking(status, fields)] },
  });

  // Values have to be set to null or to an empty list to go missing, since a key that is left out
  // keeps its default; "without dates" does so for eight of them. A booking "without code" still
  // has its `booking_id` and lacks just the `confirmation_code`. One "to be changed" remains
  // `confirmed` while its amendment is pending. The cancelled one adds up: 582.5 paid less a fee
  // of 50 leaves a refund of 532.5.
  return {
    found: found(
      hotel("Casa do Rio", { needs_rooms: true }),
      hotel("Pensão Lua", {
        address: null,
        photos: [picture("bedroom")],
        stars: null,
        rating: { score: 7.8 },
        price: { total: 264, currency: "EUR" },
        is_test: true,
      }),
    ),
    rooms: {
      tool: "get_hotel_rooms",
      content: { options: [hotel("Casa do Rio", { rooms: hotelRooms(picture) })] },
    },
    "with fees": found(
      hotel("Casa do Rio", {
        room_name: "Double room",
        price: {
          total: 498,
          currency: "EUR",
          fees: [CITY_TAX, { name: "Resort fee", included: true, amount: 15 }, { name: "Parking" }],
        },
      }),
    ),
    "without price": found(hotel("Casa do Rio", { price: null })),
    "without dates": found(
      hotel("Casa do Rio", {
        ...{ price: null, stay: null, photos: [], coordinates: null, rating: null },
        ...{ cancellation_policy: null, source_url: null, observed_at: null },
      }),
    ),
    "booking confirmed": {
      tool: "book_hotel",
      content: {
        reservations: [
          booking("confirmed", {
            confirmation_code: "RIO-4471",
            can_cancel: true,
            fees: [CITY_TAX],
            supplier_remarks: "The hotel asks for a card at check-in.\nQuiet hours start at 22:00.",
            checkin_instructions: "Ring the bell at the side door after 20:00.",
          }),
        ],
      },
    },
    "booking without code": booked("confirmed", { is_test: true, guests: [], contact: null }),
    "booking to be changed": booked("confirmed", { amendment_status: "pending", can_cancel: true }),
    "booking in doubt": booked("requested", { payment_label: "Due at the hotel" }),
    "booking cancelled": {
      tool: "cancel_hotel_booking",
      content: {
        reservations: [
          booking("cancelled", {
            cancellation_fee: 50,
            refund_amount: 532.5,
            refund_note: "Back on your card within 10 days",
          }),
        ],
      },
    },
    bookings: {
      tool: "list_hotel_bookings",
      content: { reservations: [booking("confirmed"), booking("cancelled", { hotel: "Pensão Lua" })] },
    },
  };
};
