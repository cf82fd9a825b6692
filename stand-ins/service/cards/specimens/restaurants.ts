/*
 * Builds the data of restaurant cards in their states, from a search and free tables through
 * preparing and booking to cancelling. Helpers make a place and its free times, and the family's
 * function adds what depends on the scene: ids, pictures and dates reckoned from now. The states
 * of a single booking go through one helper that lays their own fields over shared defaults, so an
 * entry names just what differs from a free table for four.
 */
import type { CardScene, SpecimenFamily, ToolSpecimen } from "./specimen";

/** A made-up place, as the booking partner lists it. */
function restaurantNamed(name: "Casa Mira" | "Taberna do Sal" | "Onda", picture: CardScene["picture"]) {
  // The id follows from the name alone, so a place keeps it in each specimen: "Taberna do Sal"
  // becomes "restaurant-taberna-do-sal".
  return {
    id: `restaurant-${name.toLowerCase().replaceAll(" ", "-")}`,
    name,
    cuisines: name === "Onda" ? ["Seafood"] : ["Portuguese", "Small plates"],
    rating: name === "Casa Mira" ? 4.8 : 4.5,
    address: "Rua das Flores 14, 1200-195 Lisbon",
    phone_number: "+351210000014",
    photo_url: picture(name === "Onda" ? "dish" : "dining-room"),
    sandbox: true,
  };
}

/**
 * Kept in ascending order; freeTables reverses a copy, so this list stays as it is from call to
 * call.
 */
const TABLE_TIMES = ["19:00", "19:30", "20:15", "21:00"];

/** The next two evenings, in no order, as the partner sends them. */
export function freeTables(now: number, type?: string) {
  // The first slot is "table-1-2100" and the last "table-2-1900": days ascend while times descend,
  // so whoever shows them has to sort.
  return [1, 2].flatMap((days) =>
    TABLE_TIMES.toReversed().map((time) => ({
      slot_ref: `table-${days}-${time.replace(":", "")}`,
      local_datetime: `${dayAfter(now, days)}T${time}`,
      policy: type ? { type } : undefined,
    })),
  );
}

/**
 * The date is UTC's: the first ten characters of the ISO form. One day after 23:30 UTC on 31 May
 * gives 1 June.
 */
function dayAfter(now: number, days: number): string {
  return new Date(now + days * 86_400_000).toISOString().slice(0, 10);
}

export const restaurants: SpecimenFamily = ({ now, newId, picture }) => {
  const casaMira = restaurantNamed("Casa Mira", picture);
  // The time is one of TABLE_TIMES, and the date is that of freeTables' first day, so the booking
  // matches a slot on offer.
  const evening = { local_datetime: `${dayAfter(now, 1)}T19:30`, timezone: "Europe/Lisbon", party_size: 4 };
  const free = { amount_minor: 0, charge_now_minor: 0 };
  // The fields come last and replace defaults whole. A payment given there is not merged with the
  // free one, which is why "terms unknown" has no amounts. Each call takes a new checkout id.
  const booking = (
    tool: string,
    status: string,
    fields: Readonly<Record<string, unknown>> = {},
  ): ToolSpecimen => ({
    tool,
    content: { restaurant: casaMira, checkout_id: newId(), status, ...evening, payment: free, ...fields },
  });
  const confirmed = { confirmation_number: "4471" };
  // The booking's own status stays "confirmed" while the cancellation is under way; only the
  // reason tells these states apart.
  const cancelling = (reason: string) =>
    booking("get_restaurant_booking", "confirmed", { ...confirmed, cancellation: { reason } });

  // For the deposit tables, the second call starts two days later, so the slots cover days one and
  // two with "Deposit" and days three and four with "Hold", sixteen in all.
  return {
    found: {
      tool: "search_restaurants",
      content: {
        restaurants: [
          casaMira,
          restaurantNamed("Taberna do Sal", picture),
          { ...restaurantNamed("Onda", picture), photo_url: null, rating: null, sandbox: false },
        ],
      },
    },
    tables: {
      tool: "restaurant_availability",
      content: { restaurant: casaMira, party_size: 4, timezone: "Europe/Lisbon", slots: freeTables(now) },
    },
    "tables with a deposit": {
      tool: "restaurant_availability",
      content: {
        restaurant: casaMira,
        party_size: 4,
        timezone: "Europe/Lisbon",
        slots: [...freeTables(now, "Deposit"), ...freeTables(now + 2 * 86_400_000, "Hold")],
      },
    },
    ready: booking("prepare_restaurant_booking", "ready", {
      policy_text: "We hold your table for fifteen minutes.\nTell us about allergies when you book.",
    }),
    "with a fee": booking("prepare_restaurant_booking", "ready", {
      payment: { amount_minor: 10_000, charge_now_minor: 0, currency: "EUR" },
      reason: "It’s the only place near the river with a table for four.",
    }),
    "with a deposit": booking("prepare_restaurant_booking", "ready", {
      payment: { amount_minor: 10_000, charge_now_minor: 2550, currency: "EUR" },
    }),
    "terms unknown": booking("prepare_restaurant_booking", "ready", {
      payment: { unavailable: "The restaurant will tell you its terms." },
    }),
    "to authenticate": booking("book_restaurant", "awaiting_authentication", {
      authentication_url: "https://bookings.example/authenticate",
      manage_url: "https://bookings.example/manage",
    }),
    pending: booking("book_restaurant", "requested"),
    confirmed: booking("book_restaurant", "confirmed", confirmed),
    "cancellation pending": cancelling("submitting"),
    "cancellation in review": cancelling("financial_review_required"),
    "cancellation blocked": cancelling("blocked"),
    cancelled: booking("cancel_restaurant_booking", "cancelled", confirmed),
    bookings: {
      tool: "list_restaurant_bookings",
      content: {
        reservations: [
          { restaurant: casaMira, checkout_id: newId(), status: "confirmed", ...evening, ...confirmed },
          {
            restaurant: restaurantNamed("Onda", picture),
            checkout_id: newId(),
            status: "cancelled",
            ...evening,
            confirmation_number: 4390,
          },
        ],
      },
    },
  };
};
