/*
 * Takes a table booking from a quoted card through its steps: choosing a restaurant, holding a
 * table, booking it, looking at it and cancelling it. The card's id picks the entry and slot, and
 * the words of the message pick the step. A step is shown as a tool call that writes its change
 * into the entry when it finishes, so the quoted card itself holds the state of the booking.
 * Before a table is held, booked or cancelled, the terms that the message names are compared with
 * the entry.
 */
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { textOf } from "@/stand-ins/service/chat/records";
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

type Slot = Readonly<{
  slot_ref: string;
  local_datetime: string;
  party_size?: number;
  policy?: { type: string };
}>;

/**
 * Not readonly as a whole, unlike a slot, because a finished step is merged into it in place.
 */
type Entry = {
  restaurant: { id: string; name: string };
  checkout_id?: string;
  status?: string;
  local_datetime?: string;
  party_size?: number;
  payment?: { amount_minor?: number; charge_now_minor?: number; [field: string]: unknown };
  confirmation_number?: string | number;
  slots?: readonly Slot[];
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

      // A card from a search has the restaurant's bare id, so only an exact match leads to a new
      // card with tables.
      const found = content.restaurants?.find(({ id }) => id === cardId);
      if (found) return [tablesOf(found), `These tables are free at ${found.name}.`];

      // Whoever chose a table while another was taken from this card has quoted it without a booking.
      const isQuoted = ({ restaurant, checkout_id }: Entry) =>
        [`${use.id}:${checkout_id}`, restaurant.id].some((id) => cardId.startsWith(id));
      // A card with a single booking has no list, and its content is the entry itself.
      const entry = (content.reservations ?? [content]).find(isQuoted);
      if (!entry) return undefined;
      // The slot's reference ends the card id. Nothing is found once a hold has emptied the
      // entry's slots.
      const slot = entry.slots?.find(({ slot_ref }) => cardId.endsWith(`:${slot_ref}`));
      const step = nextStep(entry, slot, textOf(message));
      // A string is an answer without any tool call, and undefined means that the message asks for
      // none of these steps.
      if (typeof step !== "object") return step ? [step] : undefined;
      const { tool, doing, change, says } = step;
      return [
        {
          name: tool,
          kind: "generic",
          label: doing,
          loading_label: doing,
          input: { checkout_id: entry.checkout_id },
          summary: says,
          // The entry belongs to the quoted message's content, so this changes that card, and only
          // now: until the step finishes, the entry keeps its old status.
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

  // The content has the shape of an entry, with a restaurant and slots, so a reply that quotes
  // this new card can hold a table from it.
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

  /** What the message asks for, or a question where that has become something else since it was written. */
  function nextStep(entry: Entry, slot: Slot | undefined, text: string): Step | string | undefined {
    const { restaurant, status, party_size, payment, confirmation_number } = entry;
    const { name } = restaurant;
    if (/\bI’d like the table\b/.test(text)) {
      const people = slot?.party_size ?? party_size;
      // A second request for a table from the same card ends here too, since the first hold left
      // no slots.
      if (!slot || !names(text, slot, people))
        return `That table at ${name} is gone. Which other one would you like?`;
      // Amounts are in cents. A slot with a deposit policy gives 5000 with 2000 charged now,
      // another policy 5000 with nothing charged now, and no policy 0 for both.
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
          party_size: people,
          payment: { amount_minor, charge_now_minor, currency: "EUR" },
        },
        says: `I’m holding that table at ${name}. Shall I book it?`,
      };
    }
    if (/\bbook this\b/.test(text)) {
      if (status !== "ready") return `The table at ${name} is ${status} already.`;
      const { amount_minor = 0, charge_now_minor = 0 } = payment ?? {};
      // The whole amount counts as a term only if it is more than what is charged now. A deposit
      // of 2000 out of 5000 must be named as 20 and then 50, and 5000 with no charge now as 50
      // alone.
      const fee = amount_minor > charge_now_minor ? amount_minor : 0;
      if (!names(text, entry, party_size, inEuros(charge_now_minor), inEuros(fee))) return HAS_CHANGED;
      return {
        tool: "book_restaurant",
        doing: "Booking the table",
        change: { status: "confirmed", confirmation_number: "4471" },
        says: `Your table at ${name} is booked.`,
      };
    }
    if (/\bcancel this\b/.test(text)) {
      if (status !== "confirmed") return `The table at ${name} is ${status} already.`;
      if (!names(text, entry, confirmation_number)) return HAS_CHANGED;
      // The cancellation field is listed as undefined on purpose of the merge: Object.assign
      // copies undefined as well, so the old terms vanish from the entry.
      return {
        tool: "cancel_restaurant_booking",
        doing: "Cancelling the booking",
        change: { status: "cancelled", cancellation: undefined },
        says: `The table at ${name} is cancelled. It cost nothing.`,
      };
    }
    if (!/\bthis booking\b/.test(text)) return undefined;
    // Any other status, or none at all, becomes confirmed by looking.
    const isOpen = status !== "ready" && status !== "cancelled";
    return {
      tool: "get_restaurant_booking",
      doing: "Looking at the booking",
      change: isOpen ? { status: "confirmed", confirmation_number: "4471" } : {},
      says: isOpen ? `Your table at ${name} is booked now.` : `Nothing has changed at ${name}.`,
    };
  }
}

const HAS_CHANGED = "That booking has changed since you wrote this. Is it still what you want?";

/**
 * Whether a message that names its terms means the table as it is by now. Every way of writing has the day, the time and
 * then the others in the same digits.
 */
function names(
  text: string,
  { local_datetime = "" }: Pick<Entry, "local_datetime">,
  ...others: readonly (number | string | undefined)[]
): boolean {
  // For 2030-06-04T19:30 and 2 people, the digits must be 419302 or 47302: the day and hour lose
  // leading zeros, while the minute stays as text and keeps them. Without a date the day turns
  // into NaN, which no digits can match.
  const [, day, hour, minute] = /-(\d+)T(\d+):(\d+)/.exec(local_datetime) ?? [];
  const named = text.replaceAll(/\D/g, "");
  // The same hour on a 24-hour and a 12-hour clock, where 0 and 12 both give 12.
  const hours = [Number(hour), Number(hour) % 12 || 12];
  // A message without any digits names no terms and passes. Otherwise every digit in it counts, so
  // one number too many is a mismatch.
  return !named || hours.some((each) => named === [Number(day), each, minute, ...others].join(""));
}

/**
 * Gives the digits that a written price has: 2000 becomes 20, and 2050 stays 2050, as in 20.50.
 * Zero becomes empty text and adds nothing to the comparison.
 */
function inEuros(minor: number): number | string {
  if (minor === 0) return "";
  return minor % 100 === 0 ? minor / 100 : minor;
}
