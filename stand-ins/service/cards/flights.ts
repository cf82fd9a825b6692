/*
 * Takes a flight from a chosen search card to a held reservation, then to a payment page and back
 * into the chat. The checkouts map links these steps: onPost and replyTo fill it, the session
 * route gives a checkout its page, and the outcome route notes there what happened. Cards keep
 * showing the old status until someone writes about the booking, when replyTo passes the outcome
 * on to them. Whatever needs the present status asks reservationOf, which joins the first card,
 * the latest card and the outcome.
 */
import { randomUUID } from "node:crypto";
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { type MessageRecord, type ThreadRecord, textOf } from "@/stand-ins/service/chat/records";
import { outsidePage } from "@/stand-ins/service/outside-page";
import { refuse } from "@/stand-ins/service/routes";
import type { CardNeeds, CardSide } from "./card-side";
import { changeReservation, findReservation } from "./change-reservation";
import { stillNames } from "./named-terms";
import { quotedCard } from "./quoted-card";

type Option = Readonly<{
  id: string;
  title: string;
  journeys: readonly { segments: readonly { origin: string; destination: string; departs_at: string }[] }[];
  passengers: Readonly<Record<string, number>>;
  price: Price | null;
  fare_name: string | null;
  change_policy: unknown;
  refund_policy: unknown;
}>;

type Price = Readonly<{ total: number | string; currency: string }>;

type Reservation = Readonly<{ id: string; status: string; flight: { title: string }; price?: Price | null }>;

type Checkout = {
  readonly thread: ThreadRecord;
  /** As it was shown first. */
  readonly reservation: Reservation;
  /** What has become of it on its payment page, which cards don't say before somebody asks. */
  outcome?: Partial<Reservation>;
  /** In the address of its payment page, which anyone may open who has it. */
  session?: string;
};

/**
 * The statuses in which a payment can be started or its outcome still set. A failed payment is
 * among them, so it can be tried again; a confirmed one is not.
 */
const PAYABLE = ["ready", "awaiting_payment", "payment_failed"];

/** Books flights, and has them paid on a page of its own. */
export function addFlightSide({ routes, chatRoutes, state, address }: CardNeeds): CardSide {
  const checkouts = new Map<string, Checkout>();

  chatRoutes.signedIn("POST api/v1/flight-checkouts/:checkout/session", ({ account, parameters }) => {
    const checkout = checkouts.get(parameters.checkout ?? "");
    // Someone outside the thread gets the same answer as for an id that doesn't exist, and so
    // can't tell the two apart.
    if (!checkout?.thread.members.has(account.id)) refuse(404, "checkout_not_found");
    if (!PAYABLE.includes(reservationOf(checkout).status)) refuse(409, "checkout_not_payable");
    // Each request replaces the session, so a payment page opened earlier no longer finds its
    // checkout and answers 404.
    checkout.session = randomUUID();
    return { url: `${address}flight-checkout/session/${checkout.session}` };
  });

  routes.on("GET flight-checkout/session/:session", ({ parameters }) => {
    const { flight, price } = reservationOf(checkoutOf(parameters.session));
    // Relative addresses: a browser resolves them against the folder of the page, so the session
    // has to be repeated. From session/abc, “abc/confirmed” leads to session/abc/confirmed, while
    // “confirmed” alone would lose the session.
    const links = [
      { label: "Pay", href: `${parameters.session}/confirmed` },
      { label: "Let the payment fail", href: `${parameters.session}/payment_failed` },
    ];
    return outsidePage({ title: flight.title, text: price ? `${price.total} ${price.currency}` : "", links });
  });

  routes.on("GET flight-checkout/session/:session/:outcome", ({ parameters }) => {
    const checkout = checkoutOf(parameters.session);
    const isPaid = parameters.outcome === "confirmed";
    // Once paid, opening the failure link changes nothing, but a failure can still be followed by
    // a payment. Any outcome in the address other than “confirmed” counts as a failure.
    if (PAYABLE.includes(reservationOf(checkout).status)) {
      checkout.outcome = isPaid ? { status: "confirmed", ...CODES } : { status: "payment_failed" };
    }
    return outsidePage({ title: isPaid ? "Paid" : "Not paid", text: "You can go back to Vesk now." });
  });

  return {
    onPost({ thread, result }) {
      const { reservations = [] } = (result?.content ?? {}) as { reservations?: readonly Reservation[] };
      // The same reservation id posted again replaces its checkout, along with any session and
      // outcome.
      for (const reservation of reservations) checkouts.set(reservation.id, { thread, reservation });
    },
    replyTo(message, thread): readonly ReplyPart[] | undefined {
      const checkout = checkoutIn(message, thread);
      if (checkout) {
        const reservation = reservationOf(checkout);
        // The cards are changed when this runs, not while the reply is put together. The sentence
        // after it already counts the outcome in, so both say the same.
        const finish = () => {
          changeReservation(state, thread, reservation.id, checkout.outcome ?? {});
          return {};
        };
        return [{ ...CHECK, summary: reservation.flight.title, finish }, stateOf(reservation)];
      }
      const card =
        /^Choose this flight\b/.test(textOf(message)) && quotedCard(message, thread, ["search_flights"]);
      if (!card) return undefined;
      const { options } = card.result.content as { options: readonly Option[] };
      // Searches the card's present options, so one that was removed since the message was
      // prepared isn't booked.
      const option = options.find(({ id }) => id === card.cardId);
      if (!option) return ["That flight is gone, so I’m not holding any seats."];
      // Nothing is reserved when the terms differ. The option is shown again alone, as a search
      // card that can be chosen in its turn.
      if (!isNamed(option, message)) {
        return [
          { ...SEARCH, summary: option.title, content: { options: [option] } },
          "This is what the flight has become, so I’m not holding any seats. Is it what you want?",
        ];
      }
      const reservation = reserve(option, message);
      // Without this entry the session route would answer 404 for the new card, and questions
      // about it would go unrecognised.
      checkouts.set(reservation.id, { thread, reservation });
      const { title } = reservation.flight;
      return [
        { ...PREPARE, summary: title, content: { reservations: [reservation] } },
        "I’m holding these seats. You can pay now.",
      ];
    },
  };

  function reservationOf({ thread, reservation, outcome }: Checkout): Reservation {
    // Later parts win. If the card says “awaiting_payment” and the payment page noted “confirmed”,
    // the result is “confirmed”, with its ticket codes.
    return { ...reservation, ...findReservation(thread, reservation.id), ...outcome };
  }

  function checkoutOf(session: string | undefined): Checkout {
    return [...checkouts.values()].find((each) => each.session === session) ?? refuse(404, "no_session");
  }

  /** Named by its id, or by the flight whose payment page was opened. */
  function checkoutIn(message: MessageRecord, thread: ThreadRecord): Checkout | undefined {
    const text = textOf(message);
    // Has to match the ids that reserve makes: a UUID without its four hyphens is 32 hexadecimal
    // digits.
    const known = checkouts.get(/\bfc_[\da-f]{32}\b/.exec(text)?.[0] ?? "");
    // An id from another thread ends the search here, instead of falling back to a flight with a
    // fitting title.
    if (known) return known.thread === thread ? known : undefined;
    // Without an id, only checkouts with a session count. Of several flights with the same title,
    // the one that entered the map last is taken.
    return [...checkouts.values()].findLast(
      (each) =>
        each.thread === thread &&
        each.session &&
        text.includes(`payment page for ${each.reservation.flight.title}`),
    );
  }

  function reserve({ title, journeys, price, ...terms }: Option, { user_id }: MessageRecord): Reservation {
    const traveler = state.accounts.byId(user_id ?? "");
    // The title is built from the first journey alone, from the origin of its first segment to the
    // destination of its last. A return trip is therefore named by its way out, and stops between
    // aren't mentioned.
    const first = journeys[0]?.segments;
    const { fare_name, change_policy, refund_policy } = terms;
    return {
      id: `fc_${randomUUID().replaceAll("-", "")}`,
      status: "awaiting_payment",
      ...{ travelers: [traveler?.display_name ?? "Robin"], price },
      flight: {
        title: `${first?.[0]?.origin} to ${first?.at(-1)?.destination}, ${title}`,
        ...{ journeys, fare_name, change_policy, refund_policy },
      },
    };
  }
}

