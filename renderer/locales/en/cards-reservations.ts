import type { Catalogue } from "@/renderer/locales/catalogue";

/** What bookings of every kind share: tables, rooms and flights. */
export const cardsReservations = {
  "chat.tool.reservations.amendment": "Change request",
  "chat.tool.reservations.amendment_accepted": "The change was accepted",
  "chat.tool.reservations.amendment_declined": "The change was declined",
  "chat.tool.reservations.amendment_pending": "The hotel hasn’t answered yet",
  "chat.tool.reservations.booked_amount": "Booked amount",
  "chat.tool.reservations.booking_reference": "Booking reference",
  "chat.tool.reservations.cancel_request":
    "Please look into canceling the booking {reference}, and tell me what it costs first.",
  "chat.tool.reservations.cancellation_fee": "Cancellation fee",
  "chat.tool.reservations.cancellation_pending": "The cancellation is on its way.",
  "chat.tool.reservations.cancelled": "Canceled",
  // In place of a code that the hotel hasn’t sent yet.
  "chat.tool.reservations.code_pending": "Still to come",
  "chat.tool.reservations.confirmed": "Confirmed",
  "chat.tool.reservations.contact": "Contact",
  "chat.tool.reservations.extra_charges": "Extra charges may apply at the hotel",
  "chat.tool.reservations.hotel_code": "Hotel’s confirmation",
  "chat.tool.reservations.instructions": "Check-in instructions",
  "chat.tool.reservations.meal_plan": "Meals",
  "chat.tool.reservations.refresh": "Check again",
  "chat.tool.reservations.refresh_request": "Please check the booking {reference} again.",
  "chat.tool.reservations.refund": "Refund",
  "chat.tool.reservations.review_cancellation": "Cancel booking",
  "chat.tool.reservations.sandbox": "Test booking",
  "chat.tool.reservations.share": "Share booking",
  "chat.tool.reservations.supplier_terms": "Terms",
  "chat.tool.reservations.taxes_excluded": "Plus taxes",
  "chat.tool.reservations.taxes_included": "Taxes included",
  "chat.tool.reservations.taxes_unknown": "Taxes may be extra",
  "chat.tool.reservations.title": "Hotel booking",
  "chat.tool.reservations.travelers": "Travelers",
  "chat.tool.reservations.unconfirmed": "Not confirmed",
} as const satisfies Catalogue;
