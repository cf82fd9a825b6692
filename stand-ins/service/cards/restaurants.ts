import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import type { CardNeeds, CardSide } from "./card-side";
import { quotedCard } from "./quoted-card";
import { freeTables } from "./specimens/restaurants";

const TOOLS = [
  "search_restaurants",
  "restaurant_availability",
  "prepare_restaurant_booking",
  "book_restaurant",
  "get_restaurant_booking",
  "list_restaurant_bookings",
  "cancel_restaurant_booking",
];

type Entry = {
  restaurant: { id: string; name: string };
  checkout_id?: string;
  status?: string;
  confirmation_number?: string | number;
  slots?: readonly { slot_ref: string; local_datetime: string; policy?: { type: string } }[];
  [field: string]: unknown;
};

type Step = Readonly<{ tool: string; doing: string; change: Partial<Entry>; says: string }>;

/** Books and cancels tables. A booking goes on in the card that it was chosen from. */
export function addRestaurantSide({ state }: CardNeeds): CardSide {
  return {
    replyTo(message, thread): readonly ReplyPart[] | undefined {
      const card = quotedCard(message, thread, TOOLS);
      if (!card) return undefined;
      const { cardId, holder, use, result } = card;
      const content = result.content as Entry & {
        restaurants?: readonly Entry["restaurant"][];
        reservations?: Entry[];
      };

      const found = content.restaurants?.find(({ id }) => id === cardId);
      if (found) return [tablesOf(found), `These tables are free at ${found.name}.`];

      const isQuoted = ({ restaurant, checkout_id }: Entry) =>
        cardId.startsWith(checkout_id ? `${use.id}:${checkout_id}` : restaurant.id);
      const entry = (content.reservations ?? [content]).find(isQuoted);
      if (!entry) return undefined;
      const slot = entry.slots?.find(({ slot_ref }) => cardId.endsWith(`:${slot_ref}`));
      const { tool, doing, change, says } = nextStep(entry, slot);
      return [
        {
          name: tool,
          kind: "generic",
          label: doing,
          loading_label: doing,
          input: { checkout_id: entry.checkout_id },
          summary: says,
          finish() {
            Object.assign(entry, change);
            reviseMessage(state, thread, holder);
            return {};
          },
        },
        says,
      ];
    },
  };

  function tablesOf(restaurant: Entry["restaurant"]): ReplyPart {
    return {
      name: "restaurant_availability",
      kind: "generic",
      label: "Looked for tables",
      loading_label: "Looking for tables",
      input: { restaurant_id: restaurant.id },
      summary: restaurant.name,
      content: {
        restaurant,
        party_size: 2,
        timezone: "Europe/Lisbon",
        slots: freeTables(state.clock.now(), "Hold"),
      },
    };
  }

  function nextStep(
    { restaurant: { name }, status }: Entry,
    slot: NonNullable<Entry["slots"]>[number] | undefined,
  ): Step {
    if (slot) {
      const amount_minor = slot.policy ? 5000 : 0;
      const charge_now_minor = slot.policy?.type === "Deposit" ? 2000 : 0;
      return {
        tool: "prepare_restaurant_booking",
        doing: "Holding the table",
        change: {
          checkout_id: state.newId(),
          status: "ready",
          slots: [],
          local_datetime: slot.local_datetime,
          payment: { amount_minor, charge_now_minor, currency: "EUR" },
        },
        says: `I’m holding that table at ${name}. Shall I book it?`,
      };
    }
    if (status === "ready") {
      return {
        tool: "book_restaurant",
        doing: "Booking the table",
        change: { status: "confirmed", confirmation_number: "4471" },
        says: `Your table at ${name} is booked.`,
      };
    }
    if (status === "confirmed") {
      return {
        tool: "cancel_restaurant_booking",
        doing: "Cancelling the booking",
        change: { status: "cancelled", cancellation: undefined },
        says: `The table at ${name} is cancelled. It cost nothing.`,
      };
    }
    return {
      tool: "get_restaurant_booking",
      doing: "Looking at the booking",
      change: status === "cancelled" ? {} : { status: "confirmed", confirmation_number: "4471" },
      says: status === "cancelled" ? "It’s still cancelled." : `Your table at ${name} is booked now.`,
    };
  }
}