const CODES = {
  airline_pnr: "X7K2QD",
  booking_reference: "X7K2QD",
  ticket: { tickets: [{ number: "047-2190338471" }] },
};

/** Whether the message means the flight as its card has it by now. */
function isNamed({ title, fare_name, journeys, passengers, price }: Option, message: MessageRecord): boolean {
  // One departure for each journey, that of its first segment. Connections aren't compared.
  const starts = journeys.flatMap(({ segments: [first] }) => first ?? []);
  // A fare that the title already contains isn't looked for as a term of its own.
  const fare = title.toLowerCase().includes(fare_name?.toLowerCase() ?? "") ? "" : fare_name;
  // Characters 8 and 9 of an ISO time are the day, and the number drops a leading zero: “09”
  // becomes 9.
  const days = starts.map(({ departs_at }) => Number(departs_at.slice(8, 10)));
  // The total may be a number or a text, so it is made a number first: “412.00” is looked for as
  // 412. The times are checked apart, since each may be written in two ways.
  return (
    stillNames(message, [title, fare, ...days, ...Object.values(passengers), price && Number(price.total)]) &&
    starts.every(({ departs_at }) => namesTime(textOf(message), departs_at.slice(11, 16)))
  );
}

/** With 12 hours or with 24. */
function namesTime(text: string, clock: string): boolean {
  const [hour, minute] = clock.split(":");
  // For “14:05” either “14:05” or “2:05” will do. At midnight the remainder is 0, which the
  // fallback turns into 12, so “00:30” is found as “0:30” or “12:30”.
  return [Number(hour), Number(hour) % 12 || 12].some((each) => text.includes(`${each}:${minute}`));
}

/**
 * The name has to be the one that replyTo looks for in quoted cards, or a flight offered again
 * couldn't be chosen.
 */
const SEARCH = {
  name: "search_flights",
  kind: "generic",
  label: "Looked at the flight",
  loading_label: "Looking at the flight",
  input: {},
};

const PREPARE = {
  name: "prepare_flight_booking",
  kind: "generic",
  label: "Prepared the booking",
  loading_label: "Preparing the booking",
  input: {},
};

const CHECK = {
  name: "get_flight_booking",
  kind: "generic",
  label: "Checked the booking",
  loading_label: "Checking the booking",
  input: {},
};

function stateOf({ status }: Reservation): string {
  if (status === "confirmed") return "It’s paid, and your ticket is here.";
  // Must come before the test for payable statuses, which include this one and would answer that
  // it isn't paid yet.
  if (status === "payment_failed") return "The payment failed. You can try again.";
  return PAYABLE.includes(status) ? "It isn’t paid yet." : "Nothing has changed.";
}
